/*
 * Lets the guest start a claw machine, paying with gems or with a token. The machine's code, its
 * location and its country come in as inputs; the code finds the price in a catalogue, and the
 * location finds the outlet's name. Both ways of paying ask for confirmation before they send
 * anything, and both end in the same message of success. In China only the code is sent for a play
 * with gems, and neither outlet nor vouchers are looked up.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close, locationOutline, ticket } from 'ionicons/icons';
import { catchError, defer, filter, map, of, switchMap } from 'rxjs';
import { clawCatalogueUrl } from '../../../environments/environment';
import { SsoService } from '../../core/account/sso.service';
import { Edition } from '../../core/edition';
import { Backend, orUnsent, reasonOf } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { DataService } from '../../core/session/data.service';
import { UserLoader } from '../../core/user/user-loader';
import { tellUnpaid } from '../../shared/payments/tell-unpaid';
import { Gem } from '../../ui/gem';
import { Picture } from '../../ui/picture';
import { Point } from '../../ui/point';
import { ClawScene } from './claw-scene';

/** One play on the machine whose code the guest has scanned, for gems or a token. */
@Component({
  selector: 'app-claw-machine',
  imports: [ClawScene, DecimalPipe, Gem, IonIcon, Picture, Point, TranslatePipe],
  templateUrl: './claw-machine.page.html',
  styleUrl: './claw-machine.page.css',
})
export class ClawMachinePage {
  private readonly backend = inject(Backend);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly sso = inject(SsoService);
  private readonly translate = inject(TranslateService);
  protected readonly places = inject(Places);

  readonly claw_id = input<string>();
  readonly location = input<string>();
  readonly country = input<string>();

  protected readonly isChina = this.edition.is('china');
  protected readonly user = this.edition.user.signal;
  protected readonly gems = this.edition.store.kgemBalance.signal;
  protected readonly points = this.edition.store.kpointBalance.signal;
  /** In Hong Kong the price is shown in points. */
  protected readonly inPoints = computed(() => !this.isChina && this.country() === 'hongkong');

  /**
   * A null answer counts as an empty catalogue, which leaves the price undefined.
   */
  private readonly machines = loading(() =>
    defer(() => this.backend.get<Record<string, { kgem?: number }> | null>(clawCatalogueUrl)).pipe(
      map((machines) => machines ?? {}),
    ),
  );
  /**
   * Undefined until the catalogue has arrived, and also when it does not know the code.
   */
  protected readonly price = computed(() => this.machines.value()?.[this.claw_id() ?? '']?.kgem);
  /**
   * A new location drops a lookup that is still running for the earlier one. If the lookup fails,
   * the name is undefined and the page does without it.
   */
  protected readonly outlet = toSignal(
    toObservable(this.location).pipe(
      filter((location) => !!location && !this.isChina),
      switchMap((location) => this.sso.getOutletDetail(encodeURIComponent(location!))),
      map(({ data }) => data.name),
      catchError(() => of(undefined)),
    ),
  );

  /** The one that runs out first is spent first. */
  protected readonly tokens = computed(() =>
    this.data.clawTokenInfo.signal().toSorted((a, b) => a.expiry - b.expiry),
  );

  constructor() {
    addIcons({ close, locationOutline, ticket });
    // Injected here and not in the callback below, because inject() works only while the page is
    // being constructed.
    const user = inject(UserLoader);
    // The country may arrive after construction, so its tokens are asked for once it is known and
    // again when it changes. The stream ends with the page, so no unsubscribing is needed.
    if (!this.isChina) {
      toObservable(this.country)
        .pipe(filter(Boolean))
        .subscribe((country) => user.getRedemptionAndVoucher(country));
    }
  }

  /**
   * Nothing is sent before the guest has agreed, as an accepted request is already the play.
   */
  protected readonly play = oneAtATime(async () => {
    if (!(await this.isSure())) return;
    const [path, body] = this.isChina
      ? ['/user/playClawMachine', { clawMachineId: this.claw_id() }]
      : ['/user/newClawMachineToken', { ...this.machine(), kgem: this.price() }];
    const outcome = await this.backend.send(path, body, { cover: true });
    if (outcome.is === 'accepted') return this.enjoy();
    // The order of these checks matters. China hands whatever was not accepted to tellUnpaid;
    // elsewhere a refusal is told as too few gems, and only what remains is shown as an error.
    if (this.isChina) return tellUnpaid(outcome, this.dialogs);
    if (outcome.is === 'refused') return this.tellMissing('KGEM');
    await this.dialogs.message({ icon: 'error', text: orUnsent('claw-machine.Error', outcome) });
  });

  protected readonly playWithToken = oneAtATime(async () => {
    // The list is sorted by expiry, so of two tokens with expiries 300 and 100 the one with 100 is
    // taken. The same token is used to the end, even if the list changes while the question is
    // open.
    const [token] = this.tokens();
    if (!token) return this.tellMissing('Token');
    if (!(await this.isSure())) return;
    const body = { id: token.id, ...this.machine() };
    const outcome = await this.backend.send('/user/completeVoucher', body, { cover: true });
    if (outcome.is !== 'accepted') return this.dialogs.message({ icon: 'error', text: reasonOf(outcome) });
    // Taken off the local list only after the server has accepted, so a failed attempt leaves the
    // token there. It happens before the message, which waits for the guest.
    this.data.minusClawToken(token.id);
    await this.enjoy();
  });

  private isSure(): Promise<boolean> {
    return this.dialogs.confirm({
      icon: 'warning',
      title: 'claw-machine.Confirm to play',
      yes: 'claw-machine.PLAY',
      no: 'swal.Cancel',
    });
  }

  /**
   * Tells the server which machine is meant; both ways of paying share it, except for gems in
   * China.
   */
  private machine() {
    return { claw_id: this.claw_id(), location: this.location(), country: this.country() };
  }

  private enjoy(): Promise<void> {
    return this.dialogs.message({ icon: 'success', text: 'claw-machine.Enjoy' });
  }

  private tellMissing(value: string): Promise<void> {
    // Translated here because the text has a gap to fill, with 'KGEM' or 'Token'.
    const text = this.translate.instant('claw-machine.Insufficient', { value });
    return this.dialogs.message({ icon: 'error', text });
  }
}

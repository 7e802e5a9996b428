/*
 * Shows one purchased package, found by the id input, and lets the guest use its vouchers. A
 * voucher of type 'voucher' is shown to the staff as a code, while the page listens for the news
 * that it was burned; other types are redeemed by a request from here. What was redeemed by
 * request is kept in usedNow and laid over the loaded record, so the lists change without a new
 * fetch. A reload drops that layer and asks the server again.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown, ticket } from 'ionicons/icons';
import { filter, merge, take } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend, orUnsent, reasonOf } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { SocketService } from '../../core/realtime/socket.service';
import { PurchasedMembershipPackage, PurchasedMembershipVoucher } from '../../core/records/market';
import { TextByLanguage } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { isOn } from '../../core/is-on';
import { inLanguage } from '../../core/texts/by-language';
import { DayPipe } from '../../core/texts/day';
import { wholeMoney } from '../../core/texts/figures';
import { Languages } from '../../core/texts/languages';
import { translatedChoices } from '../../core/texts/translated-choices';
import { HeldPasses } from '../../shared/outlet/held-passes';
import { StaffCodes } from '../../shared/rewards/staff-code';
import { PicturePage } from '../../ui/picture-page';
import { Placeholder } from '../../ui/placeholder';
import { Segment } from '../../ui/segment';
import { packageText } from '../package-text';
import { ownVouchers } from './own-vouchers';

type Voucher = PurchasedMembershipVoucher;

/** A package that the guest has bought, with the vouchers in it and the ways to use them. */
@Component({
  selector: 'app-my-subscription-detail',
  imports: [DayPipe, IonIcon, PicturePage, Placeholder, Segment, TranslatePipe],
  templateUrl: './my-subscription-detail.page.html',
  styleUrl: './my-subscription-detail.page.css',
  providers: [Sheets, StaffCodes],
})
export class MySubscriptionDetailPage {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly passes = inject(HeldPasses);
  private readonly sheets = inject(Sheets);
  /**
   * The keys are the names of the editions, so that showToStaff can pick a socket by edition.name.
   */
  private readonly sockets = { international: inject(SocketService), china: inject(ChinaSocketService) };
  private readonly codes = inject(StaffCodes);
  readonly back = injectClose(this.edition.tab('profile'));

  /** The number of the purchase. */
  readonly id = input('');
  protected readonly loaded = loading(
    (no: string) =>
      this.backend.read<PurchasedMembershipPackage | undefined>(
        '/getPurchasedMembershipPackageDetails',
        { no },
        { verdict: 'ignored' },
      ),
    this.id,
    { staysCurrent: true },
  );
  /**
   * toObservable needs an injection context, so it is made here and not in showToStaff, which runs
   * later. It replays the latest record to a new subscriber, so a voucher that is already marked
   * as used there is noticed at once.
   */
  private readonly loaded$ = toObservable(this.loaded.value);
  protected readonly price = computed(() => {
    const { displayCurrency } = this.edition.store.countrySettings.signal();
    return wholeMoney((this.loaded.value()?.price ?? 0) / 100, displayCurrency);
  });

  /** Used here since the package was loaded, in that order. */
  private readonly usedNow = signal<Voucher[]>([]);
  /**
   * A voucher used here replaces its loaded twin, matched by no, and moves to the end. With 1, 2
   * and 3 loaded and 2 just used, ownVouchers gets 1, 3, 2, so no voucher is counted twice and the
   * latest used comes last among the past ones.
   */
  protected readonly vouchers = computed(() => {
    const used = this.usedNow();
    const all = soundRecords<Voucher>(this.loaded.value()?.vouchers, 'no', 'voucher_id');
    const others = all.filter(({ no }) => !used.some((voucher) => voucher.no === no));
    return ownVouchers([...others, ...used], Date.now());
  });
  /**
   * The kind that is unfolded, one at a time; undefined when all are closed.
   */
  protected readonly opened = signal<string | undefined>(undefined);
  protected readonly isOn = isOn;

  protected readonly tab = signal('current');
  protected readonly tabs = translatedChoices([
    ['current', 'my-subscription-detail.Current'],
    ['past', 'my-subscription-detail.Past'],
  ]);

  constructor() {
    addIcons({ chevronDown, ticket });
  }

  /** In the international edition, English stands in for what is missing. */
  protected text(text?: TextByLanguage): string {
    // Outside China the || passes over an empty text as well as a missing one, whereas packageText
    // keeps an empty text as it is.
    const language = this.languages.current();
    return this.edition.is('china')
      ? packageText(text, language)
      : text?.[language] || inLanguage(text, 'English');
  }

  /** What it opens is in view. */
  protected toggle(kind: string, { currentTarget }: Event): void {
    // The same kind again closes it, and another kind takes its place.
    this.opened.update((opened) => (opened === kind ? undefined : kind));
    // Read before the timeout, because the browser clears currentTarget once the event has been
    // handled.
    const group = (currentTarget as Element).parentElement;
    // The timeout lets the unfolded content render first, so that centring counts its full height.
    // Closing does not scroll.
    if (this.opened()) setTimeout(() => group?.scrollIntoView({ behavior: 'smooth', block: 'center' }));
  }

  /**
   * Both ways of using a voucher share one oneAtATime wrapper, so it covers a tap on either sort.
   */
  protected readonly use = oneAtATime((voucher: Voucher) =>
    voucher.type === 'voucher' ? this.showToStaff(voucher) : this.useHere(voucher),
  );

  /**
   * Listening starts before the code is shown, so a scan that comes at once is not missed, and it
   * ends when show is done.
   */
  private async showToStaff({ no, title, enddate: until }: Voucher): Promise<void> {
    const socket = this.sockets[this.edition.name];
    // The phone may have missed it.
    const isUsed$ = this.loaded$.pipe(
      filter((record) =>
        soundRecords<Voucher>(record?.vouchers).some((one) => one.no === no && isOn(one.used)),
      ),
    );
    // The same burn can be told by the room, by the burn event and by a record that was loaded
    // again. take(1) lets the first of them win, so the guest gets one message, and the reload in
    // tellBurned does not set it off again.
    const burned = merge(socket.inRoom(`membershipvoucher${no}`), this.burns(), isUsed$)
      .pipe(take(1))
      .subscribe(() => void this.tellBurned());
    // The code carries the English title whatever language the guest reads; the sheet itself shows
    // the translated one.
    const content = { no, uid: this.edition.user.value.uid, voucher: title['English'] };
    await this.codes.show(content, { title: this.text(title), until });
    // If the code was closed without a scan, the listener would otherwise live on and report a
    // later burn. After a burn this does nothing, since take(1) has already ended it.
    burned.unsubscribe();
  }

  /** The staff have scanned a voucher. */
  private burns() {
    // The China socket has one stream for its frames, so those of a burn are picked by their
    // action; the international one has a stream of its own for them.
    return this.edition.is('china')
      ? this.sockets.china.newFrames.pipe(filter(({ action }) => action === 'burnvoucher'))
      : this.sockets.international.socketBurnVoucher();
  }

  /**
   * The guest confirms the message first, and only then do the sheets close and the record load
   * again, so the code does not vanish without a word.
   */
  private async tellBurned(): Promise<void> {
    await this.dialogs.message({ icon: 'success', title: 'swal.Voucher redeemed' });
    await this.sheets.closeAll();
    this.reload();
  }

  /**
   * Asks first, then goes by the outcome. A refusal leaves everything as it was, a lost answer
   * leaves the result unknown and so reloads, and otherwise the voucher is marked as used on the
   * spot.
   */
  private async useHere(voucher: Voucher): Promise<void> {
    const question = { title: 'swal.Use Voucher', text: 'swal.Are you sure to use this voucher' };
    const isSure = await this.dialogs.confirm({
      icon: 'question',
      ...question,
      yes: 'swal.use',
      no: 'swal.cancel',
    });
    if (!isSure) return;
    const order = { no: voucher.no, uid: this.edition.user.value.uid };
    const outcome = await this.backend.send<{ type?: string }>('/api/useMembershipVoucher', order, {
      cover: true,
    });
    if (outcome.is === 'refused') {
      return this.dialogs.message({ icon: 'error', title: reasonOf(outcome) });
    }
    if (outcome.is === 'lost') {
      // It may be used all the same, and its pass be there.
      this.reload();
      // The held passes are fetched apart from the package, so both have to be asked again.
      this.passes.reload();
      const title = orUnsent('swal.Failed to use voucher', outcome);
      return this.dialogs.message({ icon: 'error', title });
    }
    // A marked copy is added and the loaded record stays untouched; vouchers then moves it from
    // the current ones to the past.
    this.usedNow.update((used) => [...used, { ...voucher, used: true }]);
    const { type } = outcome.reply;
    // The reply names the pass that the voucher brought. Only these two types raise the count of
    // held passes, by one; with another type, or none, there is nothing to add.
    if (type === 'singing' || type === 'express') this.passes.add(type, 1);
    await this.dialogs.message({ icon: 'success', title: 'swal.Voucher redeemed' });
  }

  /**
   * Without clearing usedNow, the old copies would keep covering what the new record says about
   * the same vouchers.
   */
  private reload(): void {
    this.usedNow.set([]);
    this.loaded.again();
  }
}

/*
 * Brings together the balances, the application, the payouts and the rewards of one guest.
 * Balances and country settings are signals of the edition's store, so the texts and switches
 * derived from them follow by themselves. The application comes from a shared service: its state
 * holds back the shelf, its status decides isAccepted, and outside China a mark in the live
 * database decides whether its card shows. Opening an accepted application writes that mark, and
 * the card goes once the mark comes back.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { timeOutline } from 'ionicons/icons';
import { EMPTY, debounceTime, switchMap } from 'rxjs';
import { Edition } from '../../core/edition';
import { shortNumber } from '../../core/texts/figures';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { LiveValues } from '../../core/realtime/live-values';
import { Guest } from '../../core/user/guest';
import { BagButton } from '../../shared/market/bag-button';
import { PointsHelp } from '../../shared/market/points-help';
import { pointsHelp } from '../../shared/market/points-help-lines';
import { Points } from '../../shared/market/product';
import { worthOf } from '../../shared/points/exchange';
import { Balance } from '../../ui/balance';
import { Placeholder } from '../../ui/placeholder';
import { Applications } from '../applications';
import { ApplicationCard } from './application-card';
import { Payouts } from './payouts';
import { RewardShelf } from './reward-shelf';

/** So long the shelf waits for what stands above it, or it would move away under the finger. */
const shelfPatienceMs = 5_000;

/** What singing has earned, and how it is spent or paid out. */
@Component({
  selector: 'app-singearn',
  imports: [
    ApplicationCard,
    BagButton,
    Balance,
    IonContent,
    IonHeader,
    IonIcon,
    IonToolbar,
    Payouts,
    Placeholder,
    PointsHelp,
    RewardShelf,
    TranslatePipe,
  ],
  templateUrl: './singearn.page.html',
  styleUrl: './singearn.page.css',
})
export class SingearnPage {
  private readonly applications = inject(Applications);
  private readonly database = inject(RealtimeDatabase);
  private readonly edition = inject(Edition);
  private readonly live = inject(LiveValues);
  private readonly store = this.edition.store;
  private readonly uid = inject(Guest).uid;
  protected readonly places = inject(Places);
  protected readonly isChina = this.edition.is('china');

  /** The category of products to begin with. International edition. */
  readonly cat_no = input<string>();

  protected readonly country = this.store.countrySettings.signal;
  /**
   * Only China takes the names from the settings, and each missing one falls back on its own: with
   * just kpoint set to "Star", the names are K GEM, Star and HONOR.
   */
  protected readonly names = computed(() => {
    const { kgem = 'K GEM', kpoint = 'K POINT', hpoint = 'HONOR' } = this.country().currency ?? {};
    return this.isChina ? { kgem, kpoint, hpoint } : { kgem: 'K GEM', kpoint: 'K POINT', hpoint: 'HONOR' };
  });
  protected readonly gems = computed(() => this.short(this.store.kgemBalance.signal()));
  protected readonly points = computed(() => this.short(this.store.kpointBalance.signal()));
  protected readonly honor = computed(() => this.short(this.store.hpointBalance.signal()));
  protected readonly worth = computed(() => worthOf(this.store.kpointBalance.signal(), this.country()));

  /**
   * China begins with its points explained, the other edition with nothing open. The signal itself
   * goes to pointsHelp, not its value, so the help can follow what explain sets.
   */
  protected readonly explained = signal<Points | undefined>(this.isChina ? 'kpoint' : undefined);
  protected readonly help = pointsHelp(this.explained);

  /**
   * Each edition has its own setting for this. When it is off, state no longer waits for the
   * application.
   */
  protected readonly earns = computed(() =>
    isOn(this.isChina ? this.country().showS2E : this.country().sing_2_earn),
  );
  protected readonly hasHonor = computed(() => isOn(this.country().showHonorPoint));
  protected readonly sells = computed(() => this.isChina || isOn(this.country().showKPmarket));

  /** One that was made for a guild is not the guest's own. */
  protected readonly application = computed(() => {
    const application = this.applications.current();
    return !this.isChina && application?.guild ? undefined : application;
  });
  /** What it decides on, and what stands below it, waits for it. */
  protected readonly state = computed(() => (this.earns() ? this.applications.state() : 'there'));
  /**
   * Gives a state only after it has held for five seconds, and undefined before the first one has.
   */
  private readonly lastingState = toSignal(toObservable(this.state).pipe(debounceTime(shelfPatienceMs)));
  /**
   * If the state settles after two seconds, the shelf shows at two; if it is still loading at
   * five, lastingState becomes 'loading' and the shelf shows anyway.
   */
  protected readonly showsShelf = computed(
    () => this.state() !== 'loading' || this.lastingState() === 'loading',
  );
  /**
   * Compares with the same word that ApplicationCard looks up for its success; without an
   * application it is false.
   */
  protected readonly isAccepted = computed(() => this.application()?.status === 'Complete');
  /** Whoever has looked at the good news need not see it again. Undefined until that is known. */
  private readonly seen = toSignal(
    toObservable(this.uid).pipe(
      switchMap((uid) =>
        uid && !this.isChina
          ? this.live.at<unknown>('users', uid, 'kyc_verified', this.edition.country())
          : EMPTY,
      ),
    ),
  );
  /**
   * Outside China only null shows the card. While seen is undefined the card stays hidden, so one
   * that was already looked at does not flash up before the mark is known.
   */
  protected readonly showsApplication = computed(() => {
    if (!this.application()) return false;
    return this.isChina ? this.earns() : this.seen() === null;
  });

  /**
   * toObservable needs the injection context of the constructor. It gives the present value too,
   * so a refresh is also asked for at the start, and it completes with the page, which ends the
   * subscription.
   */
  constructor() {
    addIcons({ timeOutline });
    // A new record may tell of a decision.
    toObservable(this.edition.user.signal).subscribe(() => this.applications.refresh('tab'));
  }

  protected again(): void {
    this.applications.refresh('tab');
  }

  /**
   * The same kind again closes its help, another kind replaces it: kpoint then kpoint gives
   * undefined, kpoint then hpoint gives hpoint.
   */
  protected explain(kind: Points): void {
    this.explained.update((shown) => (shown === kind ? undefined : kind));
  }

  protected readonly openApplication = oneAtATime(async () => {
    // The mark is written only when it is known to be missing; while seen is still undefined,
    // nothing is written and the application just opens.
    if (!this.isChina && this.isAccepted() && this.seen() === null) {
      // Has to name the same place that seen listens to, or the card would stay after the visit.
      const path = dbPath('users', this.uid() ?? '', 'kyc_verified', this.edition.country());
      // Without a network this ends when there is one again: nobody waits for it.
      this.database
        .set(path, true)
        .catch((error) => console.warn('The answer to the application counts as unread.', error));
    }
    await this.places.open('apply-kstar');
  });

  /**
   * China's sums are rounded to whole numbers first: 1234.6 goes on as 1235. Elsewhere the
   * decimals are left to shortNumber.
   */
  private short(sum: number): string {
    return shortNumber(this.isChina ? Math.round(sum) : sum, this.isChina ? 'points' : 'balance');
  }
}

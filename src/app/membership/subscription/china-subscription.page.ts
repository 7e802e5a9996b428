/*
 * Derives the guest's tier, renewal date and renewal switch from the shared user record, and loads
 * the saved cards and past charges beside it. `turnOn` and `turnOff` both go through `change`,
 * which writes an accepted order into that record, so what is computed from it follows without a
 * reload. `chooseCard` opens the sheet of cards, sends the choice and marks it in `cards` before
 * the list is fetched anew. Failures are told where the order was sent, successes by the action
 * that was tapped.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cardOutline, informationCircleOutline } from 'ionicons/icons';
import { catchError, defer, map, of } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend, Outcome, reasonOf } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { VipMembershipTier } from '../../core/records/settings';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { ChinaUserLoader } from '../../core/user/china-user-loader';
import { DayPipe } from '../../core/texts/day';
import { membershipOf } from '../../shared/subscriptions/membership';
import { Terms } from '../../shared/terms/terms';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { SavedCreditCard, cardGroups, renewalDate } from './renewal';

/** A past charge. */
interface Charge {
  /** The tier's key. */
  firebase_key: string;
  date: number;
  /** In hundredths. */
  amount: number;
}

/**
 * Compared with a tier's id as well as with the `firebase_key` of a charge, so both must use the
 * same keys. Whatever is not listed here counts as the other kind.
 */
const golden = ['vip1', 'vip3'];

/** The guest's VIP membership, and whether and from which card it renews itself. China edition. */
@Component({
  selector: 'app-china-subscription',
  imports: [DayPipe, IonContent, IonIcon, PageHeader, Placeholder, TranslatePipe],
  templateUrl: './china-subscription.page.html',
  styleUrl: './china-subscription.page.css',
  providers: [Sheets],
})
export class ChinaSubscriptionPage {
  private readonly backend = inject(Backend);
  private readonly data = inject(ChinaDataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly loader = inject(ChinaUserLoader);
  private readonly sheets = inject(Sheets);
  private readonly terms = inject(Terms);
  protected readonly places = inject(Places);
  readonly back = injectClose(inject(Edition).tab('profile'));

  protected readonly user = this.data.newUserInfo.signal;
  protected readonly currency = computed(() => this.data.countrySettings.signal().displayCurrency ?? '');
  /**
   * `defer` starts the read when `toSignal` subscribes and turns even an error thrown at once into
   * one that `catchError` sees. A failed read ends as an empty list and is not tried again. Until
   * the answer comes the list is empty too, so `membership` is worked out first without tiers and
   * then once more with them.
   */
  private readonly tiers = toSignal(
    defer(() => this.database.getChildren<VipMembershipTier>(this.here.ofCountry('membershipPackage'))).pipe(
      map((children) => children.map(({ value }) => value)),
      catchError(() => of([])),
    ),
    { initialValue: [] },
  );
  /**
   * The clock is read when the user or the tiers change; `Date.now()` is no signal, so the passing
   * of time alone does not work this out again.
   */
  protected readonly membership = computed(() => membershipOf(this.user(), this.tiers(), Date.now()));
  protected readonly isGolden = computed(() => golden.includes(this.membership().tier?.id ?? ''));
  protected readonly offersRenewal = computed(() => isOn(this.membership().tier?.cansubscribe));
  /** Undefined for a guest of whom the backend does not say. */
  protected readonly renews = computed(() => {
    // `== null` holds for null and undefined alike, whereas false goes on to `isOn` and counts as
    // an answer.
    const { subscribe } = this.user();
    return subscribe == null ? undefined : isOn(subscribe);
  });
  /**
   * An expiry at 23:59 on 5 March 2027, as the phone counts, gives 16:00 UTC of 5 March. A missing
   * expiry counts as 0 and gives a day around the start of 1970 instead of an invalid date.
   */
  protected readonly renewal = computed(() => renewalDate(this.user().vip_expiry ?? 0));

  /**
   * Kept apart from `user` because a computed signal passes a change on only when its value
   * differs: switching `subscribe` in the record leaves the uid as it was, so the loads that hang
   * on it see no change.
   */
  private readonly uid = computed(() => this.user().uid);
  private readonly saved = loading(
    () => this.backend.read<SavedCreditCard[]>('/api/getCC', {}, { verdict: 'ignored' }),
    this.uid,
  );
  /**
   * Follows the loaded list, yet can be written to. What `chooseCard` writes holds until the
   * loaded value changes, and then the backend's list takes its place.
   */
  private readonly cards = linkedSignal(() => this.saved.value() ?? []);
  /**
   * The first card marked as default, or undefined when there are no cards or none is marked.
   * `turnOn` requires one before it sends anything.
   */
  protected readonly card = computed(() => this.cards().find(({ default_card }) => isOn(default_card)));
  protected readonly charges = loading(
    () => this.backend.read<Charge[]>('/api/getMembershipLog', { country: 'china' }, { verdict: 'ignored' }),
    this.uid,
  );
  protected readonly cardGroups = cardGroups;

  constructor() {
    addIcons({ cardOutline, informationCircleOutline });
  }

  protected readTerms(): void {
    void this.terms.open('policy');
  }

  /**
   * "vip1" gives "subscription.VIP month", while a key outside `golden`, such as "vip2", gives
   * "subscription.Super VIP month".
   */
  protected monthOf({ firebase_key }: Charge): string {
    return `subscription.${golden.includes(firebase_key) ? 'VIP month' : 'Super VIP month'}`;
  }

  /**
   * Without a default card no order is sent, whatever the guest answers: the question can only
   * lead to `addNewCard`. With one, the order goes out without a further question.
   */
  protected readonly turnOn = oneAtATime(async () => {
    if (!this.card()) {
      const question = { title: 'swal.Opps', text: 'swal.You need to bind at least one credit card' };
      const wantsOne = await this.dialogs.confirm({
        icon: 'warning',
        ...question,
        yes: 'subscription.Add a card',
      });
      if (wantsOne) this.addNewCard();
      return;
    }
    if (await this.change(true)) await this.tellDone('swal.Auto Renew has been switch ON');
  });

  protected readonly turnOff = oneAtATime(async () => {
    const isSure = await this.dialogs.confirm({
      icon: 'warning',
      grave: true,
      title: 'swal.Unsubscribe auto renew',
      text: 'swal.Membership will no longer renew after expired',
      yes: 'subscription.Stop renewing',
      no: 'swal.Keep it',
    });
    // The order of the two matters: `change` is not called unless the guest has confirmed, and the
    // closing message waits for its true. After a refusal `change` has already told the reason, so
    // nothing is added here.
    if (isSure && (await this.change(false))) await this.tellDone('swal.Auto Renew has been switch OFF');
  });

  protected readonly chooseCard = oneAtATime(async () => {
    // Imported on tapping, so the sheet's code is not loaded along with the page.
    const sheet = () => import('./renewal-cards').then((m) => m.RenewalCards);
    const chosen = await this.sheets.open(sheet, { cards: this.cards() });
    if (chosen === 'new') return this.addNewCard();
    // Compares objects, not ids, so it relies on the sheet closing with the very card it was
    // given; a copy would make the present default look like a new choice. Closing without a card
    // ends here as well.
    if (!chosen || chosen === this.card()) return;
    const text = 'swal.Change this card to your default card';
    if (!(await this.dialogs.confirm({ icon: 'question', text, yes: 'subscription.Use this card' }))) return;
    const outcome = await this.backend.send('/api/setDefaultCard', { cardid: chosen.id }, asked);
    if (outcome.is !== 'accepted') {
      // The order may have gone through although no acceptance came back, so the list is asked for
      // again instead of being left as it was.
      this.saved.again();
      return this.tellFailed(outcome);
    }
    // Marks the chosen card and unmarks the others in one step. With A as default and B chosen, A
    // gets false and B true, so there are never two defaults on screen. The cards are copied, not
    // altered, as the loaded list still holds the old objects.
    this.cards.update((all) => all.map((card) => ({ ...card, default_card: card === chosen })));
    // Comes after the local mark, so the guest sees the new default at once and the backend's own
    // list follows.
    this.saved.again();
    await this.tellDone('swal.Card has been set as Default');
  });

  /**
   * True only when the backend has accepted. It tells failures itself, so callers must not report
   * them again.
   */
  private async change(subscribe: boolean): Promise<boolean> {
    const order = { country: 'china', subscribe };
    const outcome = await this.backend.send('/api/switchAutoSubscription', order, asked);
    if (outcome.is === 'accepted') this.data.changeUser({ subscribe });
    else {
      // It may be done all the same, and the guest be charged: the record knows.
      this.loader.loadUser('china');
      await this.tellFailed(outcome);
    }
    return outcome.is === 'accepted';
  }

  /** Cards are kept when somebody pays with them. */
  private addNewCard(): void {
    void this.dialogs.message({ icon: 'info', title: 'swal.Coming Soon' });
  }

  private tellDone(title: string): Promise<void> {
    return this.dialogs.message({ icon: 'success', title });
  }

  private tellFailed(outcome: Outcome<object>): Promise<void> {
    return this.dialogs.message({ icon: 'error', title: reasonOf(outcome) });
  }
}

/** These answers may be without a verdict. */
const asked = { cover: true, repeats: true, verdict: 'optional' } as const;

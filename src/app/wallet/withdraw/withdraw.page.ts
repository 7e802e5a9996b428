/*
 * Lets a guest exchange points for money or gems by choosing one of the packages that the desk
 * offers. The `type` input settles the mode, and the packages, the question of eligibility and the
 * text of success follow from it. Choosing a package sets `chosen`, from which the shown fee and
 * the rule text are derived. `submit` takes that package to the exchange desk, and after a success
 * shows a message and goes back.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { goBack } from '../../core/navigation/go-back';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Guest } from '../../core/user/guest';
import { Eligibility } from '../eligibility';
import { PointPackage } from '../../shared/points/point-package';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Point } from '../../ui/point';
import { ExchangeDesk } from '../../shared/points/exchange-desk';
import { exchanges, feeRate, gemsOf, summaryOf, worthOf } from '../../shared/points/exchange';
import { Verification } from './verification';

/**
 * Keyed by mode, as `submit` looks the text up with it; another mode would need an entry here.
 */
const done = {
  withdraw: 'swal.Withdrawal process requires a minimum of 5 working days to process',
  convert: 'swal.K Gem will be credited to your wallet shortly',
};

/** Turns points into money or gems, by fixed packages. */
@Component({
  selector: 'app-withdraw',
  imports: [DecimalPipe, Gem, IonContent, PageHeader, Placeholder, Point, TranslatePipe, Verification],
  templateUrl: './withdraw.page.html',
  styleUrl: './withdraw.page.css',
})
export class WithdrawPage {
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  private readonly desk = inject(ExchangeDesk);
  private readonly standing = inject(Eligibility);
  private readonly store = this.edition.store;
  private readonly user = inject(Guest).user;
  protected readonly isChina = this.edition.is('china');

  /** "withdraw" or "convert". */
  readonly type = input<string>();
  /**
   * Anything but exactly "convert", a missing parameter too, counts as a withdrawal.
   */
  protected readonly mode = computed(() => (this.type() === 'convert' ? 'convert' : 'withdraw'));

  protected readonly points = this.store.kpointBalance.signal;
  private readonly gems = this.store.kgemBalance.signal;
  protected readonly settings = this.store.countrySettings.signal;
  protected readonly worth = computed(() => worthOf(this.points(), this.settings()));

  /** Only money asks for it. */
  protected readonly eligibility = loading(
    () => this.standing.ask(),
    computed(() => (this.mode() === 'withdraw' ? this.user().uid : undefined)),
  );
  /**
   * An empty object stands in until there is an answer, so `offers` can read its fields at once
   * and keeps China's withdrawals hidden meanwhile.
   */
  protected readonly status = computed(() => this.eligibility.value() ?? {});
  /** China shows the packages only to those who can have them. */
  protected readonly offers = computed(
    () =>
      !this.isChina ||
      this.mode() === 'convert' ||
      (this.status().status === 'Complete' && isOn(this.status().s2e)),
  );

  protected readonly packages = loading((mode) => this.desk.packages(mode), this.mode);
  /** What was chosen stays so in a list that is loaded again. China's guests begin with the first. */
  protected readonly chosen = linkedSignal<PointPackage[] | undefined, PointPackage | undefined>({
    source: this.packages.value,
    // Compares by content, and so hands back the object of the new list in place of the former
    // one. If the former package is gone, China falls back to the first, and elsewhere nothing is
    // chosen.
    computation: (list, former) =>
      list?.find((pack) => former?.value && isSame(pack, former.value)) ??
      (this.isChina ? list?.[0] : undefined),
  });

  /**
   * With a package chosen, this is its own fee; otherwise it runs from the last package's fee to
   * the first's. If the first takes 10 and the last 5, it reads "5% - 10%". An empty list gives an
   * empty text.
   */
  protected readonly rates = computed(() => {
    const list = this.packages.value() ?? [];
    const chosen = this.chosen();
    if (chosen) return `${feeRate(chosen)}%`;
    return list.length ? `${feeRate(list[list.length - 1])}% - ${feeRate(list[0])}%` : '';
  });
  /**
   * The last package of the list has a rule of its own, and is recognised by its amount of money,
   * not by its place or id.
   */
  protected readonly rule = computed(() => {
    const chosen = this.chosen();
    if (!chosen) return 'singearn.rules1';
    return chosen.money === this.packages.value()?.at(-1)?.money ? 'singearn.rules3' : 'singearn.rules2';
  });
  protected readonly gemsOf = gemsOf;

  /**
   * Ionic keeps a page alive beneath the ones opened over it, so coming back does not build it
   * anew. Only what is already there is asked for again; a first load still under way is left
   * alone.
   */
  ionViewWillEnter(): void {
    if (this.packages.state() === 'there') this.packages.again();
    if (this.eligibility.state() === 'there') this.eligibility.again();
  }

  protected selectAmount(pack: PointPackage): void {
    this.chosen.set(pack);
  }

  protected readonly submit = oneAtATime(async () => {
    // Held from here on, so a choice that changes during the waiting below does not change this
    // exchange.
    const pack = this.chosen();
    if (!pack) return;
    // A function, so the balances and the currency are read when the summary is made, not when the
    // button is pressed.
    const rows = () =>
      summaryOf(this.mode(), pack, {
        kgem: this.gems(),
        kpoint: this.points(),
        currency: this.settings().displayCurrency,
      });
    const way = exchanges[this.mode()][this.edition.name];
    // Without a success the page stays open, with the choice as it was.
    if (!(await this.desk.exchange(way, pack, rows))) return;
    await this.dialogs.message({ icon: 'success', title: 'swal.Success', text: done[this.mode()] });
    await this.back();
  });

  protected back(): Promise<void> {
    return goBack(this.nav, this.edition.tab('singearn'));
  }
}

/**
 * The id alone is not enough: a package that comes back with the same id but other points or money
 * counts as another, so a choice does not pass over to new terms.
 */
function isSame(one: PointPackage, other: PointPackage): boolean {
  return one.id === other.id && one.kpoint === other.kpoint && one.money === other.money;
}

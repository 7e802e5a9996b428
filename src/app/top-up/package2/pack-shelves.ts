/*
 * Gathers what the shop sells and turns it into shelves of one shape, whichever edition it comes
 * from. China's groups arrive in one answer, promotions included. Elsewhere deals come from the
 * backend and packages from the realtime database, and the packages are held back until the deals
 * have settled. The page reads the shelves and their state from two computed signals and can ask
 * for the stock again.
 */
import { Injectable, computed, inject } from '@angular/core';
import { Observable, defaultIfEmpty, defer, map, of, takeUntil, timer } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { RealtimeDatabase, beginsInTime } from '../../core/realtime/database';
import { Switch } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { ChinaTopupPackage, Goods, TopupPackage, chinaGoodsOf, goodsOf } from '../../shared/payments/goods';
import { byCategory } from '../by-category';

/** Packages under one heading; a deal has more to say of itself. */
export interface Shelf {
  title: string;
  goods: Goods[];
  /**
   * Missing on ordinary shelves, so its presence is what tells a deal from the rest.
   */
  deal?: Deal;
}

export interface Deal {
  /** When it ends, for those that count down. */
  until?: number;
  campaign?: number | string;
  /** The operator's words about it, formatted. */
  about?: string;
  ranked?: boolean;
  picture?: string;
  titleColour?: string;
}

/** A deal of the international edition. */
export interface SpecialPackage {
  no: number | string;
  title: string;
  countdown?: Switch;
  date_end?: number;
  flashdeal_list?: TopupPackage[];
}

export interface ChinaPackageGroup {
  /** "promotion", or "normal". */
  type: string;
  title: string;
  campaignid?: number | string;
  lists?: ChinaTopupPackage[];
  settings?: {
    countdown?: Switch;
    date_end?: number;
    leaderboard?: Switch;
    tnc?: Switch;
    tncdetails?: string;
    picture?: string;
  };
  decoration?: { title_color?: string };
}

/**
 * The deal's number goes into each of its goods as well as into the deal itself. With the
 * countdown switched off, date_end is left out even if the record has one.
 */
const dealShelf = ({ no, title, countdown, date_end, flashdeal_list = [] }: SpecialPackage): Shelf => ({
  title,
  goods: flashdeal_list.map((pack) => goodsOf(pack, no)),
  deal: { campaign: no, until: isOn(countdown) ? date_end : undefined },
});

/**
 * The defaults cover groups that come without lists or settings: such a group becomes an empty
 * shelf, or a deal without an end, instead of failing.
 */
function chinaShelf(
  { title, lists = [], settings = {}, ...group }: ChinaPackageGroup,
  currency?: string,
): Shelf {
  const isDeal = group.type === 'promotion';
  const goods = lists.map((pack) => {
    const one = chinaGoodsOf(pack, currency);
    // In a promotion, only packages marked gotdiscount keep their bonus; for the others a copy
    // sets it to 0. Ordinary groups keep theirs whatever the mark says.
    return isDeal && !isOn(pack.gotdiscount) ? { ...one, bonus: 0 } : one;
  });
  if (!isDeal) return { title, goods };
  const { countdown, date_end, leaderboard, tnc, tncdetails, picture } = settings;
  // The switches decide what gets through: terms that are filled in stay out of the deal as long
  // as tnc is off.
  const deal = {
    until: isOn(countdown) ? date_end : undefined,
    campaign: group.campaignid,
    about: isOn(tnc) ? tncdetails : undefined,
    ranked: isOn(leaderboard),
    picture,
    titleColour: group.decoration?.title_color,
  };
  return { title, goods, deal };
}

/** What the shop has, the deals first. */
@Injectable()
export class PackShelves {
  private readonly backend = inject(Backend);
  private readonly database = inject(RealtimeDatabase);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly settings = this.edition.store.countrySettings.signal;

  /** China's come with the packages. */
  private readonly deals = loading(() => (this.edition.is('china') ? of([]) : this.special()));
  /**
   * The two results have different keys, by which the shelves below tell them apart.
   */
  private readonly stock = loading<{ china: ChinaPackageGroup[] } | { packs: TopupPackage[] }>(() =>
    this.edition.is('china') ? this.inChina() : this.international(),
  );

  /** How far the packages are. They wait for the deals, which would push away what a thumb is aiming at. */
  readonly state = computed(() => (this.deals.state() === 'loading' ? 'loading' : this.stock.state()));
  readonly all = computed((): Shelf[] => {
    const deals = (this.deals.value() ?? []).map(dealShelf);
    const stock = this.stock.value();
    // Without stock the deals stand alone. While the deals are loading, stock that has already
    // come is held back too, in step with the state above.
    if (!stock || this.deals.state() === 'loading') return deals;
    if ('china' in stock) {
      const { displayCurrency } = this.settings();
      // Two filters keep the order within each kind: normal A, promotion B, normal C become B, A,
      // C.
      const promotions = stock.china.filter(({ type }) => type === 'promotion');
      const others = stock.china.filter(({ type }) => type !== 'promotion');
      return [...promotions, ...others].map((group) => chinaShelf(group, displayCurrency));
    }
    const groups = byCategory(stock.packs, this.languages.current());
    const shelves = groups.map(({ category, packs }) => ({
      title: category,
      goods: packs.map((pack) => goodsOf(pack)),
    }));
    return [...deals, ...shelves];
  });

  /**
   * Only the packages are asked for again; the deals stay as they are.
   */
  again(): void {
    this.stock.again();
  }

  private inChina(): Observable<{ china: ChinaPackageGroup[] }> {
    const { country } = this.here;
    const groups = this.backend.read<ChinaPackageGroup[]>('/user/getTopUpPackages', { country });
    return groups.pipe(map((china) => ({ china: china ?? [] })));
  }

  /** Those that come later wait for the next visit. */
  private special(): Observable<SpecialPackage[]> {
    const { country } = this.here;
    // After four seconds the stream is cut off. If nothing has come by then, defaultIfEmpty gives
    // an empty list, so slow deals cannot hold the packages back for longer. A failure before that
    // still passes through as one.
    return this.backend
      .refresh<SpecialPackage[]>('/user/topupflashdeal', { country }, { verdict: 'needed' })
      .pipe(takeUntil(timer(4_000)), defaultIfEmpty([]));
  }

  private international(): Observable<{ packs: TopupPackage[] }> {
    // defer builds the path only on subscribing, so it uses the country that holds at that moment.
    const packs = defer(() => this.database.children<TopupPackage>(this.here.ofCountry('topUpPackage')));
    return packs.pipe(
      beginsInTime(),
      map((children) => ({ packs: soundRecords<TopupPackage>(children.map(({ value }) => value)) })),
    );
  }
}

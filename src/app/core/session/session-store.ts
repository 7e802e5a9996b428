import { Held, change, changer, held, listLoader, listSetter, publish, reset, setter } from '../held';
import {
  Badge,
  BlockedUser,
  ChinaUserInfo,
  PaymentCard,
  PaymentMethods,
  Redemption,
  UserInfo,
  UserLevelEntry,
  Voucher,
} from '../records/user';
import { GiftCategory } from '../records/gifts';
import { MarketProduct, MembershipPackage, PurchasedMembershipPackage } from '../records/market';
import { FollowEntry, FriendshipChest, ReferralMission } from '../records/people';
import { AppSettings, Country, CountrySettings, FriendshipTier, Franchise } from '../records/settings';
import { MarkSettings, OutletSettings } from '../records/outlet';
import { soundRecords } from '../records/sound-records';
import { storedLanguage } from '../texts/stored-language';

/** Gift points that earn one gift slot where the country names no limit. */
const defaultGslotLimit = 10_000;

/** What the stores of both editions hold for the length of a launch. */
export abstract class SessionStore {
  readonly loginInfo = held(0);
  readonly updateLoginStatus = setter(this.loginInfo);
  readonly language = held('English');

  readonly countryInfo = held('');
  readonly updateCountry = setter(this.countryInfo);
  readonly countriesInfo = held<Country[]>([]);
  readonly updateCountries = listSetter(this.countriesInfo, 'key');
  readonly appSettings = held<AppSettings>({});
  readonly updateAppSettings = setter(this.appSettings);
  readonly countrySettings = held<CountrySettings>({});
  readonly updateCountrySettings = setter(this.countrySettings);
  readonly franchisesInfo = held<Franchise[]>([]);
  readonly updateFranchises = listSetter(this.franchisesInfo, 'id');
  readonly friendshipchestInfo = held<FriendshipTier[]>([]);
  readonly updateFriendshipchest = setter(this.friendshipchestInfo);
  readonly userLevelLibrary = held<UserLevelEntry[]>([]);
  readonly updateUserLevelLibrary = listSetter(this.userLevelLibrary, 'tier');

  readonly outletSettings = held<OutletSettings>({});
  readonly updateOuletSettings = setter(this.outletSettings);
  readonly showMarks = held<MarkSettings>({});
  readonly updateShowMarks = setter(this.showMarks);

  readonly eventInfo = held<string | number | []>([]);
  readonly updateEvent = setter(this.eventInfo);
  readonly websocketSubscribe = held(0);

  /** The streams that belong to the signed-in user; `forgetUser` sets them back. */
  private readonly personal: Held<unknown>[] = [];

  /** What the guest spends and earns: gems, points, passes. */
  readonly sums: Held<number>[] = [];
  readonly kgemBalance = this.sum();
  readonly initializeKGEMBalance = initializer(this.kgemBalance);
  readonly updateKGEMBalance = adder(this.kgemBalance);
  readonly kpointBalance = this.sum();
  readonly initializeKPointBalance = initializer(this.kpointBalance);
  readonly updateKPointBalance = adder(this.kpointBalance);
  readonly hpointBalance = this.sum();
  readonly initializeHPointBalance = initializer(this.hpointBalance);
  readonly updateHPointBalance = adder(this.hpointBalance);
  readonly singingPass = this.sum();
  /** The country's titles, marked with which of them are the user's. */
  readonly countryBadges = this.ofUser<Badge[]>([]);
  readonly updateCountryBadges = listSetter(this.countryBadges, 'id');
  readonly loadCountryBadges = listLoader(this.countryBadges, 'id');
  readonly changeCountryBadges = changer(this.countryBadges);
  /** An empty list until the first count of unseen notifications arrives. */
  readonly notiInfo = this.ofUser<number | []>([]);
  readonly updateNoti = setter(this.notiInfo);
  readonly cardNumbers = this.ofUser<PaymentCard[]>([]);
  readonly removeStripeCard = setter(this.cardNumbers);
  readonly voucherInfo = this.ofUser<Voucher[]>([]);
  readonly updateVouchers = listSetter(this.voucherInfo, 'id');
  readonly loadVouchers = listLoader(this.voucherInfo, 'id');
  readonly redemptionInfo = this.ofUser<Redemption[]>([]);
  readonly updateRedemption = listSetter(this.redemptionInfo, 'date');
  readonly loadRedemption = listLoader(this.redemptionInfo, 'date');
  readonly membershipPackageInfo = this.ofUser<MembershipPackage[]>([]);
  readonly updateMembershipPackage = listSetter(this.membershipPackageInfo, 'no');
  readonly purchasedMembershipPackageInfo = this.ofUser<PurchasedMembershipPackage[]>([]);
  readonly updatePurchasedMembershipPackage = listSetter(this.purchasedMembershipPackageInfo, 'no');
  readonly svipVideoRecord = this.ofUser({ canPlay: false, canCheckIn: false });
  readonly updateSvipVideoRecord = setter(this.svipVideoRecord);
  readonly giftInfo = this.ofUser<GiftCategory[]>([]);
  readonly updateGift = setter(this.giftInfo);
  readonly KP_productInfo = this.ofUser<MarketProduct[]>([]);
  readonly updateKP_Product = setter(this.KP_productInfo);
  readonly friendship_listInfo = this.ofUser<FriendshipChest[]>([]);
  readonly updateFriendshiplist = setter(this.friendship_listInfo);
  readonly blockUserInfo = this.ofUser<BlockedUser[]>([]);
  readonly updateBlockUser = listSetter(this.blockUserInfo, 'blockuid');
  readonly loadBlockUser = listLoader(this.blockUserInfo, 'blockuid');
  readonly following = this.ofUser<FollowEntry[]>([]);
  readonly updateFollowing = listSetter(this.following, 'followid');
  readonly loadFollowing = listLoader(this.following, 'followid');
  readonly changeFollowing = changer(this.following);
  readonly refMission = this.ofUser<ReferralMission[]>([]);
  readonly updateRefMis = listSetter(this.refMission, 'no', 'type');

  /** The user's record, as the backend of the edition has it. */
  abstract readonly user: Held<UserInfo>;

  /** Publishes it anew with some fields changed, for good or for as long as the deed is not refused. */
  changeUser(fields: ChinaUserInfo, deed?: Promise<boolean>): void {
    change(this.user, (user) => ({ ...user, ...fields }), deed);
  }

  addBlockUser(person: BlockedUser): void {
    change(this.blockUserInfo, (people) => [...without('blockuid', person)(people), person]);
  }

  removeBlockUser(blockuid: string | number): void {
    change(this.blockUserInfo, without('blockuid', { blockuid }));
  }

  removeVouchers(id: string | number): void {
    change(this.voucherInfo, without('id', { id }));
  }

  addRedemption(added: Redemption | Redemption[]): void {
    const redemptions = [added].flat();
    change(this.redemptionInfo, (all) => [...redemptions, ...without('id', ...redemptions)(all)]);
  }

  updateLanguage(name: string): void {
    storedLanguage.write(name);
    publish(this.language, storedLanguage.read());
  }

  updateWebsocket(): void {
    publish(this.websocketSubscribe, Date.now());
  }

  updateStripeCard(reply: PaymentMethods): void {
    const cards = soundRecords<NonNullable<PaymentMethods['data']>[number]>(reply.data, 'id', 'card').map(
      ({ id, card }) => ({ ...card, stripeCardId: id }),
    );
    publish(this.cardNumbers, cards);
  }

  /** Leaves nothing of the last user for the next one. */
  forgetUser(): void {
    this.personal.forEach(reset);
  }

  protected ofUser<T>(initial: T): Held<T> {
    const stream = held(initial);
    this.personal.push(stream);
    return stream;
  }

  protected sum(): Held<number> {
    const sum = this.ofUser(0);
    this.sums.push(sum);
    return sum;
  }

  /** How many gift slots a sum of gift points earns, and what is left towards the next. */
  protected earnedSlots(points: number): { slots: number; rest: number } {
    const limit = gslotLimit(this.countrySettings.value);
    const slots = Math.floor(points / limit);
    return { slots, rest: points - slots * limit };
  }
}

/** The gift points that earn one gift slot. */
export function gslotLimit({ gslot }: CountrySettings): number {
  return Number(gslot?.limit) || defaultGslotLimit;
}

/** Adds the whole-number part of an amount, which the backend sends as a number or as text. */
export function adder(balance: Held<number>): (amount: number | string) => void {
  return (amount) => change(balance, (sum) => sum + (Math.trunc(Number(amount)) || 0));
}

/** For a balance that was told by itself: an answer on its way may be older. */
function initializer(balance: Held<number>): (amount: number) => void {
  return (amount) => change(balance, () => amount);
}

/** Ids come as numbers from one backend and as text from the other. */
export const sameId = (a: unknown, b: unknown) => String(a) === String(b);

/** A change that takes entries out of a list, by the field that tells them apart. */
export function without<Field extends string>(field: Field, ...gone: Record<Field, unknown>[]) {
  return <T extends Record<Field, unknown>>(list: T[]) =>
    list.filter((entry) => !gone.some((other) => sameId(entry[field], other[field])));
}

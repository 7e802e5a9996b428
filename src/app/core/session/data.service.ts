import { Injectable } from '@angular/core';
import { change, held, listLoader, listSetter, publish, setter } from '../held';
import { OutletSettings, ScreenTiers } from '../records/outlet';
import { OnlineUserEntry } from '../records/people';
import { SSOCountry, SSOOutlet, VipMembershipTier } from '../records/settings';
import { storedRecord } from '../../device/storage';
import { regions, storedRegion } from '../region';
import { ChinaUserInfo, SSOUserInfo, SvipLevel, UserInfo, Voucher } from '../records/user';
import { SessionStore, adder, without } from './session-store';

export type GuestLoadingStep = '' | 'guest_loading_show' | 'guest_loading_hide' | 'guest_loading_dismiss';

/** Whether the phone may still have a guest account of its own. */
const storedGuestOption = storedRecord('guestOption', true);

/** Counters of the pending gifts and friendship chests: `num_<type>` for each type, and their sum. */
export interface RewardCounters {
  total?: number;
  date?: number | null;
  [counter: `num_${string}`]: number;
}

/** The session-wide state of the international edition. */
@Injectable({ providedIn: 'root' })
export class DataService extends SessionStore {
  /** Which edition runs, for as long as the app does. */
  readonly isInternational = storedRegion.read() !== regions.china;

  readonly userInfo = this.ofUser<UserInfo>({});
  readonly updateUser = setter(this.userInfo);
  readonly user = this.userInfo;
  readonly SSOuserInfo = this.ofUser<SSOUserInfo>({});
  readonly updateSSOUser = setter(this.SSOuserInfo);
  /** Always empty here: lists that serve both editions read it. */
  readonly newUserInfo = held<ChinaUserInfo>({});
  /** When the backend last completed a session; 0 before. */
  readonly responseInfo = held(0);
  readonly updateResponse = setter(this.responseInfo);
  /** The phone remembers it: the next launch opens the right sign-in page without asking. */
  readonly guestOptInfo = held(storedGuestOption.read());
  readonly updateGuestOpt = (isOffered: boolean) => {
    storedGuestOption.write(isOffered);
    publish(this.guestOptInfo, isOffered);
  };
  readonly guestLoading$ = held<GuestLoadingStep>('');
  readonly setGuestLoading = setter(this.guestLoading$);

  readonly SSOcountryInfo = held<SSOCountry>({});
  readonly updateSSOCountry = setter(this.SSOcountryInfo);
  /** The tiers of gifts on the outlet's screen; 0 until they are known. */
  readonly franchisestierSubscribe = held<ScreenTiers | 0>(0);
  readonly updateFranchisesTier = setter(this.franchisestierSubscribe);
  readonly membershipInfo = held<VipMembershipTier[]>([]);
  readonly updateMembership = setter(this.membershipInfo);
  /** The country's levels, marked with which of them the user has achieved. */
  readonly svipInfo = this.ofUser<SvipLevel[]>([]);
  readonly updateSvip = listSetter(this.svipInfo, 'level');

  readonly SSOoutletInfo = held<SSOOutlet>({});
  readonly updateSSOOutlet = setter(this.SSOoutletInfo);
  readonly tables = held<string[]>([]);
  readonly updateTables = setter(this.tables);
  readonly gslotSetting = held<NonNullable<OutletSettings['gslot']>>({});
  readonly updateGslotSetting = setter(this.gslotSetting);
  /** The marks of the song on stage. */
  readonly markInfo = held(0);
  readonly updateMark = setter(this.markInfo);

  readonly ticketNumber = this.sum();
  readonly updateTicketNumber = setter(this.ticketNumber);
  readonly addTicketNumber = adder(this.ticketNumber);
  readonly updateSingingPass = setter(this.singingPass);
  readonly addSingingPass = adder(this.singingPass);
  readonly gslotQtySubscribe = this.ofUser(0);
  readonly updateGslotQty = setter(this.gslotQtySubscribe);
  readonly addGslotQty = adder(this.gslotQtySubscribe);
  readonly gslotAccumulativeSubscribe = this.ofUser(0);
  readonly updateGslotAccumulative = setter(this.gslotAccumulativeSubscribe);
  /** When a slot was last earned in this session; 0 for never. */
  readonly gslotExpirySubscribe = this.ofUser(0);
  readonly allRewardInfo = this.ofUser<RewardCounters>({});
  readonly updateAllRewardList = setter(this.allRewardInfo);

  readonly clawTokenInfo = this.ofUser<Voucher[]>([]);
  readonly updateClawToken = listSetter(this.clawTokenInfo, 'id');
  readonly loadClawToken = listLoader(this.clawTokenInfo, 'id');
  readonly onlineUserInfo = this.ofUser<Record<string, OnlineUserEntry>>({});
  readonly updateOnline = setter(this.onlineUserInfo);

  readonly firebaseInfo = held(0);
  readonly updateFirebase = setter(this.firebaseInfo);
  readonly newSubInfo = held(0);
  readonly updateNewSub = setter(this.newSubInfo);

  getGuestLoading(): GuestLoadingStep {
    return this.guestLoading$.value;
  }

  addGslotAccumulative(points: number): void {
    const { slots, rest } = this.earnedSlots(this.gslotAccumulativeSubscribe.value + points);
    if (slots > 0) publish(this.gslotExpirySubscribe, Date.now());
    this.addGslotQty(slots);
    this.updateGslotAccumulative(rest);
  }

  minusClawToken(id: string | number): void {
    change(this.clawTokenInfo, without('id', { id }));
  }
}

import { Switch, TextByLanguage } from './settings';

/** Somebody who is at an outlet. */
export interface OnlineUserEntry {
  uid: string;
  name: string;
  picture?: string;
  /** 1 for a verified singer. */
  status?: Switch;
  followers?: number;
  following?: number;
  /** Where they sit. */
  tableName?: string;
  /** Lists of more than one outlet also tell the following. The name of the outlet, and its id. */
  location?: string;
  location_id?: string | number;
  gender?: string;
  svip_level?: number;
  svip_badge?: string;
  user_level?: number;
  user_level_badge?: string;
  verifiedsing?: Switch;
  /** The titles that they wear; older records have one. China calls it their badge. */
  multi_title?: TextByLanguage[];
  titleobj?: TextByLanguage;
  badge?: TextByLanguage;
}

/** Who follows whom. */
export interface FollowEntry {
  /** Who follows. */
  userid: string;
  /** Who is followed. */
  followid: string;
  date?: number;
  /** International: the other one of the two; empty when that guest has no profile. */
  json_agg?: { name: string; picture?: string; rank?: number }[] | null;
  /** China. */
  following_name?: string;
  following_picture?: string;
  follower_name?: string;
  follower_picture?: string;
}

/** A chest that gifts between two guests have unlocked; it waits to be opened in a chat of the two. */
export interface FriendshipChest {
  id: number | string;
  uid: string;
  sendby: string;
  name: string;
  picture?: string;
  titlepicture?: string;
  /** The receiver, where the backend names both. */
  name2?: string;
  picture2?: string;
  titlepicture2?: string;
  /** The title that the other one wears. China edition. */
  badge?: string;
  /** Counts from 1. */
  tier: number;
  expiry: number;
  /** "Pending" while it is locked. */
  status?: string;
  expired?: boolean;
  /** The timer of its countdown. */
  countInterval?: number | null;
}

/** One of the things that a new guest is asked to try, for a reward. */
export interface ReferralMission {
  no: number;
  /** "none" for one that asks for nothing. */
  type: string;
  title: string;
  description?: string;
  icon?: string;
  /** How often something is to be done, and how often it has been. */
  amount: number;
  amounthit: number;
  /** "Claimed", "complete" or "pending". */
  status: string;
  /** The same for whoever brought the guest. */
  refereestatus?: string;
  /** The new guest; China's name for it is `referee`. */
  uid?: string;
  referee?: string;
}

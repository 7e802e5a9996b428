import { Switch, TextByLanguage } from './settings';

/** How many letters a name may have: other guests' phones show it too. */
export const longestName = 20;

/** The app's record of a user, as the backend gives it; the lower half is derived from the level tables. */
export interface UserInfo {
  uid?: string;
  name?: string;
  picture?: string;
  email?: string;
  /** As the outlets' own records have it. */
  phone?: string;
  phone_number?: string;
  phone_country?: string;
  kgem_balance?: number;
  kpoint_balance?: number;
  hpoint_balance?: number;
  kpoint_expiry?: number;
  hpoint_expiry?: number;
  svip_level?: number;
  svip_total_kgem?: number;
  svip_expiry?: number;
  user_level?: number;
  user_level_total_kpoint?: number;
  user_level_expiry?: number;
  /** Extra points that the level has brought. */
  point_acculamtive?: number;
  stripeuid?: string;
  /** Where receipts go, and the company's number on them. */
  tappay_email?: string;
  tappay_code?: string;
  membershipid?: number;
  /** The VIP membership renews itself. */
  subscribe?: Switch;
  vip_key?: string;
  vip_expiry?: number;
  titleobj?: string | TextByLanguage;
  title_type?: string;
  rank?: number;
  guildid?: number | string;
  /** 1 for a singer whom the house has heard and approved. */
  verifiedsing?: Switch;
  /** 1 while the user is offered a package, until the expiry. */
  applicant?: Switch;
  applicantexpiry?: number;
  svip_ranking?: { overall?: number };
  description?: string;
  job?: string;
  gender?: string;
  dob?: string | number;
  iglink?: string | null;
  fblink?: string | null;
  hobby?: (string | TextByLanguage)[] | null;
  /** The picture that marks a verified singer. */
  verifiedbadge?: string;
  vip_ticket?: number;
  guild_id?: number | string;
  /** Brings guests, and is paid for it. */
  ambassadorcode?: string;
  [ambassador: `ambassador_${string}`]: unknown;
  ban?: Switch;
  ban_till?: number;

  svip_badge?: string;
  svip_benefits?: SvipLevel;
  svip_max_level?: boolean;
  svip_next_level_kgem?: number;
  svip_current_level_kgem?: number;
  svip_maintain_kgem?: number;
  user_level_name?: string | TextByLanguage;
  user_level_badge?: string;
  user_level_bonus?: number;
  user_level_max_level?: boolean;
  user_level_next_level_bonus?: number;
  user_level_next_level_kpoint?: number;
  user_level_next_level_badge?: string;
  user_level_maintain_kpoint?: number;
}

/** The China backend's user record keeps both level states as records of their own. */
export interface ChinaUserInfo extends UserInfo {
  /** Hidden from those who look for people. */
  incognito?: Switch;
  /** Friends join with it. */
  shortenuid?: string;
  phoneverified?: Switch;
  /** Gems given to others, and got from them. */
  total_contributor?: number;
  total_receive?: number;
  /** Of the guild that the user belongs to. */
  guilddetails?: { guild_name?: string; guild_photo?: string };
  /** What their role in it may do, as JSON text. */
  guild_authority?: string | null;
  /** "test_user" sees test countries. */
  identity?: string;
  /** The title worn, as a picture in each language. */
  badge?: Record<string, string>;
  svip?: {
    svip_badge?: string;
    svip_level?: number;
    svip_total_kgem?: number;
    /** A moment, or a date in words. */
    svip_expiry?: number | string;
    /** The total that keeps the level. */
    maintain?: number;
  };
  userlevel?: {
    user_level?: number;
    userlevel_total_kpoint?: number;
    userlevel_expiry?: number;
    point_acculamtive?: number;
  };
}

/** The account service's record of a user. */
export interface SSOUserInfo {
  firstName?: string;
  thumbnail?: string;
  email?: string;
  mobileIsoCode?: string;
  mobileNumber?: string;
  dob?: string | number;
  gender?: string;
  job?: string;
  description?: string;
  hobbies?: (string | Record<string, string>)[];
  igLink?: string | null;
  fbLink?: string | null;
  title?: Record<string, string>[];
  is_guest?: boolean;
  requiredActions?: string[];
}

/** What comes with an SVIP level. Its text is "svip." and the name. */
export interface SvipReward {
  name: string;
  photo?: string;
  qty?: number;
}

export interface SvipLevel {
  level: number;
  /** "level0" for the one that everybody has. */
  key?: string;
  items?: SvipReward[];
  kgem_from: number;
  maintain: number;
  svip_badge: string;
  achieved?: boolean;
  playvideo?: Switch;
  songLimit?: number;
  /** What the level brings, as a picture. */
  benefit?: string;
  /** Pictures that adorn the profile. */
  profile_bg?: string;
  profile_title?: string;
  profile_badge?: string;
}

export interface UserLevelEntry {
  tier: number;
  name: string;
  badge: string;
  bonus: number;
  kpoint_from: number;
  /** China. */
  maintain?: number;
}

export interface Badge {
  id: number | string;
  type: string;
  title: string | TextByLanguage;
  desc?: string | TextByLanguage;
  /** China's name for it. */
  description?: string | TextByLanguage;
  picture?: string;
  /** When the user has earned it. */
  date?: number;
  /** The picture of the user's own title. */
  titleobj?: string | TextByLanguage;
  owned?: Switch;
  /** China: the user's own piece. */
  owned_id?: number;
  /** In the China edition: whether it is the title that the user wears, and its picture in each language. */
  using_title?: Switch;
  badge?: TextByLanguage;
}

/** Its code, which guests see, is made of the `id`. */
export interface Voucher {
  id: number;
  /** "clawmachine" for a token of the claw machine, "freeflow" for a bar without limit. */
  type: string;
  expiry: number;
  date?: number;
  title?: string;
  picture?: string;
  /** "Delivery" or "Self Pickup". */
  delivery_method?: string;
  /** "Redeem", "Pending", "Shipping", "Delivered", "Cancelled" and others. */
  delivery_status?: string;
  tracking_number?: string | null;
  cancel?: number;
  cancel_reason?: string;
  /** Formatted texts. */
  description?: string;
  tnc?: string;
  /** Outlets by id, in the China edition by key; without any, all redeem it. */
  available_outlet?: (string | number)[];
  /** Whose it is. */
  userid?: string;
  /** "credit" is settled with the staff. */
  paymentmethod?: string;
  location?: string;
  country?: string;
  /** When a bar without limit may be opened. */
  time_start?: number;
  time_end?: number;
}

export interface Redemption extends Voucher {
  redeem_voucher_date?: number | null;
  /** What was paid, in points. */
  kpoint?: number;
}

export interface PaymentCard {
  stripeCardId: string;
  /** The same for every saved copy of one card. */
  fingerprint?: string;
  last4?: string;
}

/** The reply that lists the saved cards of the card gateway. */
export interface PaymentMethods {
  data?: { id: string; card: Omit<PaymentCard, 'stripeCardId'> }[];
}

export interface BlockedUser {
  blockuid: string;
  name: string;
  picture: string;
}

/** A switch of the backend: 1 shows the feature, 0 or absent hides it. */
export type Switch = 0 | 1;

/** A text in every language, by language name. */
export type TextByLanguage = Record<string, string>;

export interface AppSettings {
  countryPriority?: string[];
  whatsappOtp?: Switch;
  applePay?: Switch;
  applePay2?: Switch;
  refundpolicy?: string;
  enableReferral?: Switch;
  showRegion?: Switch;
  tutorial?: unknown[];
  topicGenerator?: Switch;
  feedback_link?: string;
}

export interface Country {
  key: string;
  name: string;
  country_code: string;
  /** "+" and the calling code. */
  phone_code?: string;
  /** The flag. */
  icon?: string;
  status: Switch;
  test?: Switch;
  default_language?: string;
}

/** What an outlet sends from its stage. */
export interface Broadcast {
  broadcast?: Switch | boolean;
  /** "video", else sound. */
  broadcast_type?: string;
  /** The outlet's name on the stream server. */
  podcast?: string;
}

/** One outlet of the outlet list. The international edition stores its `id` at check-in, China its `key`. */
export interface Franchise extends Broadcast {
  id: string;
  key: string;
  name: string;
  country: string;
  fulladdress?: string;
  lat: number;
  long: number;
  picture?: string;
  background?: string;
  status: Switch;
  open: Switch;
  test?: Switch;
  private?: Switch;
  /** Entered without an access code. */
  directIn?: Switch;
  karvio?: Switch;
  type_event?: Switch;
  type?: string;
  canRedeem?: Switch;
  /** How many songs a guest may have in the queue. */
  songlimit?: number;
  singer_verify?: Switch;
  pitchControl?: Switch;
  /** People come here for the company alone. */
  nosing?: Switch;
  /** Kilometres from the guest, as shown; "N/A" without a position. */
  distance?: number | 'N/A';
}

/** Settings of a country: mostly switches, each read by the page whose feature it names. */
export interface CountrySettings {
  currency?: { kgem?: string; kpoint?: string; hpoint?: string };
  displayCurrency?: string;
  rate?: number;
  stripe_payment?: { currency: string; country_code: string };
  stripeKey?: string;
  sst?: number;
  gslot?: { status?: Switch; price?: number; limit?: number };
  /** Guests of this SVIP level and above sing for nothing. */
  freeSing_SVIP?: Switch;
  freeSing_min_SVIP_lvl?: number;
  showInstantTopUp?: Switch;
  showRandomTheme?: Switch;
  showSongPreview?: Switch;
  checkinTimer?: Switch;
  showChat?: Switch;
  showGuestVerify?: Switch;
  show_karvio_angel?: Switch;
  [field: string]: unknown;
}

export interface FriendshipTier {
  chest: string;
  chest_open: string;
  name: string;
  description: string;
}

export interface VipMembershipTier {
  id: string;
  name: string;
  changesong?: number;
  challenge?: number;
  cansubscribe?: Switch;
  subscribe_discount?: number;
  specialkp?: Switch;
  specialhp?: Switch;
  specialsonglimit?: Switch;
  authority?: {
    songprice?: Record<string, { higher: number; lower: number }>;
    skip?: Switch;
    rpmultipfier?: number;
    honormultipfier?: number;
  };
}

/** The core service's record of a country. */
export interface SSOCountry {
  key?: string;
  name?: string;
  [field: string]: unknown;
}

/** The core service's record of an outlet. */
export interface SSOOutlet {
  code?: string;
  name?: string;
  /** The threshold is the smallest instant top-up, in hundredths of the currency. */
  country?: SSOCountry & { instantTopUpThreshold?: number };
  [field: string]: unknown;
}

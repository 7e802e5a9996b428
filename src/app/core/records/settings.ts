import { AdItem } from './ads';

/** A switch of the backend: 1 or true shows the feature, anything else hides it. `isOn` and `isOff` read it. */
export type Switch = 0 | 1 | boolean;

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
  /** China; the international edition has its clips in the country's settings. */
  tutorial?: TutorialClip[];
  /** The chat offers ways to begin. */
  topicGenerator?: Switch;
}

interface TutorialClip {
  /** The video. */
  url: string;
  /** The end of its text's key, which begins with "tutorial.". */
  title: string;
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
  broadcast?: Switch;
  /** "video", else sound. */
  broadcast_type?: string;
  /** The outlet's name on the stream server. */
  podcast?: string;
}

/** One outlet of the outlet list. The international edition stores its `id` at check-in, China its `key`. */
export interface Franchise extends Broadcast {
  /** China: some of those who are there, and how many there are. */
  online_users?: { name?: string; picture?: string }[];
  total_online?: number;
  id: string;
  key: string;
  name: string;
  country: string;
  fulladdress?: string;
  /** As a message to the whole country names the place. */
  location?: string;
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
  /** Days without parties. */
  notday?: (string | number)[];
  singer_verify?: Switch;
  /** The outlet's player is steered from the app. */
  pitchControl?: Switch;
  /** Guests may write in the outlet's chat. */
  chat_control?: Switch;
  /** People come here for the company alone. */
  nosing?: Switch;
  email?: string;
  phone?: string;
  /** Links to the place on a map, on the way there, and to the outlet's pages. */
  google?: string;
  waze?: string;
  facebook?: string;
  instagram?: string;
  /** Kilometres from the guest, as shown; "N/A" without a position. */
  distance?: number | 'N/A';
}

/**
 * Settings of a country: mostly switches, each read by the page whose feature it names. One that is missing here does
 * not compile where it is read: add it, with a word on what it does.
 */
export interface CountrySettings extends CountryMoney, CountrySinging, CountryProgramme, CountryTexts {
  showChat?: Switch;
  show_mega_text?: Switch;
  /** A message and a photo go with a gift. */
  showCustomText?: Switch;
  showPersonalizedGift?: Switch;
  /** China's older gift sheet shows thumbnails. */
  showGiftthumbnail?: Switch;
  /** Gifts between two guests, away from the stage. */
  showP2PGift?: Switch;
  showBeer?: Switch;
  /** Guests choose their table themselves. */
  allowChangeTable?: Switch;
  checkinTimer?: Switch;
  show_karvio_angel?: Switch;
  /** Photos that replace those of the coach tutorial. */
  karvio_angel_step?: string[];
  showQRScan?: Switch;
  showParty?: Switch;
  showGuild?: Switch;
  showClan?: Switch;
  /** China's advertisements. */
  in_app_notification?: AdItem[];
  show_header_content?: Switch;
  tutorial?: TutorialClip[];

  showGuestVerify?: Switch;
  showBadge?: Switch;
  showSocialMedia?: Switch;
  showQIdol?: Switch;
  qidol?: Switch;
  /** The SVIP bar of the top-up shop. */
  showSVIP?: Switch;
  /** The same in the China edition. */
  showSvip?: Switch;

  showMembership?: Switch;
  showSubscription?: Switch;
  show_new_subscription?: Switch;
  new_subscription_banner?: { backgroundUrl?: string; title?: string; sub_title?: string };
}

interface CountryMoney {
  /** What the app's own currencies are called there. */
  currency?: { kgem?: string; kpoint?: string; hpoint?: string };
  /** Stands before amounts of money. */
  displayCurrency?: string;
  /** Money for one gem. */
  rate?: number;
  stripe_payment?: { currency: string; country_code: string };
  /** Publishable; countries without one use the international account. */
  stripeKey?: string;
  /** Tax on packages, in percent. */
  sst?: number;
  /** Receipts need an address and a company's number. */
  'E-Invoice'?: Switch;
  /** The same in the China edition. */
  showEInvoice?: Switch;
  showInstantTopUp?: Switch;
  allowTransfer?: Switch;
  showHonorPoint?: Switch;
  showMarketplace?: Switch;
  showKPmarket?: Switch;
  showHPmarket?: Switch;
  /** The partner's market and its banner. */
  prestoMarket?: Switch;
  prestoBanner?: string;
  /** Staff scan a voucher, and nobody chooses an outlet. */
  showQRredeem?: Switch;
}

interface CountrySinging {
  /** The limit is the worth of gifts that earns one slot. */
  gslot?: { status?: Switch; price?: number; limit?: number };
  /** Express slots are for SVIP guests and holders of a pass. */
  expressSlot_SVIP?: Switch;
  /** Guests of this SVIP level and above sing for nothing. */
  freeSing_SVIP?: Switch;
  freeSing_min_SVIP_lvl?: number;
  /** A cancelled song is paid back. */
  refundSong?: Switch;
  showRandomTheme?: Switch;
  showSongPreview?: Switch;
  /** The song search keeps the library and the video site apart. */
  showSongTab?: Switch;
  requestSong?: Switch;
}

/** The programme that pays singers. */
interface CountryProgramme {
  sing_2_earn?: Switch;
  /** Points for one unit of money. */
  sing_2_earn_rate?: number;
  /** Marks are shown as money. */
  sing_2_earn_marks?: Switch;
  showS2E?: Switch;
  /** How long a payment takes, in days, as text. */
  s2e_withdraw_period?: string;
  bankList2?: BankListEntry[];
  /** An input mask. */
  NRIC_format?: string;
  /** What the short application form asks for. */
  kyc?: Record<string, Switch>;
  /** The steps of the long one. */
  kycProcess?: KycStep[];
}

/** Formatted texts of the operators. */
interface CountryTexts {
  policy?: string;
  /** Of the singing contest. */
  campaign_tnc?: string | TextByLanguage;
  'terms-s2e'?: TextByLanguage;
  withdrawtnc?: TextByLanguage;
  s2e_contract?: TextByLanguage;
  ksta?: { desc_kstar?: string; tnc_kstar?: string };
  /** Ways to begin a chat, long and short. China. */
  chatMessages?: Record<'l_message' | 's_message', Record<string, TextByLanguage>>;
}

export interface BankListEntry {
  name_en: string;
  name_cn?: string;
  /** How long a payment takes. */
  time?: string;
}

export interface KycStep {
  id: 'locality' | 'id' | 'tin' | 'personal' | 'bank' | 'sign';
  status: Switch;
  /** The documents that are accepted. */
  option?: Partial<Record<'nric' | 'citizen_cert' | 'passport', { active: Switch }>>;
  /** The fields that are asked for, and the masks of those that have one. */
  checkList?: Record<string, { allow: Switch; imask_trigger?: Switch; imask_format?: string }>;
  /** Sample photos. */
  example?: Record<string, string>;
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
  /** The gems for a guest who verifies the account. */
  kgAccountVerificationAllocated?: number;
  /** The smallest instant top-up, in hundredths of the currency. */
  instantTopUpThreshold?: number;
}

/** The core service's record of an outlet. */
export interface SSOOutlet {
  code?: string;
  name?: string;
  country?: SSOCountry;
  features?: {
    /** What a wish costs, and its picture. */
    WISHES?: { value: number | string; thumbnail?: string }[];
    /** The second one's `value` is the price of a big text. */
    MEGATEXT?: { value: number | string }[];
  };
}

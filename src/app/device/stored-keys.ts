/**
 * Whose each value is that the phone keeps. The guest's go when they sign out. What has to outlive that is the phone's, and
 * says inside whose it is, as recent searches do.
 */
const owners = {
  ACCESS_TOKEN_KEY: 'guest',
  REFRESH_TOKEN_KEY: 'guest',
  SSO_ACCESS_TOKEN_KEY: 'guest',
  SSO_REFRESH_TOKEN_KEY: 'guest',
  KR_USER_ID: 'guest',
  k_country: 'guest',
  // The room or receiver that one page hands to the next, and who got gems before.
  KARVIO_USER_DATA: 'guest',
  KrecentUsers: 'guest',
  K_INSTANT_ACTION: 'guest',
  // Gifts: whether they go unasked, and how many went during the song.
  KCheck: 'guest',
  current_song_key: 'guest',
  triggred: 'guest',
  defaultTheme: 'guest',
  prestoAgree: 'guest',

  K_FRIENDSHIP_HISTORY: 'phone',
  K_LOGIN_HISTORY: 'phone',
  KR_GAME_DEPOSIT: 'phone',
  KsearchHistory: 'phone',
  kincognito: 'phone',
  kincognito_uid: 'phone',
  // The turn on stage, which ends by itself.
  KMini: 'phone',
  KStart: 'phone',
  KStartSong: 'phone',
  // What has been seen or chosen on this phone, whoever it was.
  branchType: 'phone',
  globalSubscribe: 'phone',
  kAds: 'phone',
  kAdsSeen: 'phone',
  kNotice: 'phone',
  kTutorial: 'phone',
  last_paymentmethod: 'phone',
  openPrivacy: 'phone',
  pAds: 'phone',
  // The phone itself, its place and its language.
  KR_DEVICE_ID: 'phone',
  K_FCM_Topic: 'phone',
  _capuid: 'phone',
  currentRegion: 'phone',
  guestOption: 'phone',
  language: 'phone',
  language_user_selected: 'phone',
  location: 'phone',
  push_topics: 'phone',
} as const;

export type StoredKey = keyof typeof owners;

export function forgetGuest(): void {
  for (const [key, owner] of Object.entries(owners)) if (owner === 'guest') localStorage.removeItem(key);
}

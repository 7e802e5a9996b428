/**
 * All that a release of its own needs: `npm run bundle` and `npm run phones` build with these addresses and keys, and let
 * the app reach their hosts. Until the real ones stand here, a release reaches nobody.
 */
const services = 'https://services.karvio.example';
const files = 'https://files.karvio.example';
const payments = 'https://pay.karvio.example';

export const environment = {
  production: true,
  baseUrl: services,
  account: `${services}/account`,
  core: `${services}/core`,
  gateway: `${services}/gateway`,
  privateKey: '',
  identifier: 'KR_USER_APP',
};

export const apiBaseUrl = 'https://api.karvio.example';
export const chinaApiBaseUrl = 'https://api.cn.karvio.example';
export const chinaWebBaseUrl = 'https://www.cn.karvio.example';
export const songFileBaseUrl = files;
export const assetBaseUrl = files;
export const blankPicture = `${files}/user-profile/blank%20image.png`;
export const songPicture = `${files}/general-music.jpg`;
export const campaignPicture = `${files}/singing-contest.jpg`;
export const inviteFunctionUrl = `${services}/widgets/inviteFcm`;
export const imageUploadBaseUrl = files;
export const realtimeBaseUrl = 'https://realtime.karvio.example';
export const realtimeSocketUrl = 'wss://realtime.karvio.example';
export const liveEventBaseUrl = 'https://events.karvio.example';
export const stageStreamUrl = 'https://live.karvio.example/live/live.m3u8';
export const stagePoster = `${files}/pictures/room/Live.svg`;
export const audioStreamBase = 'https://live.karvio.example/streams/';
export const audioListenBase = 'https://live.karvio.example/streams/';

export const storeIds = { android: 'com.karvio.app', ios: '1500000001' };
/** Apple's id of the team that signs, and where Google Pay's money goes. */
export const phoneProjects = { appleTeam: '', googlePayCountry: 'MY' };

export const supportUid = 'karvio-support';
export const supportEmail = 'support@karvio.example';
export const angelLinkBaseUrl = 'https://app.karvio.example/angel?';
export const deepLinkPrefixes = ['https://app.karvio.example/', 'karvio://'];
export const partnerBaseUrl = 'https://partner.karvio.example';
export const parcelTrackingUrl = 'https://parcels.karvio.example';
export const captchaScriptUrl = 'https://captcha.karvio.example/api.js?render=explicit';
export const captchaSiteKey = '';

export const stripeKeys = {
  stripeSingapore: '',
  stripeHongKong: '',
  stripeThailand: '',
  stripeVietnam: '',
  stripeInternation: '',
};
export const applePayMerchant = {
  merchantName: 'Karvio Entertainment',
  merchantIdentifier: 'merchant.karvio.kvi',
};
export const checkoutMerchant = {
  merchantName: 'Karvio Entertainment',
  merchantIdentifier: 'merchant.karvio.karvio',
};
/** The phone has a wallet of its own. */
export const walletPage = '';
export const paymentLinkPassphrase = '';
export const globalWalletPage = `${payments}/global-wallet`;
export const kpayBaseUrl = payments;
export const stripeScriptUrl = `${payments}/cards/stripe.js`;
export const tapPayScriptUrl = `${payments}/cards/tappay.js`;
export const mpaySettings = { secureKey: '', merchantTid: '', merchantId: '', url: `${payments}/mpay` };
export const tapPaySettings = { tapPayAppId: '', tapPayAppKey: '', tapPayEnvironment: 'production' };

export const firebaseConfig = {
  apiKey: '',
  authDomain: 'karvio.example',
  databaseURL: 'wss://database.karvio.example',
  projectId: 'karvio',
  storageBucket: 'karvio.example',
  messagingSenderId: '',
  appId: '',
  measurementId: '',
};

export const giftTesterId = '';
export const clawCatalogueUrl = `${files}/clawmachine.json`;
export const partyOutlet = 'Quay Nine';
export const videoHost = { content: files, api: files, rootNamespace: '', member: 'karvio-app' };

/**
 * Hosts that only the backends name, as those of the outlets' live streams and of the covers of found videos, or that the
 * scripts above turn to. None where anybody can store files: a guest's picture from there could stop every phone.
 */
export const moreHosts: string[] = [];

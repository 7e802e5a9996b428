import { isDevMode } from '@angular/core';

const firstPort = Number(location.port || 8100) + 1;

/** The local services have the ports after the app's own. A release has `environment.production.ts` in place of this. */
const local = (offset: number) => `http://localhost:${firstPort + offset}`;

const baseUrl = local(2);

export const environment = {
  production: !isDevMode(),
  baseUrl,
  account: `${baseUrl}/account`,
  core: `${baseUrl}/core`,
  gateway: `${baseUrl}/gateway`,
  privateKey: 'Q7mZx2Lr9TfKc4VbNw81HsYpJd60GuEa',
  identifier: 'KR_USER_APP',
};

export const apiBaseUrl = local(0);
export const chinaApiBaseUrl = local(1);
/** Where the China edition's own web pages lie. */
export const chinaWebBaseUrl = local(3);
export const songFileBaseUrl = local(3);
export const assetBaseUrl = local(3);
/** Stands for people without a picture. */
export const blankPicture = `${assetBaseUrl}/user-profile/blank%20image.png`;
/** Stands for songs without a picture. */
export const songPicture = `${assetBaseUrl}/general-music.jpg`;
/** Over the terms of the singing contest. */
export const campaignPicture = `${assetBaseUrl}/singing-contest.jpg`;
/** The cloud function that rings the phone of whoever is asked to sing along. */
export const inviteFunctionUrl = `${local(3)}/widgets/inviteFcm`;
export const imageUploadBaseUrl = local(3);
export const realtimeBaseUrl = local(4);
export const realtimeSocketUrl = realtimeBaseUrl.replace(/^http/, 'ws');
export const liveEventBaseUrl = local(5);
/** The stage of a filmed outlet, and the picture that stands there until it plays. */
export const stageStreamUrl = `${local(3)}/live/live.m3u8`;
export const stagePoster = `${local(3)}/pictures/room/Live.svg`;
/** The outlets' sound: where the phone plays it, and how the stream server names the same place in its status. */
export const audioStreamBase = `${local(3)}/streams/`;
export const audioListenBase = `${local(3)}/streams/`;

/** The app's ids in the two stores. */
export const storeIds = { android: 'com.karvio.app', ios: '1500000001' };

/** The account that speaks for the house: it has no followers, and answers elsewhere. */
export const supportUid = 'karvio-support';
export const supportEmail = 'support@karvio.example';
export const angelLinkBaseUrl = 'https://app.karvio.example/angel?';
export const deepLinkPrefixes = ['https://app.karvio.example/', 'karvio://'];
export const kpayBaseUrl = local(3);
/** The partner that sells for points too, with its terms below `/my`. */
export const partnerBaseUrl = local(3) + '/partner';
/** Where guests follow a parcel by its number. */
export const parcelTrackingUrl = local(3) + '/parcels';
export const captchaScriptUrl = `${local(3)}/captcha/api.js?render=explicit`;
export const captchaSiteKey = '10000000-ffff-ffff-ffff-000000000001';

const stripeKey = (name: string) => `pk_live_${name.padEnd(99, '0')}`;
const stripeInternation = stripeKey('International');

export const stripeKeys = {
  stripeSingapore: stripeKey('Singapore'),
  stripeHongKong: stripeKey('HongKong'),
  stripeThailand: stripeInternation,
  stripeVietnam: stripeKey('Vietnam'),
  stripeInternation,
};

export const applePayMerchant = {
  merchantName: 'Karvio Entertainment',
  merchantIdentifier: 'merchant.karvio.kvi',
};

/** For what is not bought in the shop itself. */
export const checkoutMerchant = {
  merchantName: 'Karvio Entertainment',
  merchantIdentifier: 'merchant.karvio.karvio',
};

/** Takes the place of the phone's wallet in a browser, for trying it out. Empty in a release. */
export const walletPage = `${local(3)}/wallet`;

/** Seals the orders in the addresses of payment pages; their servers hold it, too. */
export const paymentLinkPassphrase = 'LocalServicesOpenWhatThisSentenceSealsAndNobodyElse000';
export const globalWalletPage = `${local(3)}/global-wallet`;

/** The scripts of those who take card numbers, and only they. */
export const stripeScriptUrl = `${local(3)}/cards/stripe.js`;
export const tapPayScriptUrl = `${local(3)}/cards/tappay.js`;

export const firebaseConfig = {
  apiKey: 'LocalServices0000000000000000000000key0',
  authDomain: 'karvio-local.example',
  databaseURL: `${local(6).replace(/^http/, 'ws')}?ns=karvio`,
  projectId: 'karvio-local',
  storageBucket: 'karvio-local.example',
  messagingSenderId: '100000000001',
  appId: '1:100000000001:web:0123456789abcdef',
  measurementId: 'G-KARVIO0001',
};

export const mpaySettings = {
  secureKey: 'LOCALMPAYKEY0001',
  merchantTid: '001',
  merchantId: '1000001',
  url: `${local(3)}/mpay`,
};

export const tapPaySettings = {
  tapPayAppId: '100001',
  tapPayAppKey: `app_${'0'.repeat(60)}`,
  tapPayEnvironment: 'production',
};

/** Whoever tries out gifts before the guests see them. */
export const giftTesterId = '';

/** The machines' prices, for both editions. */
export const clawCatalogueUrl = `${local(3)}/clawmachine.json`;

/** The outlet whose party packages are shown where no other is chosen. */
export const partyOutlet = 'Quay Nine';

/** Where singers' videos go: the two addresses of the file host, its team folder, and the member who writes there. */
export const videoHost = {
  content: local(3),
  api: local(3),
  rootNamespace: '1000000001',
  member: 'karvio-app',
};

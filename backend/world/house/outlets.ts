import type { Picture } from '../../files/pictures.ts';

type Switch = 0 | 1;

export interface Outlet {
  /** The international edition names an outlet by its id, the China edition by its key. */
  id: string;
  key: string;
  name: string;
  country: string;
  lat: number;
  long: number;
  fulladdress: string;
  picture: string;
  background: string;
  type: string;
  status: Switch;
  open: Switch;
  /** An outlet of the chain itself; the others are partners. */
  karvio: Switch;
  type_event: Switch;
  /** Entered without an access code. */
  directIn: Switch;
  test: Switch;
  private: Switch;
  canRedeem: Switch;
  singer_verify: Switch;
  pitchControl: Switch;
  nosing: Switch;
  /** The player takes commands from the phones. */
  karviobox: Switch;
  /** Only songs of the outlet's own list may be booked. */
  read_whitelist: Switch;
  /** What guests write is looked at before it shows. */
  chat_control?: Switch;
  /** The stage can be heard from afar, as the stream that `podcast` names. */
  broadcast: Switch;
  broadcast_type: 'audio' | 'video';
  podcast: string;
  email: string;
  phone: string;
  google: string;
  waze: string;
  facebook: string;
  instagram: string;
  /** How many places in the queue one guest may hold; SVIP levels add to it. */
  songlimit: number;
}

type Row = [name: string, address: string, lat: number, long: number, kind?: Partial<Outlet>];

const code = { directIn: 0 } as const;
const partner = { karvio: 0, type: 'partner' } as const;
/** Outlets where something is different, to be seen by whoever checks in there. */
const steered = { karviobox: 1 } as const;
const verified = { singer_verify: 1 } as const;
/** The house reads what is written before it shows. */
const checkedChat = { chat_control: 1 } as const;
const filmed = { broadcast_type: 'video' } as const;
const ownList = { read_whitelist: 1 } as const;
const event = { type_event: 1, type: 'event' } as const;

const rows: Record<string, Row[]> = {
  malaysia: [
    ['Riverside 12', '12 Jalan Benteng, Kuala Lumpur', 3.1489, 101.6953],
    ['Lantern Yard', '88 Jalan Alor, Kuala Lumpur', 3.1459, 101.7087, code],
    ['Harbour Lights', '5 Lebuh Pantai, George Town', 5.4178, 100.3433, verified],
    ['Southgate Stage', '31 Jalan Wong Ah Fook, Johor Bahru', 1.4589, 103.7645, { ...steered, ...filmed }],
    ['The Corner Mic', '7 Jalan Yong Shook Lin, Petaling Jaya', 3.1003, 101.6436, { ...partner, ...ownList }],
    ['Kopi & Chorus', '64 Jalan Padungan, Kuching', 1.5583, 110.3531, { ...partner, ...checkedChat }],
    ['Night Market Stage', 'Jalan Hang Jebat, Melaka', 2.1957, 102.2466, event],
    ['The Green Room', '3 Jalan Tangsi, Kuala Lumpur', 3.1462, 101.6903, { private: 1 }],
    ['Sound Check', 'Test bench, Kuala Lumpur', 3.139, 101.6869, { test: 1 }],
  ],
  singapore: [
    ['Quay Nine', '9 Clarke Quay', 1.2902, 103.8464],
    ['Quay Nine Upstairs', '9 Clarke Quay, level 2', 1.2905, 103.8465, verified],
    ['East Coast Encore', '210 East Coast Road', 1.3072, 103.9048, code],
    ['Tiong Bahru Tapes', '55 Eng Hoon Street', 1.2852, 103.8326, partner],
  ],
  hongkong: [
    ['Neon Steps', '28 Sai Yeung Choi Street, Mong Kok', 22.3197, 114.1707],
    ['Ferry Echo', '3 Salisbury Road, Tsim Sha Tsui', 22.2942, 114.1699, code],
    ['Tramline Sessions', '101 Johnston Road, Wan Chai', 22.2766, 114.1725, partner],
  ],
  thailand: [
    ['Soi Starlight', 'Sukhumvit 24, Bangkok', 13.7268, 100.5676],
    ['Moat House', 'Ratchadamnoen Road, Chiang Mai', 18.7881, 98.9876],
    ['Songkran Stage', 'Khao San Road, Bangkok', 13.7589, 100.4974, event],
  ],
  vietnam: [
    ['Saigon Encore', '42 Nguyen Hue, Ho Chi Minh City', 10.7743, 106.7038],
    ['Half Moon Lake', '15 Hang Trong, Hanoi', 21.0301, 105.8502, code],
  ],
  japan: [
    ['Midnight Line', '1-12 Kabukicho, Tokyo', 35.6946, 139.7021],
    ['Canal Echo', '2-4 Dotonbori, Osaka', 34.6687, 135.5019, code],
  ],
  china: [
    ['月光里', '上海市黄浦区南京东路 218 号', 31.2365, 121.4812],
    ['灯火街', '广州市越秀区北京路 96 号', 23.1247, 113.2702, code],
    ['鼓楼回声', '北京市东城区鼓楼东大街 40 号', 39.9403, 116.4004, { ...verified, ...filmed }],
    ['江边小馆', '重庆市渝中区滨江路 7 号', 29.5616, 106.5871, { ...partner, ...checkedChat }],
    ['夏夜舞台', '上海市徐汇区龙腾大道', 31.1872, 121.4581, event],
  ],
};

/** In small places nobody keeps pages on the social networks. */
function contactOf(country: string, index: number, lat: number, long: number) {
  const site = 'https://karvio.example';
  const page = index % 3 === 2 ? '' : `${site}/${country}/${index + 1}`;
  return {
    email: `${country}${index + 1}@karvio.example`,
    phone: `6031234${1001 + index}`,
    google: `${site}/map?at=${lat},${long}`,
    waze: `${site}/drive?to=${lat},${long}`,
    facebook: page && `${page}/facebook`,
    instagram: page && `${page}/instagram`,
  };
}

/** The house itself, which nobody checks in to. The China edition knows it by this key. */
export function headquarters([outlet]: Outlet[]): Outlet {
  return { ...outlet, id: 'HQ', key: 'karviohqmalaysia', name: 'KARVIO HQ', country: 'malaysia' };
}

export function createOutlets(picture: Picture): Outlet[] {
  return Object.entries(rows).flatMap(([country, list]) =>
    list.map(([name, fulladdress, lat, long, kind], index) => ({
      id: `${country.slice(0, 2).toUpperCase()}${101 + index}`,
      key: `${country}-${index + 1}`,
      name,
      country,
      lat,
      long,
      fulladdress,
      picture: picture('outlet', name),
      ...contactOf(country, index, lat, long),
      background: picture('room', name),
      type: 'outlet',
      status: 1,
      open: 1,
      karvio: 1,
      type_event: 0,
      directIn: 1,
      test: 0,
      private: 0,
      canRedeem: 1,
      singer_verify: 0,
      pitchControl: 1,
      nosing: 0,
      karviobox: 0,
      read_whitelist: 0,
      ...(country === 'china' && { chat_control: 0 }),
      broadcast: 1,
      broadcast_type: 'audio',
      podcast: `${country}-${index + 1}`,
      songlimit: 3,
      ...kind,
    })),
  );
}

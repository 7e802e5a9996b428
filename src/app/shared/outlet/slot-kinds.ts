import {
  beer,
  disc,
  film,
  flash,
  gift,
  heart,
  megaphone,
  musicalNotes,
  people,
  ribbon,
  rocket,
  sparkles,
  star,
  swapHorizontal,
  ticket,
  trophy,
} from 'ionicons/icons';
import { EditionName } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { SongQueueItem, SpecialSongPrice } from '../../core/records/outlet';

/** What is drawn while the entry is on stage: its singers, or "none" with the stage's head alone. */
export type StageCard = 'single' | 'duet' | 'group' | 'wedding' | 'none';
/** What is drawn while it waits; "none" keeps the place without showing it. */
export type QueueLook = 'singers' | 'group' | 'open' | 'programme' | 'none';

/**
 * What can stand between a guest and an open slot: a ban; an outlet without challenges; a challenge for singers
 * who are not approved yet; an express slot for SVIPs; an outlet that has to approve the guest first.
 */
export type Hurdle = 'ban' | 'noChallenge' | 'newcomersOnly' | 'svipsOnly' | 'approval';

export type PassKind = 'singing' | 'express';

/** Where a song for such a place is booked, and what the request calls it. */
export interface BookingWay<Name extends string = string> {
  path: string;
  name: Name;
}

/** The same kind in one of the editions. Without `way` the booking page does not sell it. */
interface InEdition<Price, Name extends string> {
  /** In the queue and in what has been sung. */
  names?: readonly string[];
  card?: StageCard;
  look?: QueueLook;
  /** In the addresses of the pages. */
  address?: string;
  price?: Price;
  /** The pass that can pay for it. */
  pass?: PassKind;
  way?: BookingWay<Name>;
  passWay?: BookingWay<Name>;
  /** In the order in which the guest meets them. */
  hurdles?: Hurdle[];
}

/** How an international booking is paid for. */
export type BookingMode = 'normal' | 'vipexpress' | 'vipkgem' | 'challenge';

interface Kind {
  title?: string;
  icon?: string;
  /** Names the colours in emblem-icon.ts. */
  tint?: 'warm' | 'gold' | 'cool' | 'violet' | 'green';
  /** Beside the sign of a place that nobody has taken. */
  line?: string;
  /** What a tap on a song does with it; it is sung if nothing is said. */
  action?: string;
  /** On the row of whoever has booked it. */
  mark?: string;
  /** A guest can take it while nobody sings there. */
  opens?: true;
  /** So many have sung a song of this kind. */
  singers?: number;
  /** Marks a booked entry abroad, whose name tells only how many sing. */
  flag?: 'gslot' | 'challenge' | 'vip';
  international?: InEdition<'song' | 'free' | 'gslot' | 'changesong' | 'challenge', BookingMode>;
  china?: InEdition<'song' | 'free' | keyof SpecialSongPrice, string>;
}

const ordinary = {
  price: 'song',
  pass: 'singing',
  way: { path: '/user/newSong', name: 'normal' },
  passWay: { path: '/user/newSongWithTicket', name: 'normal' },
} as const;
const act = { ...ordinary, card: 'single', look: 'singers' } as const;
const programme = (name: string, card: StageCard = 'single') => {
  const entry = { names: [name], card, look: 'programme' } as const;
  return { international: entry, china: entry };
};

const kinds = {
  song: {
    singers: 1,
    international: { ...act, names: ['single', 'solo'], address: 'sing' },
    china: {
      names: ['singing', 'singing_pass', 'single'],
      card: 'single',
      look: 'singers',
      address: 'sing',
      price: 'song',
      pass: 'singing',
      way: { path: '/user/bookSong', name: 'singing' },
      passWay: { path: '/user/bookSong', name: 'singing_pass' },
    },
  },
  beatbox: {
    title: 'song-queue.Beatbox',
    international: { ...act, names: ['beatbox'], address: 'beatbox' },
  },
  rap: { title: 'song-queue.Rap', international: { ...act, names: ['rap'], address: 'rap' } },
  dance: { title: 'song-queue.Dance', international: { ...act, names: ['dance'], address: 'dance' } },
  gift: {
    title: 'home2.G Slot',
    icon: gift,
    tint: 'violet',
    line: 'home2.Your gifts earn this place',
    mark: 'home2.G Slot',
    opens: true,
    flag: 'gslot',
    international: {
      names: ['gslot'],
      look: 'singers',
      price: 'gslot',
      pass: 'singing',
      way: { path: '/user/bookGSlot', name: 'normal' },
    },
    china: {
      names: ['gslot'],
      look: 'singers',
      address: 'gslot',
      price: 'gslot',
      way: { path: '/user/bookGSlotSong', name: 'gslot' },
    },
  },
  challenge: {
    title: 'home2.Challenger Slot',
    icon: trophy,
    tint: 'warm',
    line: 'home2.Show them what you can do',
    mark: 'home2.Challenge',
    opens: true,
    flag: 'challenge',
    international: {
      names: ['challenge'],
      address: 'challenge',
      price: 'challenge',
      way: { path: '/user/newChallenge', name: 'challenge' },
      hurdles: ['noChallenge', 'newcomersOnly'],
    },
    china: {
      names: ['challenge'],
      look: 'singers',
      address: 'challenge',
      price: 'challenge',
      way: { path: '/user/grabSong', name: 'challenge' },
      hurdles: ['ban', 'newcomersOnly'],
    },
  },
  express: {
    title: 'home2.Express Pass',
    icon: flash,
    tint: 'gold',
    line: 'home2.Take this place now',
    mark: 'home2.Express',
    opens: true,
    singers: 1,
    flag: 'vip',
    international: {
      names: ['replacesong'],
      card: 'single',
      look: 'singers',
      address: 'vip',
      price: 'changesong',
      pass: 'express',
      way: { path: '/user/grabSeatByKCash', name: 'vipkgem' },
      passWay: { path: '/user/grabSeatByTicket', name: 'vipexpress' },
      hurdles: ['ban', 'approval', 'svipsOnly'],
    },
    china: {
      names: ['express_pass'],
      look: 'singers',
      address: 'express_pass',
      price: 'express_pass',
      pass: 'express',
      way: { path: '/user/grabSong', name: 'express_pass' },
      hurdles: ['ban', 'svipsOnly', 'approval'],
    },
  },
  party: {
    title: 'home2.Party Mode',
    icon: disc,
    tint: 'cool',
    line: 'home2.Choose a song to dance to',
    mark: 'home2.Party Mode',
    action: 'song-list.Buy',
    opens: true,
    singers: 1,
    international: {
      names: ['djsong'],
      card: 'single',
      look: 'singers',
      address: 'djsong',
      hurdles: ['approval'],
    },
    china: {
      names: ['djsong'],
      look: 'singers',
      address: 'djsong',
      price: 'djsong',
      hurdles: ['ban', 'approval'],
    },
  },
  /** A place that a friend has given. */
  transfer: {
    title: 'song-queue.A place from a friend',
    icon: people,
    international: { address: 'transfer', price: 'free', way: ordinary.way },
    china: {
      address: 'transfer',
      price: 'free',
      way: { path: '/user/grabSong', name: 'express_pass' },
    },
  },
  /** Another song in the place of one that is queued. */
  change: {
    title: 'changesong.Another song in the place of yours',
    icon: swapHorizontal,
    action: 'song-list.Change',
    international: { address: 'change' },
    china: { address: 'change', price: 'change_song' },
  },

  duet: {
    mark: 'home2.Duet',
    singers: 2,
    international: { names: ['duet', 'duo'], card: 'duet', look: 'singers' },
    china: { names: ['duet', 'duo'], card: 'duet', look: 'singers' },
  },
  group: {
    singers: Infinity,
    international: { names: ['multi'], card: 'group', look: 'group' },
    china: { names: ['multi'], card: 'group', look: 'group' },
  },
  mvp: {
    international: { names: ['mvp'], card: 'group', look: 'group' },
    china: { names: ['mvp'], look: 'group' },
  },
  liveband: { international: { names: ['liveband'], card: 'single', look: 'singers' } },
  film: { international: { names: ['videobutton2'], look: 'singers' } },

  svip: {
    title: 'home2.SVIP moment',
    icon: star,
    tint: 'gold',
    line: 'home2.Look up at the big screen',
    international: { names: ['svip'], card: 'single', look: 'singers' },
    china: { names: ['svip'], look: 'programme' },
  },
  ads: {
    title: 'home2.A short break',
    icon: megaphone,
    tint: 'cool',
    line: 'home2.The show goes on soon',
    ...programme('ads'),
  },
  loop: {
    title: 'home2.Music videos',
    icon: film,
    tint: 'cool',
    line: 'home2.Until the next singer',
    ...programme('loop'),
  },
  beer: {
    title: 'home2.Cheers',
    icon: beer,
    tint: 'gold',
    line: 'home2.A round on the big screen',
    ...programme('beer'),
  },
  birthday: {
    title: 'home2.Happy birthday',
    icon: heart,
    tint: 'warm',
    line: 'home2.Everybody sings along',
    ...programme('birthday'),
  },
  firework: {
    title: 'home2.Fireworks',
    icon: sparkles,
    tint: 'violet',
    line: 'home2.Look up at the big screen',
    ...programme('firework', 'none'),
  },
  luckydraw: {
    title: 'home2.Lucky draw',
    icon: ticket,
    tint: 'green',
    line: 'home2.Scan the code to join',
    international: { names: ['luckydraw'], card: 'single', look: 'programme' },
  },
  taptitan: {
    title: 'home2.Tap battle',
    icon: rocket,
    tint: 'warm',
    line: 'home2.Scan the code to join',
    international: { names: ['taptitan'], look: 'programme' },
  },
  djmode: {
    title: 'home2.The DJ takes over',
    icon: disc,
    tint: 'cool',
    line: 'home2.Time to dance',
    international: { names: ['djmode'], card: 'single' },
    china: { names: ['djmode'], look: 'singers' },
  },
  pkintro: {
    title: 'home2.Singing battle',
    icon: ribbon,
    tint: 'warm',
    line: 'home2.Who will win',
    international: { names: ['pkintro'], card: 'single' },
  },
  concert: {
    title: 'home2.Concert',
    icon: musicalNotes,
    tint: 'violet',
    line: 'home2.Enjoy the show',
    international: { names: ['concert'], card: 'single' },
  },
  wedding: { international: { names: ['wedding'] }, china: { names: ['wedding'] } },
  worldcup: { international: { names: ['worldcup'] }, china: { names: ['worldcup'] } },
} satisfies Record<string, Kind>;

/** What a place in the queue can be for. */
export type SlotKind = keyof typeof kinds;

export const slotKinds: Record<SlotKind, Kind> = kinds;

const all = Object.keys(kinds) as SlotKind[];

/** By the name that an edition's queue has for it; undefined for one that is not known yet. */
export function kindNamed(name: string, edition: EditionName): SlotKind | undefined {
  return all.find((kind) => slotKinds[kind][edition]?.names?.includes(name));
}

/** By the flags of a booked entry; the first that is set wins. */
export function kindFlagged(entry: Pick<SongQueueItem, 'gslot' | 'challenge' | 'vip'>): SlotKind | undefined {
  return all.find((kind) => {
    const { flag } = slotKinds[kind];
    return flag && isOn(entry[flag]);
  });
}

/** How many have sung a song, by what its record calls it; undefined where that tells nothing. */
export function singersOf(name: string): number | undefined {
  const kind = kindNamed(name, 'international');
  return kind && slotKinds[kind].singers;
}

/** The button beside a song that is chosen for it, as a translation key. */
export function actionOf(kind?: SlotKind): string {
  return (kind && slotKinds[kind].action) ?? 'song-list.Sing';
}

/** How addresses name what a song is chosen for; abroad a gift slot is an ordinary place with a mark. */
export function addressOf(kind: SlotKind, edition: EditionName): { type: string; gslot?: true } {
  const type = slotKinds[kind][edition]?.address ?? 'sing';
  return kind === 'gift' && edition === 'international' ? { type, gslot: true } : { type };
}

/** What an address asks for. A word that is not known stands for an ordinary song abroad, and for nothing in China. */
export function kindAsked(type: string, edition: EditionName, gslot = false): SlotKind | undefined {
  if (edition === 'international') {
    return gslot ? 'gift' : (all.find((kind) => slotKinds[kind].international?.address === type) ?? 'song');
  }
  // Pages for entries that are in the queue use the same words in both editions.
  return all.find((kind) => {
    const { international, china } = slotKinds[kind];
    return china?.address && [china.address, international?.address].includes(type);
  });
}

/** The same on the booking page, which sells neither a change of song nor a party song. */
export function kindToBook(type: string, edition: EditionName, gslot: boolean): SlotKind | undefined {
  const kind = kindAsked(type, edition, gslot);
  if (kind && slotKinds[kind][edition]?.way) return kind;
  return edition === 'international' ? 'song' : undefined;
}

export function wayOf<Name extends EditionName>(
  kind: SlotKind,
  edition: Name,
  byPass: boolean,
): NonNullable<NonNullable<Kind[Name]>['way']> {
  const { way, passWay } = slotKinds[kind][edition] ?? {};
  const chosen = (byPass && passWay) || way;
  if (!chosen) throw new Error('Nobody can book this.');
  return chosen;
}

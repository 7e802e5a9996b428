import { isOn } from '../../core/is-on';
import { ChinaPerformer, ChinaSongQueueItem, SlotTransfer, SongQueueItem } from '../../core/records/outlet';
import { inLanguage } from '../../core/texts/by-language';

export interface Performer {
  uid: string;
  name: string;
  picture?: string;
  /** Pictures of the titles that the singer wears. */
  titles: string[];
  /** Pictures of the levels that the singer has reached. */
  badges: string[];
  verified: boolean;
  svipLevel?: number;
}

/** What is drawn while the entry is on stage: its singers, or "none" with the stage's head alone. */
export type StageCard = 'single' | 'duet' | 'group' | 'wedding' | 'none';
/** What is drawn while it waits; "none" keeps the place without showing it. */
export type QueueLook = 'singers' | 'group' | 'open' | 'programme' | 'none';
/** What a place without a singer invites to. */
export type OpenSlot = 'express' | 'challenge' | 'party' | 'gift';

/** One entry of the song queue as both editions see it. */
export interface StageEntry {
  key: string;
  /** As the backend names it; the editions have names of their own. */
  type: string;
  card: StageCard;
  look: QueueLook;
  open?: OpenSlot;
  /** Nobody on an open slot. */
  performers: Performer[];
  /** The song's path; its title and artist where the booking named them. */
  song: string;
  songName?: string;
  singerName?: string;
  /** What a group or a programme entry is called. */
  name?: string;
  express: boolean;
  giftSlot: boolean;
  challenge: boolean;
  singingPass: boolean;
  /** One booking too many of the same singer, as the backend marks it. */
  repeated: boolean;
  transfer?: SlotTransfer;
  location?: string;
}

/** The international entry types: on stage, in the queue, and as an open slot. */
const types: Record<string, [StageCard, QueueLook, OpenSlot?]> = {
  single: ['single', 'singers'],
  svip: ['single', 'singers'],
  liveband: ['single', 'singers'],
  dance: ['single', 'singers'],
  beatbox: ['single', 'singers'],
  rap: ['single', 'singers'],
  videobutton2: ['none', 'singers'],
  duet: ['duet', 'singers'],
  multi: ['group', 'group'],
  mvp: ['group', 'group'],
  replacesong: ['single', 'singers', 'express'],
  gslot: ['none', 'singers', 'gift'],
  djsong: ['single', 'singers', 'party'],
  challenge: ['none', 'none', 'challenge'],
  luckydraw: ['single', 'programme'],
  taptitan: ['none', 'programme'],
  ads: ['single', 'programme'],
  beer: ['single', 'programme'],
  loop: ['single', 'programme'],
  birthday: ['single', 'programme'],
  firework: ['none', 'programme'],
  djmode: ['single', 'none'],
  pkintro: ['single', 'none'],
  concert: ['single', 'none'],
};

export function stageEntry(item: SongQueueItem): StageEntry {
  const { key, type, song = '', transfer, location } = item;
  const [card, look, open] = own(types, type) ?? ['none', 'none'];
  // Whoever sings without an account has a name and no uid.
  const hasSinger = !!item.singeruid || (look === 'singers' && !open);
  const performers = card === 'group' ? groupOf(item) : hasSinger ? singersOf(item) : [];
  const isOpen = !!open && !performers.length;
  return {
    key,
    type,
    card,
    look: isOpen ? 'open' : look,
    open: isOpen ? open : undefined,
    performers,
    song: String(song),
    songName: item.song_name,
    singerName: item.singer_name,
    name: item.name ?? (card === 'group' ? item.singer : undefined),
    express: isOn(item.vip) || type === 'replacesong',
    giftSlot: isOn(item.gslot) || type === 'gslot',
    challenge: isOn(item.challenge) || type === 'challenge',
    singingPass: isOn(item.singing_pass),
    repeated: false,
    transfer,
    location,
  };
}

function singersOf(item: SongQueueItem): Performer[] {
  const first: Performer = {
    uid: item.singeruid ?? '',
    name: item.singer ?? '',
    picture: item.picture,
    titles: titlesOf(item.titlearray, item.titlepicture),
    badges: [
      ...reached(item.badgepicture, item.singer_svip),
      ...reached(item.idolbadgepicture, item.singer_qidol),
    ],
    verified: isOn(item.singerverified1),
    svipLevel: item.singer_svip,
  };
  if (!item.singeruid2 && !item.singer2) return [first];
  const second: Performer = {
    uid: item.singeruid2 ?? '',
    name: item.singer2 ?? '',
    picture: item.picture2,
    titles: titlesOf(item.titlearray2, item.titlepicture2),
    badges: [...reached(item.badgepicture2), ...reached(item.idolbadgepicture2)],
    verified: isOn(item.singerverified2),
  };
  return [first, second];
}

function groupOf({ singers }: SongQueueItem): Performer[] {
  return Object.values(singers ?? {}).map(({ uid, name, singer, picture }) => ({
    uid,
    name: singer ?? name ?? '',
    picture,
    titles: [],
    badges: [],
    verified: false,
  }));
}

/** What others write may be the name of anything that every record has. */
const own = <T>(record: Record<string, T>, key: string) =>
  Object.hasOwn(record, key) ? record[key] : undefined;

const titlesOf = (list?: string[], single?: string) => (list?.length ? list : single ? [single] : []);

/** A level's picture counts unless the level is known to be 0. */
const reached = (picture?: string, level = 1) => (picture && level > 0 ? [picture] : []);

const chinaOpenSlots: Record<string, OpenSlot> = {
  express_pass: 'express',
  challenge: 'challenge',
  djsong: 'party',
  gslot: 'gift',
};
const chinaCards: Record<string, StageCard> = { single: 'single', duet: 'duet', multi: 'group' };
const chinaProgramme = ['ads', 'svip', 'beer', 'firework', 'loop', 'birthday'];

/** Titles are pictures with words: they come in the guest's language. */
export function chinaStageEntry(item: ChinaSongQueueItem, language = 'English'): StageEntry {
  const { key, type, slot = '', song = '', location } = item;
  const performers = (item.singers ?? [])
    .filter(({ uid }) => uid)
    .map((singer) => chinaPerformer(singer, language));
  const group = slot === 'multi' || slot === 'mvp';
  const open = performers.length || group ? undefined : own(chinaOpenSlots, type);
  const programme = chinaProgramme.includes(type);
  return {
    key,
    type,
    card: type === 'wedding' ? 'wedding' : (own(chinaCards, slot) ?? 'none'),
    look: group ? 'group' : open ? 'open' : programme ? 'programme' : performers.length ? 'singers' : 'none',
    open,
    performers,
    song: String(song),
    name: item.name ?? item.singer,
    express: isOn(item.vip) || type === 'express_pass',
    giftSlot: type === 'gslot',
    challenge: type === 'challenge',
    singingPass: type === 'singing_pass',
    repeated: isOn(item.duplicate),
    location,
  };
}

function chinaPerformer(singer: ChinaPerformer, language: string): Performer {
  const title = inLanguage(singer.badge, language);
  return {
    uid: singer.uid,
    name: singer.name,
    picture: singer.picture,
    titles: title ? [title] : [],
    badges: [
      ...reached(singer.svip_badge, singer.svip_level),
      ...reached(singer.user_level_badge, singer.user_level),
    ],
    verified: isOn(singer.verifiedsing),
    svipLevel: singer.svip_level,
  };
}

import { isOn } from '../../core/is-on';
import { ChinaPerformer, ChinaSongQueueItem, SlotTransfer, SongQueueItem } from '../../core/records/outlet';
import { soundRecords, textOf } from '../../core/records/sound-records';
import { inLanguage } from '../../core/texts/by-language';

/** More of them are no evening's, but would hold up every phone of the outlet. */
const [mostSingers, mostTitles] = [30, 10];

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
type StageCard = 'single' | 'duet' | 'group' | 'wedding' | 'none';
/** What is drawn while it waits; "none" keeps the place without showing it. */
type QueueLook = 'singers' | 'group' | 'open' | 'programme' | 'none';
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
  /** Whoever has booked it for a group. */
  leader?: string;
  /** The song's path; its title and artist where the booking named them. */
  song: string;
  songName?: string;
  singerName?: string;
  /** What a group or a programme entry is called. */
  name?: string;
  express: boolean;
  giftSlot: boolean;
  /** Somebody sings there for the gifts they sent: the next gift slot keeps its distance. */
  byGifts: boolean;
  challenge: boolean;
  singingPass: boolean;
  /** One booking too many of the same singer, as the backend marks it. */
  repeated: boolean;
  transfer?: SlotTransfer;
  location?: string;
}

/** The international entry types: on stage, in the queue, and as an open slot. */
const types = new Map<string, [StageCard, QueueLook, OpenSlot?]>(
  Object.entries({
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
  }),
);

const texts = [
  'type',
  'song',
  'song_name',
  'singer_name',
  'name',
  'location',
  'singer',
  'singer2',
  'singeruid',
  'singeruid2',
  'picture',
  'picture2',
  'titlepicture',
  'titlepicture2',
  'badgepicture',
  'badgepicture2',
  'idolbadgepicture',
  'idolbadgepicture2',
] as (keyof SongQueueItem)[];

/** The entry without what its fields cannot hold: guests and their phones have a hand in it. */
function sound(item: SongQueueItem): SongQueueItem {
  const known = texts.filter((field) => item[field] !== undefined);
  return { ...item, ...Object.fromEntries(known.map((field) => [field, textOf(item[field])])) };
}

export function stageEntry(record: SongQueueItem): StageEntry {
  const item = sound(record);
  const { key, type = '', song = '', transfer, location } = item;
  const [card, look, open] = types.get(type) ?? ['none', 'none'];
  // Whoever sings without an account has a name and no uid.
  const hasSinger = !!item.singeruid || (!!item.singer && look === 'singers' && !open);
  const performers = card === 'group' ? groupOf(item) : hasSinger ? singersOf(item) : [];
  const isOpen = !!open && !performers.length;
  return {
    key,
    type,
    card,
    look: isOpen ? 'open' : look === 'singers' && !performers.length ? 'programme' : look,
    open: isOpen ? open : undefined,
    performers,
    leader: card === 'group' ? item.singeruid : undefined,
    song,
    songName: item.song_name,
    singerName: item.singer_name,
    name: item.name ?? (card === 'group' ? item.singer : undefined),
    express: isOn(item.vip) || type === 'replacesong',
    giftSlot: isOn(item.gslot) || type === 'gslot',
    byGifts: (item.gslot as unknown) === true && performers.length > 0,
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
  type Singer = NonNullable<typeof singers>[string];
  return soundRecords<Singer>(singers, 'uid')
    .slice(0, mostSingers)
    .map(({ uid, name, singer, picture, titlepicture }) => ({
      uid: textOf(uid) ?? '',
      name: textOf(singer ?? name) ?? '',
      picture: textOf(picture),
      titles: titlesOf(undefined, textOf(titlepicture)),
      badges: [],
      verified: false,
    }));
}

function titlesOf(list?: string[], single?: string): string[] {
  const titles = Array.isArray(list)
    ? list.slice(0, mostTitles).filter((title) => typeof title === 'string')
    : [];
  return titles.length ? titles : single ? [single] : [];
}

/** A level's picture counts unless the level is known to be 0. */
const reached = (picture?: string, level = 1) => (picture && level > 0 ? [picture] : []);

const chinaOpenSlots = new Map<string, OpenSlot>(
  Object.entries({ express_pass: 'express', challenge: 'challenge', djsong: 'party', gslot: 'gift' }),
);
const chinaCards = new Map<string, StageCard>(
  Object.entries({ single: 'single', duet: 'duet', multi: 'group' }),
);
const chinaProgramme = ['ads', 'svip', 'beer', 'firework', 'loop', 'birthday'];

/** Titles are pictures with words: they come in the guest's language. */
export function chinaStageEntry(item: ChinaSongQueueItem, language = 'English'): StageEntry {
  const { key, type, slot = '' } = item;
  const performers = soundRecords<ChinaPerformer>(item.singers, 'uid')
    .filter(({ uid }) => uid)
    .map((singer) => chinaPerformer(singer, language));
  const group = slot === 'multi' || slot === 'mvp';
  const open = performers.length || group ? undefined : chinaOpenSlots.get(type);
  const programme = chinaProgramme.includes(type);
  return {
    key,
    type,
    card: type === 'wedding' ? 'wedding' : (chinaCards.get(slot) ?? 'none'),
    look: group ? 'group' : open ? 'open' : programme ? 'programme' : performers.length ? 'singers' : 'none',
    open,
    performers,
    song: textOf(item.song) ?? '',
    name: textOf(item.name ?? item.singer),
    express: isOn(item.vip) || type === 'express_pass',
    giftSlot: type === 'gslot',
    byGifts: type === 'gslot' && performers.length > 0,
    challenge: type === 'challenge',
    singingPass: type === 'singing_pass',
    repeated: isOn(item.duplicate),
    location: textOf(item.location),
  };
}

function chinaPerformer(singer: ChinaPerformer, language: string): Performer {
  const title = inLanguage(singer.badge, language);
  return {
    uid: textOf(singer.uid) ?? '',
    name: textOf(singer.name) ?? '',
    picture: textOf(singer.picture),
    titles: title ? [title] : [],
    badges: [
      ...reached(singer.svip_badge, singer.svip_level),
      ...reached(singer.user_level_badge, singer.user_level),
    ],
    verified: isOn(singer.verifiedsing),
    svipLevel: singer.svip_level,
  };
}

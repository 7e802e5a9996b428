import { isOn } from '../../core/is-on';
import { ChinaPerformer, ChinaSongQueueItem, SlotTransfer, SongQueueItem } from '../../core/records/outlet';
import { soundRecords, textOf } from '../../core/records/sound-records';
import { inLanguage } from '../../core/texts/by-language';
import { Emblem } from '../../ui/emblems';
import { QueueLook, SlotKind, StageCard, kindFlagged, kindNamed, slotKinds } from './slot-kinds';

/** More of them are no evening's, but would hold up every phone of the outlet. */
const mostSingers = 30;
const mostTitles = 10;

export interface Performer {
  uid: string;
  name: string;
  picture?: string;
  /** Pictures of the titles that the singer wears. */
  titles: string[];
  /** The levels that the singer has reached. */
  badges: Emblem[];
  verified: boolean;
  svipLevel?: number;
}

/** One entry of the song queue as both editions see it. */
export interface StageEntry {
  key: string;
  /** As the backend names it; the editions have names of their own. */
  type: string;
  /** Undefined for one that this version does not know: it keeps its place, empty. */
  kind?: SlotKind;
  card: StageCard;
  look: QueueLook;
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
  /** Somebody sings there for the gifts they sent: the next gift slot keeps its distance. */
  byGifts: boolean;
  singingPass: boolean;
  /** One booking too many of the same singer, as the backend marks it. */
  repeated: boolean;
  transfer?: SlotTransfer;
  location?: string;
}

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
  const named = kindNamed(type, 'international');
  const { opens, international } = (named && slotKinds[named]) ?? {};
  const { card = 'none', look = 'none' } = international ?? {};
  // Whoever sings without an account has a name and no uid.
  const hasSinger = !!item.singeruid || (!!item.singer && look === 'singers' && !opens);
  const performers = card === 'group' ? groupOf(item) : hasSinger ? singersOf(item) : [];
  const isOpen = opens && !performers.length;
  return {
    key,
    type,
    kind: (look === 'singers' && !opens && kindFlagged(item)) || named,
    card,
    look: isOpen ? 'open' : look === 'singers' && !performers.length ? 'programme' : look,
    performers,
    leader: card === 'group' ? item.singeruid : undefined,
    song,
    songName: item.song_name,
    singerName: item.singer_name,
    name: item.name ?? (card === 'group' ? item.singer : undefined),
    byGifts: (item.gslot as unknown) === true && performers.length > 0,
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
      ...reached('SVIP', item.badgepicture, item.singer_svip),
      ...reached('LV.', item.idolbadgepicture, item.singer_qidol),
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
    badges: [...reached('SVIP', item.badgepicture2), ...reached('LV.', item.idolbadgepicture2)],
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
function reached(name: 'SVIP' | 'LV.', picture?: string, level?: number): Emblem[] {
  if (!picture || (level !== undefined && !(level > 0))) return [];
  return [{ picture, level, label: `${name} ${level ?? ''}`.trim() }];
}

/** Titles are pictures with words: they come in the guest's language. */
export function chinaStageEntry(item: ChinaSongQueueItem, language = 'English'): StageEntry {
  const { key, type, slot = '' } = item;
  const performers = soundRecords<ChinaPerformer>(item.singers, 'uid')
    .filter(({ uid }) => uid)
    .slice(0, mostSingers)
    .map((singer) => chinaPerformer(singer, language));
  const named = kindNamed(type, 'china');
  const arranged = kindNamed(slot, 'china');
  const { opens, china } = (named && slotKinds[named]) ?? {};
  const arrangement = arranged && slotKinds[arranged].china;
  const look = arrangement?.look === 'group' ? 'group' : (china?.look ?? 'none');
  const isOpen = opens && look !== 'group' && !performers.length;
  return {
    key,
    type,
    kind: named === 'song' ? (isOn(item.vip) ? 'express' : (arranged ?? named)) : named,
    card: named === 'wedding' ? 'wedding' : (arrangement?.card ?? 'none'),
    look: isOpen ? 'open' : look === 'singers' && !performers.length ? 'none' : look,
    performers,
    song: textOf(item.song) ?? '',
    name: textOf(item.name ?? item.singer),
    byGifts: named === 'gift' && performers.length > 0,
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
      ...reached('SVIP', singer.svip_badge, singer.svip_level),
      ...reached('LV.', singer.user_level_badge, singer.user_level),
    ],
    verified: isOn(singer.verifiedsing),
    svipLevel: singer.svip_level,
  };
}

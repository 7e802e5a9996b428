/*
 * Turns a queue item of either backend into one StageEntry, so that whoever reads the queue need
 * not know the edition. An item goes through stageEntry or chinaStageEntry, never both. The first
 * derives the slot from the type and gathers singers from flat, numbered fields; the second finds
 * a slot and a list of singers in the item itself. Neither keeps state nor changes the item.
 */
import { ChinaSongQueueItem, SlotTransfer, SongQueueItem } from '../records/outlet';

export interface Performer {
  uid: string;
  name: string;
  picture?: string;
  /** Picture of the title that the singer wears. */
  title?: string;
  badge?: string;
  verified: boolean;
  svipLevel?: number;
  userLevel?: number;
  userLevelBadge?: string;
}

/** One entry of the song queue as both editions see it. */
export interface StageEntry {
  key: string;
  /** As the backend names it; the editions have names of their own. */
  type: string;
  slot: 'single' | 'duet' | 'group' | 'programme';
  /** Nobody on an open slot. */
  performers: Performer[];
  /** The song's path; its title and artist where the booking named them. */
  song: string;
  songName?: string;
  singerName?: string;
  /** What a group or a programme entry is called. */
  name?: string;
  /**
   * True for a vip of exactly 1, or for a type that implies it: 'replacesong' in one edition,
   * 'express_pass' in the other.
   */
  express: boolean;
  giftSlot: boolean;
  challenge: boolean;
  transfer?: SlotTransfer;
  location?: string;
}

const ofSingers = [
  'single',
  'svip',
  'gslot',
  'replacesong',
  'challenge',
  'djsong',
  'dance',
  'beatbox',
  'rap',
];
/**
 * Together with the list above this decides what counts as 'single'. A new type that is in neither
 * list ends up as 'programme'.
 */
const ofOneBand = ['liveband', 'videobutton2', 'djmode', 'pkintro', 'concert'];

export function stageEntry(item: SongQueueItem): StageEntry {
  const { key, type, song = '', transfer, location } = item;
  return {
    key,
    type,
    slot: slotOf(type),
    performers: performersOf(item),
    song,
    songName: item.song_name,
    singerName: item.singer_name,
    name: item.name,
    express: item.vip === 1 || type === 'replacesong',
    giftSlot: item.gslot === true || type === 'gslot',
    challenge: !!item.challenge || type === 'challenge',
    transfer,
    location,
  };
}

function slotOf(type: string): StageEntry['slot'] {
  if (type === 'duet') return 'duet';
  if (type === 'multi' || type === 'mvp') return 'group';
  return ofSingers.includes(type) || ofOneBand.includes(type) ? 'single' : 'programme';
}

/**
 * A group takes its members from the singers map, and none of them is marked verified. Elsewhere
 * the first uid decides: without it the list is empty, even if singeruid2 is set.
 */
function performersOf(item: SongQueueItem): Performer[] {
  if (slotOf(item.type) === 'group') {
    return Object.values(item.singers ?? {}).map(({ uid, name, singer, picture }) => {
      return { uid, name: name ?? singer ?? '', picture, verified: false };
    });
  }
  if (!item.singeruid) return [];
  const first: Performer = {
    uid: item.singeruid,
    name: item.singer ?? '',
    picture: item.picture,
    title: item.titlepicture ?? item.titlearray?.[0],
    badge: item.badgepicture,
    verified: item.singerverified1 === 1,
    svipLevel: item.singer_svip,
  };
  if (!item.singeruid2) return [first];
  const second: Performer = {
    uid: item.singeruid2,
    name: item.singer2 ?? '',
    picture: item.picture2,
    title: item.titlepicture2 ?? item.titlearray2?.[0],
    badge: item.badgepicture2,
    verified: item.singerverified2 === 1,
  };
  return [first, second];
}

export function chinaStageEntry(item: ChinaSongQueueItem): StageEntry {
  const { key, type, slot, song = '', location } = item;
  // A singer without a uid is dropped here, before the slot is chosen below. So with an empty
  // slot, one real singer makes the entry 'single', and only nameless places make it 'programme'.
  const performers = (item.singers ?? []).filter(({ uid }) => uid);
  const group = slot === 'multi' || slot === 'mvp';
  return {
    key,
    type,
    slot: group ? 'group' : slot === 'duet' ? 'duet' : slot || performers.length ? 'single' : 'programme',
    performers: performers.map((singer) => ({
      uid: singer.uid,
      name: singer.name,
      picture: singer.picture,
      title: singer.badge,
      badge: singer.svip_badge,
      verified: singer.verifiedsing === 1,
      svipLevel: singer.svip_level,
      userLevel: singer.user_level,
      userLevelBadge: singer.user_level_badge,
    })),
    song,
    name: item.name ?? item.singer,
    express: item.vip === 1 || type === 'express_pass',
    giftSlot: type === 'gslot',
    challenge: type === 'challenge',
    location,
  };
}

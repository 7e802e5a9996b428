/*
 * Turns a queue slot into two flat records, one for the database and one for the frames to China.
 * Queues builds both anew whenever a slot is added or changed, and writes the first over the old
 * record. The slot itself stays untouched, and both shapes leave out details that it does not
 * have.
 */
import type { Picture } from '../../files/pictures.ts';
import type { Outlet } from '../house/outlets.ts';
import { userLevels } from '../people/levels.ts';
import { type Person, wornBy } from '../people/people.ts';
import type { Slot } from './queues.ts';
import { slotKinds } from './slot-kinds.ts';

/** A slot as the international pages read it. */
export function queueEntry(outlet: Outlet, slot: Slot, picture: Picture) {
  const { key, kind, singers, song, pass, theme } = slot;
  // Spreading undefined, false or 0 adds nothing, so a missing song or a theme of 0 leaves no
  // field behind. The mark of a kind appears once somebody holds the slot.
  const entry = {
    key,
    location: outlet.id,
    type: typeOf(slot),
    ...(song && { song: song.path_display, song_name: song.title, singer_name: song.singer }),
    ...(singers.length && slotKinds[kind].mark),
    ...(pass && { singing_pass: 1 }),
    ...(theme && { themeno: theme }),
  };
  if (kind === 'ads') return { ...entry, singer: outlet.name, picture: outlet.picture };
  if (kind === 'group') {
    // Members are keyed by uid, so the same person twice would make one entry.
    const members = singers.map(({ uid, name, picture }) => [uid, { uid, name, singer: name, picture }]);
    return {
      ...entry,
      name: together(singers),
      singer: together(singers),
      singers: Object.fromEntries(members),
    };
  }
  // Only two singers fit into this shape; a third would be dropped. An open slot has neither and
  // stays at the common fields.
  const [first, second] = singers;
  return {
    ...entry,
    ...(first && {
      singeruid: first.uid,
      singer: first.name,
      picture: first.picture,
      singer_svip: first.svip_level,
      badgepicture: svipBadge(first, picture),
      titlearray: wornBy(first).map((title) => title.picture),
      titlepicture: wornBy(first)[0]?.picture ?? '',
      singerverified1: first.verifiedsing,
    }),
    ...(second && {
      singeruid2: second.uid,
      singer2: second.name,
      picture2: second.picture,
      badgepicture2: svipBadge(second, picture),
      titlearray2: wornBy(second).map((title) => title.picture),
      titlepicture2: wornBy(second)[0]?.picture ?? '',
      singerverified2: second.verifiedsing,
    }),
  };
}

/**
 * The order matters: group and DJ slots keep their type with or without singers, and an svip slot
 * never turns into a single or duet. An express slot with one singer reads as single; an empty one
 * takes the open name of its kind, or the kind itself.
 */
function typeOf({ kind, singers }: Slot): string {
  if (kind === 'group') return 'multi';
  if (kind === 'dj') return 'djsong';
  if (kind !== 'svip' && singers.length) return singers.length > 1 ? 'duet' : 'single';
  return slotKinds[kind].open ?? kind;
}

/** A slot as the China pages read it. */
export function chinaEntry(
  outlet: Outlet,
  { key, kind, singers, song, pass, theme }: Slot,
  picture: Picture,
) {
  const arrangement = kind === 'group' ? 'multi' : singers.length > 1 ? 'duet' : 'single';
  // The location is the outlet's key here, but its id in the other shape. A pass changes the type
  // of a plain song only, so an express slot keeps its own.
  return {
    key,
    location: outlet.key,
    type: pass && kind === 'song' ? 'singing_pass' : (slotKinds[kind].china ?? kind),
    slot: kind === 'ads' ? '' : arrangement,
    ...(song && { song: song.path_display }),
    singer: together(singers),
    ...(singers.length && { singeruid: singers[0].uid, picture: singers[0].picture }),
    ...(kind === 'group' && { additionaldata: { name: together(singers) } }),
    ...(kind === 'express' && { vip: 1 }),
    ...(theme && { themeno: theme }),
    uids: singers.map(({ uid }) => uid),
    singers: singers.map((singer) => ({
      uid: singer.uid,
      name: singer.name,
      picture: singer.picture,
      ...(wornBy(singer).length && { badge: { English: wornBy(singer)[0].picture } }),
      verifiedsing: singer.verifiedsing,
      svip_level: singer.svip_level,
      svip_badge: svipBadge(singer, picture),
      user_level: singer.user_level,
      user_level_badge: picture('badge', userLevels[singer.user_level]?.names[1] ?? ''),
    })),
  };
}

function svipBadge({ svip_level }: Person, picture: Picture): string {
  // Level 0 has no badge, and the empty text keeps the field in place.
  return svip_level ? picture('badge', `SVIP ${svip_level}`) : '';
}

function together(singers: Person[]): string {
  return singers.map(({ name }) => name).join(' & ');
}

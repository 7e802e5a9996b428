import type { Push } from '../realtime/push.ts';
import type { Outlet } from './outlets.ts';
import type { Person } from './people.ts';
import type { Song } from './songs.ts';
import type { World } from './world.ts';

/** One entry of an outlet's queue; the first is on stage. */
export interface Slot {
  /** Digits of equal length, in the order of booking. */
  key: string;
  singer: Person;
  song: Song;
}

/** The song queues of all outlets. Every change reaches the phones: by the database, and in China by frames. */
export class Queues {
  private readonly world: World;
  private readonly push: Push;
  private readonly slots = new Map<Outlet, Slot[]>();
  private lastKey = Date.now();

  constructor(world: World, push: Push) {
    this.world = world;
    this.push = push;
  }

  of(outlet: Outlet): Slot[] {
    return this.slots.get(outlet) ?? [];
  }

  add(outlet: Outlet, singer: Person, song: Song): Slot {
    this.lastKey = Math.max(Date.now(), this.lastKey + 1);
    const slot = { key: String(this.lastKey), singer, song };
    this.slots.set(outlet, [...this.of(outlet), slot]);
    this.world.tree.set(`${place(outlet)}/${slot.key}`, this.entry(outlet, slot));
    this.push.frame(`newsong${outlet.country}${outlet.key}`, 'newsong', this.chinaEntry(outlet, slot));
    return slot;
  }

  remove(outlet: Outlet, key: string): void {
    this.slots.set(
      outlet,
      this.of(outlet).filter((slot) => slot.key !== key),
    );
    this.world.tree.remove(`${place(outlet)}/${key}`);
    this.push.frame(`deletesong${outlet.country}${outlet.key}`, 'deletesong', key);
  }

  /** A slot as the international pages read it. */
  private entry(outlet: Outlet, { key, singer, song }: Slot) {
    return {
      key,
      location: outlet.id,
      type: 'single',
      song: song.path_display,
      song_name: song.title,
      singer_name: song.singer,
      singer: singer.name,
      singeruid: singer.uid,
      picture: singer.picture,
      singer_svip: singer.svip_level,
      badgepicture: this.world.picture('badge', `SVIP ${singer.svip_level}`),
      titlearray: singer.titles.map(({ picture }) => picture),
    };
  }

  /** A slot as the China pages read it. */
  chinaEntry(outlet: Outlet, { key, singer, song }: Slot) {
    const { uid, name, picture, svip_level, user_level } = singer;
    const badge = { English: singer.titles[0]?.picture };
    return {
      key,
      location: outlet.key,
      type: 'singing',
      slot: 'single',
      song: song.path_display,
      singer: name,
      singeruid: uid,
      picture,
      uids: [uid],
      singers: [{ uid, name, picture, badge, svip_level, user_level }],
    };
  }
}

function place({ country, id }: Outlet): string {
  return `countries/${country}/outlets/${id}/SongList`;
}

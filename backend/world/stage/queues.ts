import type { Push } from '../../realtime/push.ts';
import type { Outlet } from '../house/outlets.ts';
import type { Person } from '../people/people.ts';
import { chinaEntry, queueEntry } from './queue-entries.ts';
import type { SlotKind } from './slot-kinds.ts';
import type { Song } from '../songs/songs.ts';
import type { World } from '../world.ts';

/** One entry of an outlet's queue; the first is on stage. */
export interface Slot {
  /** Digits of equal length, in the order of the queue. */
  key: string;
  kind: SlotKind;
  /** Nobody on a slot that waits for one. */
  singers: Person[];
  song?: SongOnStage;
  /** K GEM that come back when the song is cancelled, and to whom. */
  refund?: { payer: Person; gems: number };
  /** Booked with a sing pass. */
  pass?: boolean;
  theme?: number;
}

export interface QueuedSlot {
  outlet: Outlet;
  slot: Slot;
}

export type SongOnStage = Pick<Song, 'path_display' | 'title' | 'singer'>;

const empty = { song: undefined, refund: undefined, pass: undefined, theme: undefined };

/** The song queues of all outlets. Every change reaches the phones: by the database, and in China by frames. */
export class Queues {
  private readonly world: World;
  private readonly push: Push;
  private readonly slots = new Map<Outlet, Slot[]>();
  private readonly watchers: ((outlet: Outlet) => void)[] = [];
  private lastKey = Date.now();

  constructor(world: World, push: Push) {
    this.world = world;
    this.push = push;
  }

  of(outlet: Outlet): Slot[] {
    return this.slots.get(outlet) ?? [];
  }

  find(outlet: Outlet, key: string): Slot | undefined {
    return this.of(outlet).find((slot) => slot.key === key);
  }

  /** A key names one slot among those of all outlets. */
  locate(key: string): QueuedSlot | undefined {
    for (const outlet of this.slots.keys()) {
      const slot = this.find(outlet, key);
      if (slot) return { outlet, slot };
    }
    return undefined;
  }

  add(outlet: Outlet, booking: Omit<Slot, 'key'>): Slot {
    this.lastKey = Math.max(Date.now(), this.lastKey + 1);
    const slot = { ...booking, key: String(this.lastKey) };
    this.slots.set(outlet, [...this.of(outlet), slot]);
    this.show(outlet, slot, 'newsong');
    this.tellLength(outlet);
    return slot;
  }

  /** Calls back whenever a slot has come or gone. */
  onLength(watcher: (outlet: Outlet) => void): void {
    this.watchers.push(watcher);
  }

  /** Whether its singer has offered the slot to somebody who has not answered yet. */
  isOffered(outlet: Outlet, { key }: Slot): boolean {
    return this.world.tree.get(`${queuePath(outlet)}/${key}/transfer`) !== null;
  }

  /** A slot keeps its place, whatever is booked into it. */
  change(outlet: Outlet, slot: Slot, changes: Partial<Omit<Slot, 'key'>>): void {
    const mark = `${queuePath(outlet)}/${slot.key}/transfer`;
    const offered = changes.singers ? null : this.world.tree.get(mark);
    Object.assign(slot, changes);
    this.show(outlet, slot, 'updatesong');
    if (offered) this.world.tree.set(mark, offered);
  }

  swap(outlet: Outlet, one: Slot, other: Slot): void {
    const { key: _one, ...first } = one;
    const { key: _other, ...second } = other;
    this.change(outlet, one, { ...empty, ...second });
    this.change(outlet, other, { ...empty, ...first });
  }

  remove(outlet: Outlet, key: string): void {
    this.slots.set(
      outlet,
      this.of(outlet).filter((slot) => slot.key !== key),
    );
    this.world.tree.remove(`${queuePath(outlet)}/${key}`);
    this.push.frame(`deletesong${outlet.country}${outlet.key}`, 'deletesong', key);
    this.tellLength(outlet);
  }

  private tellLength(outlet: Outlet): void {
    this.watchers.forEach((watcher) => watcher(outlet));
  }

  private show(outlet: Outlet, slot: Slot, action: 'newsong' | 'updatesong'): void {
    const { tree, picture } = this.world;
    tree.set(`${queuePath(outlet)}/${slot.key}`, queueEntry(outlet, slot, picture));
    this.push.frame(`${action}${outlet.country}${outlet.key}`, action, chinaEntry(outlet, slot, picture));
  }
}

export function queuePath({ country, id }: Outlet): string {
  return `countries/${country}/outlets/${id}/SongList`;
}

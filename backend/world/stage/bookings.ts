import type { Outlet } from '../house/outlets.ts';
import type { Person } from '../people/people.ts';
import { priceOf } from './prices.ts';
import type { Queues, Slot, SongOnStage } from './queues.ts';
import { type SlotKind, slotKinds } from './slot-kinds.ts';
import { specialPrices } from '../house/settings.ts';
import { playerRoot } from '../songs/songs.ts';
import type { World } from '../world.ts';

export interface SongOrder {
  outlet: Outlet;
  payer: Person;
  kind: SlotKind;
  singers: Person[];
  song: SongOnStage;
  /** The slot to fill; without one the song goes to the end of the queue. */
  key?: string;
  /** Uses a pass instead of gems. */
  pass?: boolean;
  theme?: number;
  /** The price that the guest has seen. Nobody pays more than that. */
  shown?: number;
}

export type Outcome =
  | { slot: Slot }
  | {
      refused: 'no gems' | 'no pass' | 'no sing pass' | 'no gift slot' | 'slot taken' | 'new price';
      price: number;
    };

/** What somebody may have too few of who does not pay with gems. */
const lacking: Partial<Record<SlotKind, 'no gift slot' | 'no pass'>> = {
  gift: 'no gift slot',
  express: 'no pass',
};

/** The same order again within this time is a repeated request, not a second booking. */
const repeatWithin = 10_000;

/** Takes orders for places in the queues, and the gems and passes that they cost. */
export class Bookings {
  private readonly world: World;
  private readonly queues: Queues;
  private readonly latest = new Map<Person, { text: string; at: number; slot: Slot }>();

  constructor(world: World, queues: Queues) {
    this.world = world;
    this.queues = queues;
  }

  book(order: SongOrder): Outcome {
    const { outlet, payer, kind, singers, song, key, pass, theme } = order;
    const text = [outlet.id, kind, song.path_display, key, ...singers.map(({ uid }) => uid)].join('\n');
    const latest = this.latest.get(payer);
    const stands = latest && this.queues.find(outlet, latest.slot.key);
    if (stands && latest.text === text && Date.now() - latest.at < repeatWithin) return { slot: latest.slot };

    const price = priceOf(kind, payer, outlet, this.world);
    const cost = pass ? 0 : price;
    const slot = key ? this.queues.find(outlet, key) : undefined;
    if (key && (slot?.kind !== kind || slot.singers.length)) return { refused: 'slot taken', price };
    if (cost > (order.shown ?? cost)) return { refused: 'new price', price };
    if (payer.kgem_balance < cost) return { refused: 'no gems', price };
    const spent = this.spend(order, cost);
    if (!spent) return { refused: lacking[kind] ?? 'no sing pass', price };

    this.world.people.change(payer, spent);
    const booking = {
      kind,
      singers,
      song,
      theme,
      pass: pass && kind === 'song',
      refund: slotKinds[kind].burns ? undefined : { payer, gems: cost },
    };
    if (slot) this.queues.change(outlet, slot, booking);
    const booked = slot ?? this.queues.add(outlet, booking);
    this.latest.set(payer, { text, at: Date.now(), slot: booked });
    return { slot: booked };
  }

  /** A singer leaves the queue. Whoever is on stage already gets nothing back. */
  cancel(outlet: Outlet, slot: Slot): void {
    const isOnStage = this.queues.of(outlet)[0] === slot;
    this.queues.remove(outlet, slot.key);
    const { payer, gems } = slot.refund ?? {};
    if (payer && gems && !isOnStage)
      this.world.people.change(payer, { kgem_balance: payer.kgem_balance + gems });
  }

  /** Puts another song into a booked slot. False when the singer cannot pay for the change. */
  changeSong(outlet: Outlet, slot: Slot, singer: Person, path: string): boolean {
    const song = this.songAt(path);
    // The same song again is a repeated request.
    if (slot.song?.path_display === song.path_display) return true;
    if (singer.kgem_balance < specialPrices.change_song) return false;
    this.world.people.change(singer, { kgem_balance: singer.kgem_balance - specialPrices.change_song });
    this.queues.change(outlet, slot, { song });
    return true;
  }

  /** A video has no name but its address. */
  songAt(path: string, title = '', singer = ''): SongOnStage {
    const known = this.world.songs.at(path);
    return {
      path_display: path.replace(playerRoot, ''),
      title: title || (known?.title ?? ''),
      singer: singer || (known?.singer ?? ''),
    };
  }

  /** What the payer has left; nothing when a pass or gift slot is missing. */
  private spend({ payer, kind, pass }: SongOrder, cost: number): Partial<Person> | undefined {
    const wallet = { ...payer.wallet };
    if (kind === 'gift') wallet.gift_slots--;
    if (pass) wallet[kind === 'express' ? 'express_pass' : 'singing_pass']--;
    const isCovered = Math.min(wallet.gift_slots, wallet.express_pass, wallet.singing_pass) >= 0;
    return isCovered ? { kgem_balance: payer.kgem_balance - cost, wallet } : undefined;
  }
}

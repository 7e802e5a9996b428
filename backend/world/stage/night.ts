import type { Push } from '../../realtime/push.ts';
import type { Outlet } from '../house/outlets.ts';
import type { Queues } from './queues.ts';
import type { SlotKind } from './slot-kinds.ts';
import { songsOf } from '../songs/shelves.ts';
import { Stage } from './stage.ts';
import type { World } from '../world.ts';

const tick = 2000;
const fullQueue = 5;

/** What the people of the house book, one after the other, and what they leave open. */
const programme: [kind: SlotKind, singers: number][] = [
  ['song', 1],
  ['song', 2],
  ['express', 0],
  ['song', 1],
  ['challenge', 0],
  ['express', 1],
  ['dj', 0],
  ['group', 4],
  ['song', 1],
  ['challenge', 1],
  ['gift', 1],
  ['ads', 0],
  ['song', 2],
  ['dj', 1],
];

/** A night out: at every outlet people queue up, sing and leave the stage by themselves. */
export class Night {
  /** How many times faster than the clock the night goes by. */
  speed = 1;
  private readonly world: World;
  private readonly queues: Queues;
  private readonly stages: Map<Outlet, Stage>;
  private readonly booked = new Map<Outlet, number>();
  private timer?: NodeJS.Timeout;

  constructor(world: World, queues: Queues, push: Push) {
    this.world = world;
    this.queues = queues;
    this.stages = new Map(world.outlets.map((outlet) => [outlet, new Stage(outlet, world, queues, push)]));
    queues.onLength((outlet) => this.stage(outlet).follow());
    for (const outlet of world.outlets) while (this.waiting(outlet) < 4) this.queueUp(outlet);
  }

  start(): void {
    this.timer ??= setInterval(() => this.pass(), tick);
  }

  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  stage(outlet: Outlet): Stage {
    return this.stages.get(outlet)!;
  }

  private pass(): void {
    for (const [outlet, stage] of this.stages) {
      if (this.waiting(outlet) < fullQueue && this.world.chance.next() < 0.1 * this.speed)
        this.queueUp(outlet);
      stage.pass(tick * this.speed);
    }
  }

  private waiting(outlet: Outlet): number {
    return this.queues.of(outlet).filter(({ singers }) => singers.length).length;
  }

  private queueUp(outlet: Outlet): void {
    const count = this.booked.get(outlet) ?? 0;
    this.booked.set(outlet, count + 1);
    const [kind, places] = programme[count % programme.length];
    // Only singers whom the outlet does not know may take a challenge, so it has to know some.
    if (kind === 'challenge' && !places && !outlet.singer_verify && outlet.country !== 'china') return;
    const queued = this.queues.of(outlet).flatMap(({ singers }) => singers);
    // Whoever signs in later must not find a song in the queue that somebody else has chosen.
    const regulars = this.world.guests.ofHouse(outlet).filter(({ account }) => !account.password);
    const free = regulars.filter((person) => !queued.includes(person));
    const singers = this.world.chance.shuffle(free).slice(0, places);
    if (singers.length < places) return;
    const song = places ? this.world.chance.pick(songsOf(outlet.country, this.world.songs)) : undefined;
    this.queues.add(outlet, { kind, singers, song });
  }
}

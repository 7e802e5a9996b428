import type { Outlet } from './outlets.ts';
import type { Queues } from './queues.ts';
import type { World } from './world.ts';

const tick = 4000;
/** Nobody sings for long here: a newcomer sees the queue move within a minute. */
const turn = { from: 20_000, to: 40_000 };
const fullQueue = 6;

/** A night out: at every outlet people queue up, sing and leave the stage by themselves. */
export class Night {
  private readonly world: World;
  private readonly queues: Queues;
  private readonly ends = new Map<Outlet, number>();
  private timer?: NodeJS.Timeout;

  constructor(world: World, queues: Queues) {
    this.world = world;
    this.queues = queues;
    for (const outlet of world.outlets) for (let count = 0; count < 4; count++) this.queueUp(outlet);
  }

  start(): void {
    this.timer ??= setInterval(() => this.pass(), tick);
  }

  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private pass(): void {
    const now = Date.now();
    for (const outlet of this.world.outlets) {
      const queue = this.queues.of(outlet);
      if (queue.length < fullQueue && this.world.chance.next() < 0.2) this.queueUp(outlet);
      const end = this.ends.get(outlet);
      if (end && now < end) continue;
      if (end && queue.length) this.queues.remove(outlet, queue[0].key);
      this.ends.set(outlet, now + this.world.chance.whole(turn.from, turn.to));
    }
  }

  /** Somebody of the country who is not in the queue yet. */
  private queueUp(outlet: Outlet): void {
    const { chance, people, songs } = this.world;
    const waiting = this.queues.of(outlet).map(({ singer }) => singer.uid);
    const free = [...people].filter(
      ({ uid, country }) => country === outlet.country && !waiting.includes(uid),
    );
    if (free.length) this.queues.add(outlet, chance.pick(free), chance.pick(songs));
  }
}

import type { Push } from '../../realtime/push.ts';
import { battles } from './battles.ts';
import { givenGifts } from '../gifts/gifts.ts';
import type { Outlet } from '../house/outlets.ts';
import { typeOf } from './performances.ts';
import { type Person, wornBy } from '../people/people.ts';
import { Player } from './player.ts';
import type { Queues, Slot } from './queues.ts';
import type { SlotKind } from './slot-kinds.ts';
import { tellResults } from './results.ts';
import type { World } from '../world.ts';

/** Nobody of the house sings for long: whoever books is on stage within three minutes. */
const houseSong = { from: 18_000, to: 32_000 };
const guestSong = 180_000;
/** How long a guest who is called may take to start. */
const patience = 120_000;

const games: SlotKind[] = ['taptitan', 'luckydraw'];

interface Turn {
  key: string;
  /** Until somebody presses START. */
  waited: number;
  singing: boolean;
  length: number;
  marks: Record<string, number>;
}

/** What happens on the stage of one outlet: turn after turn, each with its marks. */
export class Stage {
  private readonly outlet: Outlet;
  private readonly world: World;
  private readonly queues: Queues;
  private readonly push: Push;
  private readonly player: Player;
  private readonly path: string;
  private turn?: Turn;

  constructor(outlet: Outlet, world: World, queues: Queues, push: Push) {
    this.outlet = outlet;
    this.world = world;
    this.queues = queues;
    this.push = push;
    this.path = `countries/${outlet.country}/outlets/${outlet.id}`;
    this.player = new Player(world.tree, `${this.path}/lyricsSettings`);
  }

  /** By singer. */
  get marks(): Record<string, number> {
    return this.turn?.marks ?? {};
  }

  /** The first of the queue is on stage from the moment on when nobody is before. */
  follow(): void {
    const slot = this.queues.of(this.outlet)[0];
    if (slot && slot.key !== this.turn?.key) this.begin(slot);
  }

  pass(milliseconds: number): void {
    const { turn } = this;
    const slot = this.queues.of(this.outlet)[0];
    if (!turn || !slot) return;
    if (slot.kind === 'taptitan') {
      if (!this.world.part(battles).pass(this.outlet, slot.key, milliseconds)) this.next();
      return;
    }
    if (!turn.singing && !this.hasPressedStart()) {
      turn.waited += milliseconds;
      if (turn.waited > patience) this.next();
      return;
    }
    if (!turn.singing) this.sing();
    const isPlaying = this.player.play(milliseconds);
    if (isPlaying) this.giveMarks(slot);
    if (this.player.position >= turn.length) this.finish();
  }

  /** The song on stage runs. */
  sing(): void {
    if (!this.turn) return;
    this.turn.singing = true;
    this.player.start();
  }

  /** The song has been sung to its end. */
  finish(): void {
    const [slot] = this.queues.of(this.outlet);
    if (slot?.song) {
      const { song, singers } = slot;
      this.world.performances.add({
        key: slot.key,
        outlet: this.outlet,
        song,
        singers,
        date: Date.now(),
        type: typeOf(singers, slot.kind),
        points: singers.reduce((sum, { uid }) => sum + (this.marks[uid] ?? 0), 0),
        gifts: this.world.part(givenGifts).supporters(this.outlet, slot),
        recorded: singers.some(({ uid }) => this.push.reaches(uid)),
      });
      this.world.evening.sung(this.outlet, singers, this.marks);
      tellResults(this.world, this.push, this.outlet, slot, this.marks);
    }
    this.next();
  }

  /** The stage is free for the next singer or game; slots that nobody took are skipped. */
  next(): void {
    const [done, ...rest] = this.queues.of(this.outlet);
    if (!done) return;
    this.world.tree.remove(`${this.path}/SongScore/${done.key}`);
    const taken = rest.findIndex(({ kind, singers }) => singers.length || games.includes(kind));
    const skipped = rest.slice(0, Math.max(taken, 0));
    for (const { key } of [...skipped, done]) this.queues.remove(this.outlet, key);
  }

  private begin({ key, kind, singers }: Slot): void {
    // A film runs by itself, whoever is to be seen in it.
    const isGuest = kind !== 'svip' && singers.some(({ uid }) => this.push.reaches(uid));
    const { from, to } = houseSong;
    const length = isGuest ? guestSong : this.world.chance.whole(from, to);
    if (kind === 'taptitan') this.world.part(battles).begin(this.outlet, key);
    this.turn = { key, waited: 0, singing: false, length, marks: {} };
    this.player.load();
    this.world.tree.remove(`${this.path}/start`);
    if (!isGuest || this.outlet.karviobox) this.sing();
    this.showMarks();
  }

  /** What the guests give counts for the singers, too. */
  cheer(singers: Person[], points: number): void {
    const share = Math.round(points / singers.length);
    for (const { uid } of singers) this.marks[uid] = (this.marks[uid] ?? 0) + share;
    this.showMarks(this.queues.of(this.outlet)[0]?.singers);
  }

  private hasPressedStart(): boolean {
    return this.world.tree.get(`${this.path}/start/date`) !== null;
  }

  private giveMarks(slot: Slot): void {
    const { singers } = slot;
    const { chance } = this.world;
    for (const { uid } of singers) this.marks[uid] = (this.marks[uid] ?? 0) + chance.whole(8, 40);
    if (singers.length && chance.whole(1, 5) === 1)
      this.cheer(singers, this.world.part(givenGifts).fromHouse(this.outlet, slot));
    else this.showMarks(singers);
  }

  private showMarks(singers: Person[] = []): void {
    const { tree } = this.world;
    const { country, key } = this.outlet;
    const total = Object.values(this.marks).reduce((sum, marks) => sum + marks, 0);
    tree.set(`${this.path}/currentMark`, { marks: total });
    this.push.frame(`currentmark${country}${key}`, 'updatecurrentmark', this.marks);
    if (!singers.length) return;
    // Whoever has none yet is not in it.
    const scores = singers
      .filter(({ uid }) => this.marks[uid])
      .map((singer) => [
        singer.uid,
        {
          uid: singer.uid,
          singer: singer.name,
          picture: singer.picture,
          titlepicture: wornBy(singer)[0]?.picture ?? '',
          marks: this.marks[singer.uid],
        },
      ]);
    tree.set(`${this.path}/SongScore/${this.turn?.key}/singers`, Object.fromEntries(scores));
  }
}

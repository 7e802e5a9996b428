import type { Outlet } from '../house/outlets.ts';
import type { Person } from '../people/people.ts';
import type { World } from '../world.ts';

/** So long each phase lasts. */
const phases: [name: string, length: number][] = [
  ['JOIN', 25_000],
  ['READY', 5000],
  ['BATTLE', 45_000],
  ['RESULT', 8000],
];

/** What the boss takes. */
const strength = 3000;

/** What joining costs; the guest spends it on attacks. */
export const deposit = 100;

/** The battles on the screens: each leads itself through its phases and counts the hits. */
class Battles {
  private readonly world: World;
  private readonly passed = new Map<string, number>();

  constructor(world: World) {
    this.world = world;
  }

  begin(outlet: Outlet, key: string): void {
    this.passed.set(key, 0);
    this.world.tree.update(pathOf(outlet, key), { status: phases[0][0], challengeCount: 1, defeated: false });
  }

  /** False once the battle is over. */
  pass(outlet: Outlet, key: string, milliseconds: number): boolean {
    const path = pathOf(outlet, key);
    const hits = Object.values((this.world.tree.get(`${path}/battles`) ?? {}) as Record<string, Hit>);
    const damage = hits.reduce((sum, { damageReceived }) => sum + (Number(damageReceived) || 0), 0);
    if (damage >= strength) this.world.tree.set(`${path}/defeated`, true);

    let time = (this.passed.get(key) ?? 0) + milliseconds;
    this.passed.set(key, time);
    const phase = phases.find(([, length]) => (time -= length) < 0);
    if (phase && this.world.tree.get(`${path}/status`) !== phase[0])
      this.world.tree.set(`${path}/status`, phase[0]);
    return !!phase;
  }

  /** Whoever fights already pays no second deposit. False when there are too few gems for the first. */
  join(outlet: Outlet, key: string, guest: Person): boolean {
    const { tree, people, chance } = this.world;
    const place = `${pathOf(outlet, key)}/participant/${guest.uid}`;
    if (tree.get(place)) return true;
    if (guest.kgem_balance < deposit) return false;
    people.change(guest, { kgem_balance: guest.kgem_balance - deposit });
    tree.set(place, { kgemDeposit: deposit, team: chance.pick(['red', 'blue']) });
    return true;
  }
}

interface Hit {
  damageReceived?: number;
}

export const battles = (world: World) => new Battles(world);

function pathOf({ country, id }: Outlet, key: string): string {
  return `countries/${country}/outlets/${id}/currentTaptitan/${key}`;
}

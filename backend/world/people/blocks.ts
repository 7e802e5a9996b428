import type { Person } from './people.ts';
import type { World } from '../world.ts';

/** Of the cast, these have had enough of somebody already. */
const begun = { 'my-01': 'my-20', 'cn-01': 'cn-20' };

/** Who wants to hear nothing more of whom. */
class Blocks {
  private readonly all = new Map<Person, Set<Person>>();

  constructor({ people }: World) {
    for (const [by, whom] of Object.entries(begun)) this.add(people.whoever(by)!, people.whoever(whom)!);
  }

  by(person: Person) {
    const blocked = [...(this.all.get(person) ?? [])];
    return blocked.map(({ uid: blockuid, name, picture }) => ({ blockuid, name, picture }));
  }

  add(by: Person, whom: Person): void {
    this.all.set(by, (this.all.get(by) ?? new Set()).add(whom));
  }

  remove(by: Person, whom: Person): boolean {
    return !!this.all.get(by)?.delete(whom);
  }
}

export const blocks = (world: World) => new Blocks(world);

import type { Outlet } from '../house/outlets.ts';
import type { Person } from './people.ts';
import type { World } from '../world.ts';

/** Who is online, and at which one outlet each of them is. */
class Presence {
  private readonly world: World;
  private readonly hidden = new Set<Person>();

  constructor(world: World) {
    this.world = world;
  }

  hide(person: Person, isHidden: boolean): void {
    if (isHidden) this.hidden.add(person);
    else this.hidden.delete(person);
  }

  /** Phones at the outlet see who comes. */
  tell(person: Person, { id: location }: Outlet): void {
    const { uid, name, picture } = person;
    const record = { name, picture, location, date: Date.now() };
    this.world.tree.set(`onlineuser/${uid}`, this.hidden.has(person) ? null : record);
  }

  isHidden(person: Person): boolean {
    return this.hidden.has(person);
  }

  /** For others, whoever is incognito is not there. */
  isSeen(person: Person, by?: Person): boolean {
    return person === by || !this.hidden.has(person);
  }

  /** Half of the house is where the caller is, the others are at the other outlets of their country. */
  around(caller?: Person): { person: Person; outlet: Outlet }[] {
    const { guests, outlets, people } = this.world;
    const here = caller && guests.outletOf(caller);
    const house = [...people].flatMap((person, index) => {
      if (!guests.isOfHouse(person)) return [];
      const own = outlets.filter(({ country, test }) => country === person.country && !test);
      const outlet = index % 2 && here?.country === person.country ? here : own[(index >> 1) % own.length];
      return outlet ? [{ person, outlet }] : [];
    });
    return [...guests.withPhone(), ...house].filter(({ person }) => this.isSeen(person, caller));
  }
}

export const presence = (world: World) => new Presence(world);

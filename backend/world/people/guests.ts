import type { Push } from '../../realtime/push.ts';
import { isServed } from '../house/countries.ts';
import type { Outlet } from '../house/outlets.ts';
import type { Person } from './people.ts';
import type { World } from '../world.ts';

/** Gems for a guest who makes an account of the phone. */
export const accountGift = 500;

/**
 * Who is at which outlet. Guests with a phone are where they have checked in. The others live here:
 * they fill every outlet of their country, so that nobody sits alone.
 */
export class Guests {
  private readonly world: World;
  private readonly reaches: Push['reaches'];
  private readonly checkedIn = new Map<Person, Outlet>();

  constructor(world: World, reaches: Push['reaches']) {
    this.world = world;
    this.reaches = reaches;
  }

  checkIn(person: Person, outlet: Outlet): void {
    this.checkedIn.set(person, outlet);
  }

  at(outlet: Outlet): Person[] {
    const here = this.withPhone().filter((guest) => guest.outlet === outlet);
    return [...here.map(({ person }) => person), ...this.ofHouse(outlet)];
  }

  withPhone(): { person: Person; outlet: Outlet }[] {
    const online = [...this.checkedIn].filter(([{ uid }]) => this.reaches(uid));
    return online.map(([person, outlet]) => ({ person, outlet }));
  }

  ofHouse({ country }: Outlet): Person[] {
    return [...this.world.people].filter((person) => this.isOfHouse(person) && person.country === country);
  }

  isOfHouse({ uid, ofHouse }: Person): boolean {
    return ofHouse && !this.reaches(uid);
  }

  /** Where somebody is, as seen by a guest of an outlet. */
  outletOf(person: Person): Outlet | undefined {
    return (
      this.checkedIn.get(person) ??
      this.world.outlets.find(
        ({ country }) => isServed(country, person.edition) && country === person.country,
      )
    );
  }

  /** International phones write the same record themselves. */
  sit({ uid, name, picture }: Person, { id }: Outlet, tableName: string): void {
    const record = { tableName, userid: uid, name, picture, date: Date.now(), location: id };
    this.world.tree.set(`tableAssign/${uid}`, record);
  }

  /** The table that a guest has chosen today, or that one of the house always sits at. */
  table(person: Person, outlet: Outlet): string {
    const chosen = this.world.tree.get(`tableAssign/${person.uid}`) as {
      location?: string;
      tableName?: string;
    } | null;
    if (chosen?.location === outlet.id) return chosen.tableName ?? '';
    const tables = tablesOf(outlet);
    return person.ofHouse ? tables[Number(person.uid.slice(3)) % tables.length] : '';
  }
}

export function tablesOf({ country }: Outlet): string[] {
  const nameOf = (table: number) => (country === 'china' ? `${table} 号桌` : `Table ${table}`);
  return Array.from({ length: 12 }, (_, index) => nameOf(index + 1));
}

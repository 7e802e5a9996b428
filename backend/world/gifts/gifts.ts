import type { Night } from '../stage/night.ts';
import type { Gift } from './gifts-catalogue.ts';
import type { Outlet } from '../house/outlets.ts';
import { guilds } from '../guilds/guilds.ts';
import type { Person } from '../people/people.ts';
import type { Slot } from '../stage/queues.ts';
import { countrySettings } from '../house/settings.ts';
import { support } from '../people/support.ts';
import type { World } from '../world.ts';

/** The marks at which the outlet's screen bursts into a bigger show; every `frequency` after the last. */
export const milestones = { scores: [100, 500, 2000], frequency: 2000 };

/** Part of a world. */
export const givenGifts = (world: World) => new Gifts(world);

/** What each guest has given during a song, and since the services began. */
class Gifts {
  private readonly world: World;
  private readonly bySong = new Map<string, Map<Person, number>>();
  private readonly counts = new Map<string, number>();

  constructor(world: World) {
    this.world = world;
  }

  sentBy({ uid }: Person): number {
    return this.counts.get(`from ${uid}`) ?? 0;
  }

  receivedBy({ uid }: Person): number {
    return this.counts.get(`to ${uid}`) ?? 0;
  }

  /** Whoever gives most comes first. */
  supporters(outlet: Outlet, { key }: Slot): { person: Person; total: number }[] {
    return [...this.during(outlet, key)]
      .map(([person, total]) => ({ person, total }))
      .toSorted((a, b) => b.total - a.total);
  }

  /** Takes the gems, unless `gems` says otherwise. False when there are too few. */
  charge(giver: Person, gems: number, from = 'gifthistory'): boolean {
    const { wallet, kgem_balance } = giver;
    if (kgem_balance < gems) return false;
    const { limit } = countrySettings(giver.country, '').gslot;
    const sum = wallet.gift_points + gems;
    const slots = Math.floor(sum / limit);
    this.world.people.change(
      giver,
      {
        kgem_balance: kgem_balance - gems,
        wallet: { ...wallet, gift_points: sum % limit, gift_slots: wallet.gift_slots + slots },
      },
      from,
    );
    return true;
  }

  /** A gift reaches some of the singers on stage, or all. */
  give(
    giver: Person,
    { gems, points }: Gift,
    outlet: Outlet,
    { key, singers }: Slot,
    uids: string[],
    night: Night,
  ) {
    const during = this.during(outlet, key);
    during.set(giver, (during.get(giver) ?? 0) + gems);
    this.world.evening.given(outlet, giver, gems);
    const receivers = singers.filter(({ uid }) => uids.includes(uid));
    night.stage(outlet).cheer(receivers.length ? receivers : singers, points);
    this.count(`from ${giver.uid}`);
    this.world.part(guilds).credit(giver, 'given', points);
    for (const singer of receivers) {
      this.count(`to ${singer.uid}`);
      this.world.part(guilds).credit(singer, 'received', points);
      this.world.part(support).add(giver, singer, gems / receivers.length);
    }
    this.world.tree.push(`countries/${outlet.country}/outlets/${outlet.id}/displayReward`, {
      firebasekey: key,
      uid: giver.uid,
      uidname: giver.name,
      uidpicture: giver.picture,
      kpoint: points,
    });
  }

  /** Somebody of the house likes what they hear, and gives as much as is told. */
  fromHouse(outlet: Outlet, { key, singers }: Slot): number {
    const { chance, guests } = this.world;
    const listeners = guests.ofHouse(outlet).filter((person) => !singers.includes(person));
    if (!listeners.length) return 0;
    const giver = chance.pick(listeners);
    const gems = chance.whole(1, 40) * 10;
    const during = this.during(outlet, key);
    during.set(giver, (during.get(giver) ?? 0) + gems);
    return gems;
  }

  private during(outlet: Outlet, key: string): Map<Person, number> {
    const during = this.bySong.get(key) ?? new Map<Person, number>();
    this.bySong.set(key, during);
    return during;
  }

  private count(name: string): void {
    this.counts.set(name, (this.counts.get(name) ?? 0) + 1);
  }
}

/*
 * Builds rankings from the performances of one outlet in the last thirty days, and a separate one
 * for shop campaigns. Points and gifts are summed per person in a map, then sorted and cut to
 * twenty rows. The international routes send those rows as they are, while the China route renames
 * sum for each of its two lists.
 */
import { type Services, china } from '../../http/paths.ts';
import type { Outlet } from '../../world/house/outlets.ts';
import { type Person, faceOf } from '../../world/people/people.ts';
import type { World } from '../../world/world.ts';

const month = 30 * 24 * 3600_000;

interface Row {
  uid: string;
  name: string;
  picture: string;
  sum: number;
  song?: string;
}

/** Who has sung best and given most at an outlet within a month, and in the campaigns of the top-up shop. */
export default function ({ app }: Services) {
  app.post('/api/newTopSinger', ({ body, world }) => ({
    success: 1,
    data: singers(world, world.outlet(body.location)),
  }));
  app.post('/api/newTopContributor', ({ body, world }) => ({
    success: 1,
    data: givers(world, world.outlet(body.location)),
  }));
  app.post('/user/getLeaderboard', china, ({ body, world }) => {
    const outlet = world.outlet(body.location);
    return {
      success: 1,
      singers: singers(world, outlet).map(({ sum, ...row }) => ({ ...row, total_receive: sum })),
      contributors: givers(world, outlet).map(({ sum, ...row }) => ({ ...row, total_contribute: sum })),
    };
  });

  /** The second campaign of the shop has just begun. */
  app.post<{ campaign: number | string }>('/user/eventLeaderboard', ({ body, world, edition }) => {
    const guests = [...world.people].filter((person) => person.ofHouse && person.edition === edition);
    // The lifetime top-up decides the order, but the totals sent are made up from the place:
    // 12345.6 for the first, 6172.8 for the second, 4115.2 for the third.
    const ranked = guests.toSorted((a, b) => b.svip_total_kgem - a.svip_total_kgem).slice(0, 10);
    const data = ranked.map(({ uid, name, picture }, place) => ({
      uid,
      name,
      picture,
      total: 12_345.6 / (place + 1),
    }));
    // Number lets the campaign arrive as 8 or "8".
    return { success: 1, data: Number(body.campaign) === 8 ? [] : data };
  });
}

function singers(world: World, outlet: Outlet | undefined): Row[] {
  const best = new Map<Person, Row>();
  for (const { singers: all, points, song } of recent(world, outlet)) {
    for (const singer of all) {
      // The song is set when the singer's row is first made and stays through later additions.
      // Every singer of a performance gets its full points: a duet worth 80 adds 80 to both.
      const row = best.get(singer) ?? { ...faceOf(singer), sum: 0, song: song.path_display };
      best.set(singer, { ...row, sum: row.sum + points });
    }
  }
  return inOrder(best);
}

function givers(world: World, outlet: Outlet | undefined): Row[] {
  const sums = new Map<Person, Row>();
  for (const { person, total } of recent(world, outlet).flatMap(({ gifts }) => gifts)) {
    const row = sums.get(person) ?? { ...faceOf(person), sum: 0 };
    sums.set(person, { ...row, sum: row.sum + total });
  }
  return inOrder(sums);
}

/**
 * An unknown outlet gives an empty list, so the boards come out empty instead of failing.
 */
const recent = ({ performances }: World, outlet: Outlet | undefined) =>
  outlet ? performances.at(outlet).filter(({ date }) => date > Date.now() - month) : [];

const inOrder = (rows: Map<Person, Row>) => [...rows.values()].sort((a, b) => b.sum - a.sum).slice(0, 20);

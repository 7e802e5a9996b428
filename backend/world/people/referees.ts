/*
 * Keeps a flat list of referral missions and pays the host when one is claimed. The constructor
 * fills it for two hosts, with three missions for each of their friends, titled in the language of
 * the host's edition. Reading groups a host's missions by friend, while a claim finds its mission
 * by number and adds gems to the host's balance. Missions are changed in place, so a claim shows
 * at the next reading.
 */
import type { Person } from './people.ts';
import { wordsOf } from '../words.ts';
import type { World } from '../world.ts';

export interface RefereeMission {
  /** One count for all referees: a claim names nothing else. */
  no: number;
  host: Person;
  referee: Person;
  type: string;
  title: string;
  amount: number;
  amounthit: number;
  claimed: boolean;
}

const rewardGems = 30;

/** Friends who joined with somebody's code, and what that brings once they have sung. */
class Referees {
  private readonly missions: RefereeMission[] = [];
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
    for (const [host, ...friends] of [
      ['my-01', 'my-09', 'my-10'],
      ['cn-01', 'cn-05', 'cn-06'],
    ].map((uids) => uids.map((uid) => world.people.whoever(uid)!))) {
      const words = wordsOf(host.edition);
      // The place decides the singing mission: the first friend has 4 of 3 songs and can be
      // claimed at once, the second has 1 of 3.
      friends.forEach((referee, place) => {
        this.add(
          { host, referee, type: 'none', title: words('Join with your code', '用你的邀请码加入') },
          1,
          1,
          true,
        );
        this.add(
          { host, referee, type: 'sing', title: words('Sing three songs', '唱三首歌') },
          3,
          place ? 1 : 4,
        );
        this.add(
          { host, referee, type: 'topup', title: words('Top up for the first time', '首次充值') },
          1,
          0,
        );
      });
    }
  }

  of(host: Person): Map<Person, RefereeMission[]> {
    const friends = new Map<Person, RefereeMission[]>();
    for (const mission of this.missions.filter((one) => one.host === host))
      friends.set(mission.referee, [...(friends.get(mission.referee) ?? []), mission]);
    return friends;
  }

  /** Nothing for what is not reached, or has been claimed. */
  claim(host: Person, no: number) {
    const mission = this.missions.find((one) => one.no === no && one.host === host);
    // An unknown number and another host's mission end here too. The count may exceed the goal, so
    // 4 of 3 passes.
    if (!mission || mission.claimed || mission.amounthit < mission.amount) return [];
    mission.claimed = true;
    this.world.people.change(host, { kgem_balance: host.kgem_balance + rewardGems });
    const title = { English: `${rewardGems} K GEM` };
    return [{ thumbnail: this.world.picture('chest', 'Friend open'), title }];
  }

  private add(
    sketch: Pick<RefereeMission, 'host' | 'referee' | 'type' | 'title'>,
    amount: number,
    amounthit: number,
    claimed = false,
  ): void {
    // Numbers follow the length of the list, from 100 on. They stay unique because missions are
    // never taken out.
    this.missions.push({ no: 100 + this.missions.length, ...sketch, amount, amounthit, claimed });
  }
}

export const referees = (world: World) => new Referees(world);

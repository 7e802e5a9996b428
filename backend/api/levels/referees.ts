/*
 * Lists the friends whom a user has brought, with their missions, and lets the user claim a
 * reward. The referees part holds the state and yields pairs of a friend and that friend's
 * missions. Each route is registered under an /api and a /user path with one handler, so both
 * answer alike.
 */
import type { Services } from '../../http/paths.ts';
import { shortId } from '../../world/people/people.ts';
import { type RefereeMission, referees } from '../../world/people/referees.ts';

/** What guests get for the friends whom they have brought. */
export default function ({ app, share }: Services) {
  for (const path of ['/api/getreferred', '/user/getReferred']) {
    app.post(path, ({ user, world }) => ({
      success: 1,
      data: [...world.part(referees).of(user)].map(([{ uid, name, picture }, missions]) => ({
        uid,
        name,
        picture,
        taskstatus: missions.map((mission) => {
          const status = statusOf(mission);
          return { status, refereestatus: status };
        }),
      })),
    }));
  }

  for (const path of ['/api/getUsersReferralMission2', '/user/getUsersReferralMission2']) {
    app.post(path, ({ body, user, world }) => {
      // The search runs only through the caller's own referees, so somebody else's uid gives an
      // empty list.
      const missions = [...world.part(referees).of(user)].find(([{ uid }]) => uid === body.uid)?.[1] ?? [];
      return {
        success: 1,
        data: missions.map((mission) => {
          const { no, type, title, amount, amounthit, referee } = mission;
          const refereestatus = statusOf(mission);
          return {
            no,
            type,
            title,
            amount,
            amounthit,
            refereestatus,
            uid: referee.uid,
            referee: referee.uid,
          };
        }),
      };
    });
  }

  for (const path of ['/api/RefereeRedeemReferralReward', '/user/RefereeRedeemReferralReward']) {
    // The caller is passed along with the mission number, and whatever claim returns goes out as
    // data.
    app.post<{ no: number }>(path, ({ body, user, world }) => ({
      success: 1,
      data: world.part(referees).claim(user, body.no),
    }));
  }

  share('user', (user) => ({ shortenuid: shortId(user) }));
}

/**
 * Only claiming changes the status: a mission that is reached but not claimed still reads
 * "pending".
 */
const statusOf = ({ claimed }: RefereeMission) => (claimed ? 'Claimed' : 'pending');

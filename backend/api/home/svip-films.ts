/*
 * Offers SVIPs their films and lets them play one on an outlet's screen. Playing puts the guest
 * into the played set, and both the play route and the records route read that set to tell whether
 * another film is allowed. The records route also reads checkedIn, which the check-in route fills.
 */
import type { Services } from '../../http/paths.ts';
import type { Person } from '../../world/people/people.ts';
import { checkedIn } from '../../world/stage/screen.ts';

/** From this level on, SVIPs have films of their own. */
const firstLevel = 3;

/**
 * Serves as the key to the shared set as well as its maker, so each route must pass this same
 * function to world.part.
 */
const played = () => new Set<Person>();

/** The films that SVIPs have played on the outlet's screen, one a day. */
export default function ({ app }: Services) {
  for (const path of ['/getUserPersonalVideo', '/user/getUserPersonalVideo'])
    app.post(path, ({ user, world, words }) => {
      const titles = [
        words('A rain of gold', '金色的雨'),
        words('Lanterns over the water', '水上的灯笼'),
        words('The whole room stands up', '全场起立'),
      ];
      const films = titles.map((title, index) => ({
        title,
        video: `${world.assetHost}/live/stage.mp4#${index + 1}`,
        type: 'svip',
      }));
      // Below level 3 the request still succeeds, but with an empty list.
      return { success: 1, data: user.svip_level >= firstLevel ? films : [] };
    });

  for (const path of ['/playPersonalVideo', '/user/playPersonalVideo'])
    app.post(path, ({ body, user, world }) => {
      const mayPlay = user.svip_level >= firstLevel && !world.part(played).has(user);
      // Checked before the guest is marked, so a request without a film or with an unknown outlet
      // doesn't use up the turn.
      if (!mayPlay || !body.video || !world.outlet(body.location)) return { success: 0 };
      world.part(played).add(user);
      return { success: 1 };
    });

  for (const path of ['/getSvipVideoRecords', '/user/getSvipVideoRecords'])
    app.post(path, ({ user, world }) => ({
      success: 1,
      canPlay: user.svip_level >= firstLevel && !world.part(played).has(user) ? 1 : 0,
      canCheckIn: user.svip_level > 0 && !world.part(checkedIn).has(user) ? 1 : 0,
    }));
}

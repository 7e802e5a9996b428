/*
 * Ranks the people of the caller's edition by their top-up total, for one country or for "all",
 * and sends at most a hundred. Both routes share the ranking and differ in the body field that
 * names the period.
 */
import { type Call, type Services, china, international } from '../../http/paths.ts';
import { svipTable } from '../../world/people/levels.ts';
import { titleOf } from '../../world/people/people.ts';

/** Who has topped up the most. */
export default function ({ app }: Services) {
  const ranking = ({ body, edition, world }: Call, period: string) => {
    const badges = svipTable(world.picture);
    // A month is shown as a tenth of the lifetime total, so 5000 becomes 500. The order is the
    // same for both periods.
    const share = period === 'month' ? 0.1 : 1;
    const data = [...world.people]
      .filter((person) => person.edition === edition && ['all', person.country].includes(body.country))
      .sort((a, b) => b.svip_total_kgem - a.svip_total_kgem)
      .slice(0, 100)
      .map((person) => {
        const { uid, name, picture, country, svip_level, svip_total_kgem } = person;
        const title = titleOf(person);
        return {
          ...(edition === 'china' ? { userid: uid, badge: title } : { uid, titleobj: title }),
          name,
          picture,
          country,
          svip_badge: badges.find(({ level }) => level && level === svip_level)?.svip_badge,
          total_kgem: Math.round(svip_total_kgem * share),
        };
      });
    return { success: 1, data };
  };
  app.post('/getSvipLeaderBoard', international, (call) => ranking(call, call.body.date));
  app.post('/user/getSVIPLeaderboard', china, (call) => ranking(call, call.body.month_type));
}

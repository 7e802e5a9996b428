/*
 * Provides the tutorial films, the terms and the advertisements. The film files are read while the
 * routes are set up, and the settings shared with the app point to those routes. Terms and the
 * SVIP advertisement are written into the database tree when it is filled.
 */
import { readFileSync } from 'node:fs';
import type { Picture } from '../../files/pictures.ts';
import { Reply } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';
import type { Edition } from '../../world/house/countries.ts';
import { duetNight } from '../../world/house/ads.ts';
import { membershipTerms, termsOfUse } from '../../world/house/house-texts.ts';

/** Short films of the app, by the texts below which it shows them. */
const lessons = { song: 'Book a song', cheer: 'Cheer for the singer', outlet: 'Choose your outlet' };
const editions: Edition[] = ['international', 'china'];

/** The banners of China's profile. */
function newsOf(picture: Picture) {
  // The second banner is a copy of the first with its own id, picture and path; other fields of
  // the duet banner carry over.
  const duets = duetNight('china', picture);
  return [
    duets,
    { ...duets, id: 'guilds', url_hor: picture('banner', '找个公会一起唱'), path: 'guild-list' },
  ];
}

/** What the operators tell their guests: tutorial, terms and advertisements. */
export default function ({ files, share, fill }: Services) {
  // Two editions with three lessons make six paths, such as "china/song".
  for (const path of editions.flatMap((edition) =>
    Object.keys(lessons).map((name) => `${edition}/${name}`),
  )) {
    // Read once at the start and kept in memory, so a missing film stops the setup and not a
    // guest's request.
    const film = readFileSync(new URL(`../../files/lessons/${path}.mp4`, import.meta.url));
    files.get(`/lessons/${path}.mp4`, () => new Reply(200, film, { 'Content-Type': 'video/mp4' }));
  }

  const tutorial = (edition: Edition, assetHost: string) =>
    Object.entries(lessons).map(([name, title]) => ({
      title,
      url: `${assetHost}/lessons/${edition}/${name}.mp4`,
    }));
  share('appSettings', (edition, { world }) => ({ tutorial: tutorial(edition, world.assetHost) }));
  // Any country but china gets the international films. The banners are added for china alone, as
  // spreading false adds no field.
  share('countrySettings', ({ key }, { world }) => ({
    tutorial: tutorial(key === 'china' ? 'china' : 'international', world.assetHost),
    ...(key === 'china' && { in_app_notification: newsOf(world.picture) }),
  }));

  fill(({ world }) => {
    // Each country gets the same terms under its own key.
    for (const { key } of world.countries) world.tree.set(`terms/${key}`, termsOfUse);
    world.tree.set('viptnc', { content: membershipTerms });
    world.tree.set('countries/singapore/ads_svip/thursdays', duetNight('international', world.picture));
  });
}

import { readFileSync } from 'node:fs';
import { Reply } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';
import { duetNight } from '../../world/house/ads.ts';
import { membershipTerms, termsOfUse } from '../../world/house/house-texts.ts';

const film = readFileSync(new URL('../../files/stage.mp4', import.meta.url));

/** The texts below which the app speaks of them. */
const lessons = ['Choose your outlet', 'Book a song', 'Cheer for the singer'];

/** What the operators tell their guests: tutorial, terms and advertisements. */
export default function ({ files, share, fill }: Services) {
  files.get('/films/:name.mp4', () => new Reply(200, film, { 'Content-Type': 'video/mp4' }));

  const tutorial = (assetHost: string) =>
    lessons.map((title, index) => ({ title, url: `${assetHost}/films/${index + 1}.mp4` }));
  share('appSettings', (_edition, { world }) => ({ tutorial: tutorial(world.assetHost) }));
  share('countrySettings', ({ key }, { world }) => ({
    tutorial: tutorial(world.assetHost),
    in_app_notification: key === 'china' ? [duetNight('china', world.picture)] : [],
  }));

  fill(({ world }) => {
    for (const { key } of world.countries) world.tree.set(`terms/${key}`, termsOfUse);
    world.tree.set('viptnc', { content: membershipTerms });
    world.tree.set('countries/singapore/ads_svip/thursdays', duetNight('international', world.picture));
  });
}

/*
 * Hands the app its settings at launch and the tables for each country it enters. Both settings
 * replies begin with fixed values and are then overlaid with what is shared under appSettings or
 * countrySettings, so a shared field wins over a fixed one of the same name. The edition decides
 * which countries, outlets and libraries go along.
 */
import type { Services } from '../http/paths.ts';
import { type Badge, badgeTable, chinaSvipTable, userLevelTable } from '../world/levels.ts';
import { headquarters } from '../world/outlets.ts';
import { earnedAt } from './levels.ts';
import { type Person, wornBy } from '../world/people.ts';
import { appSettings, countrySettings, friendshipTiers } from '../world/settings.ts';

/** What the app asks for at every launch, and for every country that it enters. */
export default function ({ app, sockets, fill }: Services) {
  fill(({ world }) => {
    for (const { uid, identity } of world.people) if (identity) world.tree.set(`test_user/${uid}`, true);
  });

  sockets.get('/api/getIP', ({ world }) => ({ country: world.ipCountry }));

  app.post('/setting/versionChecker', { open: true }, () => ({ success: 1, checker: 1 }));

  app.post('/user/checkVersioning', { open: true }, () => ({ success: 1 }));

  // In the China edition the headquarters come last, after the outlets.
  app.post('/user/getGeneralSettings', { open: true }, (call) => ({
    success: 1,
    setting: { ...appSettings, ...call.shared.of('appSettings', call.edition, call) },
    countries: call.world.countriesOf(call.edition),
    franchises:
      call.edition === 'china'
        ? [...call.world.outletsOf('china'), headquarters(call.world.outlets)]
        : call.world.outletsOf(call.edition),
  }));

  app.post('/user/getCountrySettings', (call) => {
    const { body, edition, world, words } = call;
    // The search covers all countries, whatever the edition of the call.
    const country = world.countries.find(({ key }) => key === body.country);
    if (!country) return { success: 0, message: 'There is no such country.' };
    const { picture } = world;
    const reply = {
      success: 1,
      countrySetting: {
        ...countrySettings(country.key, country.country_code),
        ...call.shared.of('countrySettings', country, call),
      },
      friendshipTiers: friendshipTiers(picture, words),
    };
    // International calls end here. The China reply adds three libraries, and its badges depend on
    // the user, since each is marked as owned or not.
    if (edition === 'international') return reply;
    return {
      ...reply,
      svipLibrary: chinaSvipTable(picture),
      userlevelLibrary: userLevelTable(picture, words),
      badgeLibrary: badgeTable(picture, words).map((badge) => ownBadge(badge, call.user)),
    };
  });

  // The welcome bonus from /api/lastCheckpoint is filed under this country, so the order of the
  // two calls decides where it lands.
  app.post('/api/lastCountry', ({ body, user }) => {
    user.country = body.country;
    return { success: 1 };
  });
}

/** A title as the China backend lists it, with what it is to the user. */
function ownBadge(badge: Badge, user: Person) {
  const place = user.titles.findIndex(({ type }) => type === badge.type);
  const owned = place < 0 ? 0 : 1;
  return {
    ...badge,
    owned,
    owned_id: owned ? badge.id : undefined,
    // One title at a time is worn in the China edition.
    using_title: wornBy(user)[0]?.type === badge.type ? 1 : 0,
    date: owned ? earnedAt(place) : undefined,
    badge: { English: badge.picture },
  };
}

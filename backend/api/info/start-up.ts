/*
 * Answers the requests for settings, outlets and level tables, and puts a mark in the tree for
 * people who have an identity. The settings replies start from base values and then spread in what
 * other modules registered through share, under the names appSettings and countrySettings. China
 * gets longer replies than the international edition: outlets with the people present, and the
 * SVIP, level and badge tables.
 */
import type { Services } from '../../http/paths.ts';
import { badgeTable, chinaSvipTable, chinaUserLevelTable } from '../../world/people/levels.ts';
import { headquarters } from '../../world/house/outlets.ts';
import { partyOutlets } from '../../world/house/party-rooms.ts';
import { presence } from '../../world/people/presence.ts';
import { appSettings, countrySettings, friendshipTiers } from '../../world/house/settings.ts';
import { ownBadge } from '../../world/people/titles.ts';
import type { World } from '../../world/world.ts';

/** What the app asks for at every launch, and for every country that it enters. */
export default function ({ app, sockets, fill }: Services) {
  fill(({ world }) => {
    for (const { uid, identity } of world.people) if (identity) world.tree.set(`test_user/${uid}`, true);
  });

  sockets.get('/api/getIP', ({ world }) => ({ country: world.ipCountry }));

  app.post('/setting/versionChecker', { open: true }, () => ({ success: 1, checker: 1 }));

  app.post('/user/checkVersioning', { open: true }, () => ({ success: 1 }));

  // The shared parts are spread last, so a module that shares a key already in appSettings
  // overrides it.
  app.post('/user/getGeneralSettings', { open: true }, (call) => ({
    success: 1,
    setting: { ...appSettings, ...call.shared.of('appSettings', call.edition, call) },
    countries: call.world.countriesOf(call.edition),
    franchises: call.edition === 'china' ? chinaOutlets(call.world) : call.world.outletsOf(call.edition),
  }));

  app.post('/user/getCountrySettings', (call) => {
    const { body, edition, world, words } = call;
    // The country must be found before the reply is built, since its key and code feed the
    // settings and the whole entry goes to the sharing modules.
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
    // The tables below belong to China's reply alone, and ownBadge fits each badge to the calling
    // user.
    if (edition === 'international') return reply;
    return {
      ...reply,
      svipLibrary: chinaSvipTable(picture),
      userlevelLibrary: chinaUserLevelTable(picture),
      badgeLibrary: badgeTable(picture, words).map((badge) => ownBadge(badge, call.user)),
    };
  });

  app.post('/api/lastCountry', ({ body, user }) => {
    user.country = body.country;
    return { success: 1 };
  });
}

/** China's outlets bring along who is there. */
function chinaOutlets(world: World) {
  // Presence is read once, so that all outlets are counted from the same moment.
  const online = world.part(presence).around();
  return [...world.outletsOf('china'), ...partyOutlets(world), headquarters(world.outlets)].map((outlet) => {
    // Outlets are matched by object identity, so a copied outlet would appear empty. With five
    // people there, three faces are sent and total_online is 5.
    const there = online.filter((one) => one.outlet === outlet).map(({ person }) => person);
    const online_users = there.slice(0, 3).map(({ name, picture }) => ({ name, picture }));
    return { ...outlet, online_users, total_online: there.length };
  });
}

/*
 * Serves what surrounds the stage on the home page: today's singers and supporters, gift slots,
 * missions and the outlets' audio. Much of it exists twice, because the editions ask for the same
 * data under different paths, or under different field names. The rankings come from world.evening
 * and pass through place, which cuts each person down to what the app shows. The audio routes
 * answer with addresses that lead back to the stream route at the end.
 */
import { melody } from '../../files/melody.ts';
import { Reply } from '../../http/answer.ts';
import { type Services, china, international } from '../../http/paths.ts';
import type { Place } from '../../world/stage/evening.ts';

/** What the home page shows around the stage. */
export default function ({ app, files, share }: Services) {
  app.post('/api/newTopSingerNow', international, ({ body, world }) => {
    const outlet = world.outlet(body.location);
    // An unknown location gives success 0 without data.
    return outlet ? { success: 1, data: world.evening.singers(outlet).map(place) } : { success: 0 };
  });

  app.post('/api/newTopContributorNow', international, ({ body, world }) => {
    const outlet = world.outlet(body.location);
    return outlet ? { success: 1, data: world.evening.supporters(outlet).map(place) } : { success: 0 };
  });

  app.post('/user/getLeaderboardToday', china, ({ body, world }) => {
    const outlet = world.outlet(body.location);
    if (!outlet) return { success: 0 };
    const contributors = world.evening.supporters(outlet).map(place);
    const singers = world.evening.singers(outlet).map(place);
    return {
      success: 1,
      contributors: contributors.map(({ sum, ...person }) => ({ ...person, total_contribute: sum })),
      singers: singers.map(({ sum, ...person }) => ({ ...person, total_receive: sum })),
    };
  });

  const giftSlots = { '/user/getGSlotQty': international, '/user/getUserGSlot': china };
  // One handler serves both editions; only the path differs.
  for (const [path, edition] of Object.entries(giftSlots)) {
    app.post(path, edition, ({ user: { wallet } }) => ({
      success: 1,
      data: { qty: wallet.gift_slots, accumulative: wallet.gift_points, expiry: wallet.gift_expiry },
    }));
  }

  // No edition is passed here, unlike in the routes above; the two paths share one handler.
  for (const path of ['/api/getusersreferralmission', '/user/getUsersReferralMission']) {
    app.post(path, ({ user, world }) => ({ success: 1, data: world.missions.of(user) }));
  }
  for (const path of ['/api/userredeemreward', '/user/ReferralRedeemReferralReward']) {
    app.post<{ no: number }>(path, ({ body, user, world }) => ({
      success: 1,
      data: world.missions.claim(user, body.no),
    }));
  }
  app.post('/api/insertmission', () => ({ success: 1 }));

  // Only these three fields of the outlet are passed on. The podcast is also the last part of the
  // stream's address.
  share('outletSettings', ({ broadcast, broadcast_type, podcast }) => ({
    broadcast,
    broadcast_type,
    podcast,
  }));

  /** Every outlet that can be heard is on air. */
  for (const path of ['/api/getAudioStream', '/user/getAudioStream']) {
    app.post(path, ({ world, edition }) => {
      const onAir = world.outletsOf(edition).filter(({ broadcast }) => broadcast);
      // Each address ends in the outlet's podcast, which the route below takes as its parameter.
      const source = onAir.map(({ podcast }) => ({ listenurl: `${world.assetHost}/streams/${podcast}` }));
      return { success: 1, data: { icestats: { source } } };
    });
  }
  // The sound is made by melody on each request and sent whole as a WAV file.
  files.get(
    '/streams/:podcast',
    ({ params }) => new Reply(200, melody(params.podcast, 600), { 'Content-Type': 'audio/wav' }),
  );
}

/**
 * Picks three fields by name, so the rest of the person, such as balances, stays on the server.
 */
function place({ person: { uid, name, picture }, sum }: Place) {
  return { uid, name, picture, sum };
}

/*
 * Offers gem packages through routes and through the world's tree. Routes of the China edition
 * build their replies from chinaPackages on each request, while fill writes a package list for
 * each international country, a flash deal for Vietnam and an advertisement for Singapore.
 */
import type { Services } from '../http/paths.ts';
import { chinaPackages, dealPackages, packagesOf } from '../world/packages.ts';

/**
 * In milliseconds, to be added to Date.now().
 */
const day = 24 * 3600_000;

/** What gems cost. */
export default function ({ app, fill }: Services) {
  // Counted from the request, so each call gets an end two days and one hour ahead.
  app.post('/user/topupflashdeal', { edition: 'international' }, ({ body, world }) => ({
    success: 1,
    data: [
      {
        no: 7,
        title: 'Weekend warm-up',
        countdown: 1,
        date_end: Date.now() + 2 * day + 3600_000,
        flashdeal_list: dealPackages(body.country, world.picture),
        tnc: '<p>While the countdown runs.</p>',
      },
    ],
  }));

  app.post('/user/getTopUpPackages', { edition: 'china' }, ({ world }) => {
    const { regular, promoted } = chinaPackages(world.picture);
    // A package belongs to a group if its category_Chinese equals the title exactly. Renaming a
    // title on one side alone empties the group, and a package of another category shows up in
    // neither.
    const ofCategory = (title: string) => ({
      type: 'normal',
      title,
      settings: {},
      lists: regular.filter(({ category_Chinese }) => category_Chinese === title),
    });
    const settings = {
      countdown: 1,
      date_end: Date.now() + 3 * day,
      leaderboard: 1,
      tnc: 1,
      tncdetails: '<p>活动期间充值，每满 100 K GEM 计一票，票数最高的十位歌手进入决赛。</p>',
      picture: world.picture('banner', '夏夜歌会'),
    };
    const decoration = { title_color: '#ffc94d', button_color: '#3a1430' };
    return {
      success: 1,
      data: [
        { type: 'promotion', title: '夏夜歌会', campaignid: 9, settings, decoration, lists: promoted },
        ...['今晚够用', '每周都唱'].map(ofCategory),
      ],
    };
  });

  // The decoration is taken out to lift its currency to the top level, then put back. All other
  // fields pass through, so a new one reaches the reply by itself.
  app.post('/user/getNormalTopUpPackages', { edition: 'china' }, ({ world }) => ({
    success: 1,
    data: chinaPackages(world.picture).regular.map(({ decoration, ...goods }) => ({
      ...goods,
      currency: decoration.currency,
      decoration,
    })),
  }));

  fill(({ world }) => {
    for (const { key } of world.countriesOf('international')) {
      // As lists are kept in the database: without empty ones, by the places.
      world.tree.set(`countries/${key}/topUpPackage`, packagesOf(key, world.picture));
    }
    // Set once per filling, so this end stays put between requests.
    world.tree.set('countries/vietnam/topUpPackageFlash', {
      title: 'Happy hour for your voice',
      popup: true,
      countdown: true,
      date_end: Date.now() + 5 * 3600_000,
      flashdeal_list: dealPackages('vietnam', world.picture),
    });
    world.tree.set('countries/singapore/ads_svip/encore', {
      id: 'encore',
      status: true,
      showup_page: '/package2',
      url: world.picture('room', 'Encore week'),
    });
  });
}

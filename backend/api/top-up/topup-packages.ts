/*
 * Offers gem packages for sale, along with the deals and campaigns around them. The China edition
 * asks routes that build their lists from chinaPackages on each request. For the international
 * countries the lists are written into the world's tree by fill, with one route for flash deals
 * besides. The terms of the contest go out through the shared country settings.
 */
import { type Services, china, international } from '../../http/paths.ts';
import { aDay } from '../../world/days.ts';
import { countrySettings } from '../../world/house/settings.ts';
import { chinaPackages, dealPackages, packagesOf } from '../../world/money/packages.ts';

/**
 * HTML by language name, handed out as campaign_tnc.
 */
const contest = {
  English: `<h2>Karvio Star</h2><p>Ten singers, one stage, one winner. Whoever has applied chooses a package before
    the time is over; its songs count for the first round.</p><ul><li>One song each night counts.</li>
    <li>The room votes.</li><li>The final is on the last Saturday of the month.</li></ul>`,
  Chinese: `<h2>Karvio 之星</h2><p>十位歌手，一个舞台，一位冠军。报名后请在倒计时结束前选择套餐，套餐中的歌曲计入首轮成绩。</p>
    <ul><li>每晚一首歌计分。</li><li>由全场观众投票。</li><li>决赛在当月最后一个周六。</li></ul>`,
};

/** What gems cost. */
export default function ({ app, fill, share }: Services) {
  share('countrySettings', () => ({ campaign_tnc: contest }));
  /** Jasper Mok and 许安然 have applied for the contest. */
  share('user', ({ uid }) =>
    ['hk-03', 'cn-03'].includes(uid) ? { applicant: 1, applicantexpiry: Date.now() + 5 * 3600_000 } : {},
  );

  // The end is counted from the moment of the request, two days and one hour ahead, so the
  // countdown starts afresh with each call.
  app.post('/user/topupflashdeal', international, ({ body, world }) => ({
    success: 1,
    data: [
      {
        no: 7,
        title: 'Weekend warm-up',
        countdown: 1,
        date_end: Date.now() + 2 * aDay + 3600_000,
        flashdeal_list: dealPackages(body.country, world.picture),
        tnc: '<p>While the countdown runs, every K GEM counts. The first ten sing at the final.</p>',
        picture: world.picture('outlet', 'Weekend warm-up'),
      },
    ],
  }));

  app.post('/user/getTopUpPackages', china, ({ world }) => {
    const { regular, promoted } = chinaPackages(world.picture);
    // Has the promotion's basic shape with empty settings, so a plain group carries no countdown
    // or terms.
    const group = (title: string, lists: typeof regular) => ({ type: 'normal', title, settings: {}, lists });
    const settings = {
      countdown: 1,
      date_end: Date.now() + 3 * aDay,
      leaderboard: 1,
      tnc: 1,
      tncdetails: '<p>活动期间充值，每满 100 K GEM 计一票，票数最高的十位歌手进入决赛。</p>',
      picture: world.picture('outlet', '夏夜歌会'),
    };
    const decoration = { title_color: '#ffc94d' };
    // The regular packages are split by position: the first three under one title, the rest under
    // the other. Changing their order in chinaPackages moves packages between the titles, and with
    // three or fewer the second group is empty.
    return {
      success: 1,
      data: [
        { type: 'promotion', title: '夏夜歌会', campaignid: 9, settings, decoration, lists: promoted },
        group('今晚够用', regular.slice(0, 3)),
        group('每周都唱', regular.slice(3)),
      ],
    };
  });

  // Fields are picked by name, so a new field of a package doesn't reach this reply until it is
  // added here. The currency comes from the country's settings, not from the package.
  app.post('/user/getNormalTopUpPackages', china, ({ world }) => ({
    success: 1,
    data: chinaPackages(world.picture).regular.map(({ id, amount, kgem, decoration, available_gateway }) => ({
      id,
      amount,
      currency: countrySettings('china', '').displayCurrency,
      kgem,
      decoration,
      available_gateway,
    })),
  }));

  fill(({ world }) => {
    for (const { key } of world.countriesOf('international')) {
      // As lists are kept in the database: without empty ones, by the places.
      world.tree.set(`countries/${key}/topUpPackage`, packagesOf(key, world.picture));
    }
    // This end is fixed when the tree is filled, five hours ahead, and doesn't move with later
    // requests as that of the route above does.
    world.tree.set('countries/vietnam/topUpPackageFlash', {
      title: 'Happy hour for your voice',
      popup: true,
      countdown: true,
      date_end: Date.now() + 5 * 3600_000,
      flashdeal_list: dealPackages('vietnam', world.picture),
    });
    // Names the contest whose terms stand at the top.
    world.tree.update('countries/hongkong/floatButton', {
      package_name: 'Karvio Star',
      path: 'campaign-detail',
    });
    // The last part of the path and the id are the same word and have to be changed together.
    world.tree.set('countries/singapore/ads_svip/encore', {
      id: 'encore',
      status: true,
      showup_page: '/package2',
      url: world.picture('poster', 'Encore week'),
    });
  });
}

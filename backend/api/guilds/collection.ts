/*
 * Lets guilds buy themes and gifts made for them, follow the making of each, and show the awards
 * they have won. A purchase charges the buyer and adds an item to the collection, which the
 * voucher routes then read for the user's own guild. Awards are worked out on each request and
 * belong to the first guild alone. Numbers are compared as text, so 2 and "2" find the same thing.
 */
import { type Services, china } from '../../http/paths.ts';
import { aDay } from '../../world/days.ts';
import { type Guild, guilds, may } from '../../world/guilds/guilds.ts';
import { givenGifts } from '../../world/gifts/gifts.ts';
import type { World } from '../../world/world.ts';

const offers = [
  { no: 1, type: 'theme', title: '公会专属舞台主题', price: 3000, motif: 'Velvet Curtain' },
  { no: 2, type: 'gift', title: '公会专属礼物', price: 8000, motif: 'Paper Moon' },
];

/**
 * statusnum is an index into this list, so the order is part of the data.
 */
const steps = ['Pending', 'Contact', 'Processing', 'Completed'];

interface Item {
  no: number;
  guild: Guild;
  type: string;
  title: string;
  /** Its place among the steps. */
  statusnum: number;
  submitted: number;
}

/** What guilds have had made for them. */
class Collection {
  private readonly all: Item[] = [];

  /**
   * The first guild starts with three items: the first theme and the gift are completed, and the
   * second theme is still processing.
   */
  constructor(world: World) {
    const [home] = world.part(guilds).all;
    this.add(home, 'theme', '月光森林', 3, 90);
    this.add(home, 'theme', '午夜海岸', 2, 12);
    this.add(home, 'gift', '月亮灯笼', 3, 60);
  }

  /**
   * Age is in days before now. A purchase leaves out both last arguments and so starts as Pending,
   * submitted at this moment.
   */
  add(guild: Guild, type: string, title: string, statusnum = 0, age = 0): void {
    const submitted = Date.now() - age * aDay;
    // Numbers run across all guilds and stay unique because items are never removed.
    this.all.push({ no: this.all.length + 1, guild, type, title, statusnum, submitted });
  }

  of(guild: Guild | undefined): Item[] {
    // For a user without a guild nothing matches, and the list is empty.
    return this.all.filter((item) => item.guild === guild);
  }
}

const collection = (world: World) => new Collection(world);

/** Themes and gifts that guilds buy, and the awards that they win. */
export default function ({ app }: Services) {
  app.post('/user/getGuildMarketPlaceDetail', china, ({ body, world }) => {
    const offer = offers.find(({ type }) => type === body.type);
    if (!offer) return { success: 0, message: '没有这个商品。' };
    // The motif only serves to make the picture, so it is kept out of the reply.
    const { motif, ...rest } = offer;
    return { success: 1, data: { ...rest, photo: world.picture('scene', motif) } };
  });

  app.post('/user/guildPurchaseMarketplace', china, ({ body, user, world }) => {
    const offer = offers.find(({ no }) => String(no) === String(body.no));
    // An unknown offer, a user without a guild and a role without the right all get the same
    // message. This stands before the charge, so none of them pays.
    if (!offer || !user.guild || !may(user, 'purchaseCollection'))
      return { success: 0, message: '你的公会职位没有这个权限。' };
    if (!world.part(givenGifts).charge(user, offer.price, 'guild'))
      return { success: 0, message: 'K GEM 不足。' };
    world.part(collection).add(user.guild, offer.type, offer.title);
    return { success: 1 };
  });

  app.post('/user/getGuildPurchasedVoucherList', china, ({ user, world }) => ({
    success: 1,
    data: world
      .part(collection)
      .of(user.guild)
      .map((item) => listed(item, world)),
  }));

  app.post('/user/getGuildPurchasedVoucherDetail', china, ({ body, user, world }) => ({
    success: 1,
    data: world
      .part(collection)
      .of(user.guild)
      .filter(({ no }) => String(no) === String(body.no))
      .map((item) => detailed(item, world)),
  }));

  app.post('/user/getGuildAchievement', china, ({ user, world }) => ({
    success: 1,
    data: awardsOf(user.guild, world).map(({ class_name, name: guildname, ...award }) => {
      // The short list swaps class_name for a frame picture and leaves out the longer texts, which
      // the route by number returns.
      const { no, title, photo, photo_badge, time } = award;
      const photo_frame = world.picture('frame', class_name);
      return { no, title, photo, photo_frame, photo_badge, guildname, time };
    }),
  }));

  app.post('/user/getGuildAchievementByNo', china, ({ body, user, world }) => {
    const award = awardsOf(user.guild, world).find(({ no }) => String(no) === String(body.no));
    return award ? { success: 1, data: award } : { success: 0, message: '没有找到这个奖项。' };
  });
}

/**
 * Gifts share one picture. Themes alternate by number: item 1 gets Lantern River, item 2 Ferry at
 * Night.
 */
function pictureOf({ no, type }: Item, { picture }: World): string {
  if (type === 'gift') return picture('gift', 'lantern');
  return picture('scene', no % 2 ? 'Lantern River' : 'Ferry at Night');
}

function listed(item: Item, world: World) {
  const { no, type, statusnum } = item;
  return {
    no,
    type,
    status: steps[statusnum],
    thumbnail: pictureOf(item, world),
    url: type === 'theme' ? `${world.assetHost}/live/stage.mp4` : undefined,
  };
}

function detailed(item: Item, world: World) {
  const { title, statusnum, submitted } = item;
  // A date shows only once its step is reached. The item at step 2, submitted 12 days ago, has a
  // pending date 10 days ago and a process date 7 days ago; a new purchase has neither.
  const after = (step: number, days: number) => (statusnum >= step ? submitted + days * aDay : undefined);
  return {
    title,
    statusnum,
    thumbnail: pictureOf(item, world),
    submitted_date: submitted,
    pending_date: after(1, 2),
    process_date: after(2, 5),
  };
}

/** The first guild of the house has won something before. */
function awardsOf(guild: Guild | undefined, world: World) {
  // Compared by identity with the first guild in the list, so the order of the guilds decides who
  // has awards.
  if (!guild || guild !== world.part(guilds).all[0]) return [];
  const event = '第一届公会歌唱大赛';
  const won: [title: string, style: string, days: number][] = [
    ['MVP', 'mvp', 40],
    ['冠军', 'first', 130],
    ['亚军', 'second', 220],
    ['优秀奖', 'consolation', 310],
  ];
  return won.map(([title, style, days], index) => ({
    no: index + 1,
    title,
    name: guild.name,
    class_name: style,
    class_banner: `${style}_banner`,
    photo: world.picture('crest', guild.name),
    photo_badge: index < 2 ? world.picture('badge', title) : '',
    icon: world.picture('crest', event),
    icon_title: event,
    time: Date.now() - days * aDay,
    description: `<p>十个公会，三个晚上，一首接一首。</p><p><strong>${title}</strong>的票数来自现场所有观众。</p>`,
  }));
}

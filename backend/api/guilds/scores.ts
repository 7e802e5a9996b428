/*
 * Turns the rises of members and guilds into rewards and messages, and answers the app's questions
 * about levels, scores and chests. A rise reported by the guilds part grants a pending reward to
 * the member and pushes a message to the phones concerned. The chest stays pending until the
 * member redeems it, and only then does its bonus reach the K POINT balance. The detail page adds
 * up the redeemed rewards from the same store.
 */
import { type Services, china } from '../../http/paths.ts';
import { aDay } from '../../world/days.ts';
import {
  type Rise,
  guildLevels,
  guilds,
  scoreOf,
  membershipOf,
  tierOf,
  tiers,
} from '../../world/guilds/guilds.ts';
import { type Person, wornBy } from '../../world/people/people.ts';
import type { World } from '../../world/world.ts';

interface Reward {
  no: number;
  person: Person;
  status: 'Pending' | 'Redeemed';
  /** In K POINT. */
  bonus: number;
  actiondate: number;
}

/** What members get for their levels: a chest that waits until they open it. */
class Rewards {
  private readonly all: Reward[] = [];

  /**
   * Gives cn-01 a past: twelve redeemed rewards, from 100 points 360 days ago down to 45 points 30
   * days ago, and then one pending chest of 100 from yesterday. The oldest comes first because
   * of() takes the order of granting as the order in time.
   */
  constructor({ people }: World) {
    const regular = people.whoever('cn-01')!;
    for (let month = 12; month > 0; month--) this.grant(regular, 40 + month * 5, month * 30, 'Redeemed');
    this.grant(regular, 100, 1);
  }

  /**
   * Only records the reward and leaves the balance alone, even for one granted as Redeemed. The
   * age is in days.
   */
  grant(person: Person, bonus: number, age = 0, status: Reward['status'] = 'Pending'): void {
    const actiondate = Date.now() - age * aDay;
    // Numbering by length stays unique only because rewards are never taken out of the list.
    this.all.push({ no: this.all.length + 1, person, status, bonus, actiondate });
  }

  /**
   * The latest granted comes first. toReversed works on a copy, so the stored order stays.
   */
  of(person: Person): Reward[] {
    return this.all.filter((reward) => reward.person === person).toReversed();
  }
}

const rewards = (world: World) => new Rewards(world);

const badgeOf = (tier: number, { picture }: World) => picture('badge', `Lv ${tier}`);

export default function ({ app, fill }: Services) {
  fill(({ push, world }) => {
    // One rise can carry a member's new tier, a new guild level, or both, so the two are handled
    // one after the other.
    world.part(guilds).onRise(({ person, guild, tier, level }: Rise) => {
      // Compared with undefined so that a tier of 0 would count as well.
      if (tier !== undefined) {
        const { bonus } = tiers[tier];
        world.part(rewards).grant(person, bonus);
        const behind = guild.members.filter(
          (other) => scoreOf(other) < scoreOf(membershipOf(person)!),
        ).length;
        // The share of the other members with a lower score: 3 behind in a guild of 5 is 3 / 4, so
        // 75. The minimum of 1 avoids dividing by zero when the member is alone, which gives 0.
        const percentage = Math.round((behind / Math.max(guild.members.length - 1, 1)) * 100);
        const data = { badge: badgeOf(tier, world), new_level: tier, bonus: bonus * 100, percentage };
        push.frame(person.uid, 'inappnotification', { type: 'newguiduserlevel', data });
      }
      if (level === undefined) return;
      const data = {
        guild_details: { name: guild.name, photo: guild.photo },
        new_level: level,
        benefit_display: benefitsOf(level, world),
      };
      // A guild's new level concerns everyone in it, so each member gets the message, while the
      // tier message above goes only to the person who rose.
      for (const { uid } of guild.members.map((member) => member.person))
        push.frame(uid, 'inappnotification', { type: 'newguidlevel', data });
    });
  });

  app.post('/user/getGuildLevelLibrary', china, ({ world }) => ({
    success: 1,
    data: guildLevels.map((exp, index) => ({
      level: index + 1,
      exp,
      benefit_display: benefitsOf(index + 1, world),
    })),
  }));

  app.post('/user/guildLevelLibrary', china, ({ world }) => ({
    success: 1,
    data: tiers.map((entry) => ({ ...entry, badge: badgeOf(entry.tier, world) })),
  }));

  app.post('/user/guildUserDetail', china, ({ body, user, world }) => {
    // A missing or unknown userid shows the caller's own details.
    const person = world.people.get(body.userid, 'china') ?? user;
    const member = membershipOf(person);
    if (!member) return { success: 0, message: '这位歌友不在公会里。' };
    const tier = tierOf(member);
    const score = scoreOf(member);
    // Undefined on the last tier. The next level and its bonus are then undefined too, and the
    // points needed for it are given as 0.
    const next = tiers[tier + 1];
    // Chests not yet opened don't count as earned. The samples of cn-01 alone add up to 870.
    const earned = world
      .part(rewards)
      .of(person)
      .filter(({ status }) => status === 'Redeemed');
    return {
      success: 1,
      data: {
        name: person.name,
        picture: person.picture,
        title_picture: wornBy(person)[0]?.picture,
        svip: person.svip_level,
        qidol: person.user_level,
        receivedpoint: member.received,
        giftpoint: member.given,
        score_badge: badgeOf(tier, world),
        score_level_current: tier,
        score_level_current_extra: tiers[tier].bonus,
        score_level_total_earned: earned.reduce((sum, { bonus }) => sum + bonus, 0),
        score_level_next: next?.tier,
        score_level_next_extra: next?.bonus,
        score_level_current_kp: score,
        score_level_next_kp: next?.point_from ?? 0,
      },
    };
  });

  app.post('/user/getGuildUserUnredeemReward', china, ({ user, world }) => ({
    success: 1,
    data: world
      .part(rewards)
      .of(user)
      .map(({ person: _, ...reward }) => ({
        ...reward,
        chest: world.picture('chest', 'guild'),
        chest_open: world.picture('chest', 'guild open'),
        badge_frame: world.picture('plate', 'gold'),
      })),
  }));

  app.post('/user/redeemGuildBonus', china, ({ body, user, world }) => {
    // Searching among the caller's own rewards keeps one member from opening another's chest.
    const reward = world
      .part(rewards)
      .of(user)
      .find(({ no }) => String(no) === String(body.no));
    // An unknown number has no status, so it gets this answer too.
    if (reward?.status !== 'Pending') return { success: 0, message: '这个宝箱已经打开过了。' };
    // Marked as redeemed before the points are added, so a second request for the same chest is
    // turned away above. With a balance of 500 and a bonus of 100, the answer gives 600.
    reward.status = 'Redeemed';
    const kpoint_balance = user.kpoint_balance + reward.bonus;
    world.people.change(user, { kpoint_balance });
    const { name, picture } = user;
    return { success: 1, data: { name, picture, current_kp: kpoint_balance, bonus: reward.bonus } };
  });
}

/** What each level of a guild brings its members, from the second on. */
const benefits: [title: string, subtitle: string, motif: string][] = [
  ['专属聊天室', '', 'heart'],
  ['每月奖金', '+5%', 'star'],
  ['专属主题', '可购买', 'lantern'],
  ['更多名额', '+10 人', 'crown'],
  ['专属礼物', '可购买', 'rose'],
  ['每月奖金', '+10%', 'star'],
  ['专属舞台灯光', '', 'rocket'],
  ['公会冠名之夜', '每季一次', 'crown'],
];

/**
 * Shows the benefit of this level and of the next. Level 5 takes entries 3 and 4, counted from 0;
 * level 1 has only the first entry to show, as the start can't go below 0.
 */
const benefitsOf = (level: number, { picture }: World) =>
  benefits
    .slice(Math.max(level - 2, 0), level)
    .map(([title, subtitle, motif]) => ({ title, subtitle, photo: picture('gift', motif) }));

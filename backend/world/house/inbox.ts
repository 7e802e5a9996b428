/*
 * Puts a guest's notices together anew on each call: some fixed ones, one for an SVIP level, the
 * guild invitations and the new fans. Only what was seen and what was claimed is remembered, in
 * memory, for as long as the object lives. The other methods all go through `of`, so a notice has
 * to keep its number and date from one call to the next.
 */
import { aDay } from '../days.ts';
import { follows } from '../people/follows.ts';
import { guilds } from '../guilds/guilds.ts';
import type { Person } from '../people/people.ts';
import { vouchers } from '../market/vouchers.ts';
import { wordsOf } from '../words.ts';
import type { World } from '../world.ts';

const hour = 3600_000;

/** What the house has told its guests. */
class Inbox {
  private readonly world: World;
  /**
   * The fixed notices are dated back from this one moment, so their dates stand still between
   * calls; counted from the current time they would turn unseen again and again.
   */
  private readonly begun = Date.now();
  private readonly seen = new Map<Person, number>();
  private readonly claimed = new Set<string>();

  constructor(world: World) {
    this.world = world;
  }

  of(person: Person) {
    const { picture } = this.world;
    const words = wordsOf(person.edition);
    // The order gives the numbers. The voucher stands first and so is 1 for everybody, while an
    // SVIP level or an invitation moves the notices after it.
    const told = [
      {
        type: 'voucher',
        age: 0.4 * hour,
        title: words('A drink is on us', '请你喝一杯'),
        description: words('Thank you for singing with us this month.', '谢谢你这个月来唱歌。'),
      },
      {
        type: 'event',
        age: 5 * hour,
        title: words('Lantern night', '灯笼之夜'),
        description: words('Sing by lantern light on Friday.', '周五，在灯笼下唱歌。'),
        url: 'tutorial',
      },
      ...(person.svip_level
        ? [{ type: 'level up', age: 30 * hour, description: String(person.svip_level) }]
        : []),
      ...this.world
        .part(guilds)
        .invitationsOf(person)
        .map(({ no, from, role, guild, date }) => ({
          type: 'guild invitation',
          no,
          age: this.begun - date,
          username: from.name,
          guildid: guild.no,
          guildname: guild.name,
          guildphoto: guild.photo,
          guildrole: role,
        })),
      {
        type: 'system',
        age: 4 * aDay,
        title: words('A short break on Monday', '周一短暂维护'),
        description: words('Payments rest from 5 to 6 in the morning.', '早上五点到六点暂停付款。'),
      },
      {
        type: 'news',
        age: 12 * aDay,
        title: words('New songs are in', '新歌上架'),
        description: words('Two hundred more, in five languages.', '五种语言，新增两百首。'),
      },
    ];
    // The notice is spread last, so an invitation keeps the number it brought along and the others
    // take their place in the list: without level and invitations the news is 4. An invitation's
    // age was taken from `begun`, so subtracting it here gives back its own date.
    return [
      ...told.map(({ age, ...notice }, index) => ({
        no: index + 1,
        picture: picture('song', notice.type),
        date: this.begun - age,
        ...notice,
      })),
      ...this.world
        .part(follows)
        .fansOf(person)
        .map(({ fan, date }, index) => ({
          no: 100 + index,
          type: 'follow',
          date,
          picture: fan.picture,
          username: fan.name,
          userid2: fan.uid,
        })),
    ];
  }

  unseen(person: Person): number {
    // Who has never looked starts one day before `begun`: the drink (0.4 hours) and the lantern
    // night (5 hours) count as unseen, the level notice (30 hours) does not.
    const since = this.seen.get(person) ?? this.begun - aDay;
    return this.of(person).filter(({ date }) => date > since).length;
  }

  see(person: Person): void {
    this.seen.set(person, Date.now());
  }

  vouchersOf(person: Person, no: unknown) {
    const notice = this.of(person).find((one) => String(one.no) === String(no));
    if (notice?.type !== 'voucher') return [];
    const english = 'A lemon tea';
    const chinese = '柠檬茶一杯';
    const thumbnail = this.world.picture('product', 'tea: Lemon tea');
    return [{ thumbnail, type: 'voucher', title: { English: english, Chinese: chinese } }];
  }

  /** Each can be claimed once. */
  claim(person: Person, no: unknown): boolean {
    // Built from the text of `no`, just as `vouchersOf` compares it, so 1 and '1' share one claim.
    const key = `${person.uid}/${no}`;
    const held = this.vouchersOf(person, no);
    if (!held.length || this.claimed.has(key)) return false;
    // Noted before the voucher is given, so that an error on the way cannot lead to a second one.
    this.claimed.add(key);
    const words = wordsOf(person.edition);
    for (const { title, thumbnail } of held)
      this.world
        .part(vouchers)
        .give(person, { title: words(title.English, title.Chinese), picture: thumbnail });
    return true;
  }
}

export const inbox = (world: World) => new Inbox(world);

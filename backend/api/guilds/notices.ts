/*
 * Keeps the notices of the guilds and answers the app's requests to list, read, write and delete
 * them. The Notices store holds those of every guild in one array, and each lookup filters by the
 * caller's guild, so a number from another guild isn't found. Each notice remembers its readers in
 * a set, which leaves the server only as a 0 or 1 for the person asking. Creating and editing go
 * through write, which checks the right and then the words before either touches the store.
 */
import { type Call, type Services, china } from '../../http/paths.ts';
import { type Guild, may } from '../../world/guilds/guilds.ts';
import type { Person } from '../../world/people/people.ts';
import type { World } from '../../world/world.ts';
import { checkWords } from '../../world/chat/delivery.ts';

interface Notice {
  no: number;
  guild: Guild;
  title: string;
  description: string;
  image: string;
  date: number;
  readBy: Set<Person>;
}

const refused = { success: 0, message: '你的公会职位没有这个权限。' };

/** What the guilds tell their members. */
class Notices {
  private all: Notice[] = [];
  /**
   * Counts up and is not lowered by remove, so a deleted notice's number isn't given out again.
   * The length of the list would not ensure that.
   */
  private lastNo = 0;

  /**
   * Without a guild the result is empty, as each notice has one.
   */
  of(guild: Guild | undefined): Notice[] {
    return this.all.filter((notice) => notice.guild === guild);
  }

  /**
   * Compares numbers as text, so 7 and "7" find the same notice.
   */
  find(guild: Guild | undefined, no: unknown): Notice | undefined {
    return this.of(guild).find((notice) => String(notice.no) === String(no));
  }

  add(guild: Guild, words: Pick<Notice, 'title' | 'description' | 'image'>, date = Date.now()): void {
    this.all.push({ ...words, no: ++this.lastNo, guild, date, readBy: new Set() });
  }

  remove(notice: Notice): void {
    this.all = this.all.filter((other) => other !== notice);
  }
}

/**
 * Builds the store with three sample notices for the guild of cn-01. That person must exist, or
 * taking the guild from the result throws; if the person has no guild, the store starts empty.
 */
function notices({ people, picture }: World): Notices {
  const made = new Notices();
  const { guild } = people.whoever('cn-01')!;
  const hour = 3600_000;
  // The last value is the age in hours: 50 puts the date 50 * 3,600,000 = 180,000,000 ms before
  // now.
  const told: [title: string, description: string, hours: number][] = [
    [
      '周五合唱夜',
      '这周五晚上八点，我们在月光里见。每个人带一首会让人跟着唱的歌，再带一位还没来过的朋友，座位已经留好了。<p><strong>迟到的人先唱。</strong></p>',
      3,
    ],
    ['欢迎新成员', '请大家在聊天室跟新朋友打个招呼。', 50],
    ['上个月的奖金已发放', '打开积分页就能看到你的宝箱。', 200],
  ];
  for (const [title, description, hours] of told)
    if (guild)
      made.add(guild, { title, description, image: picture('banner', title) }, Date.now() - hours * hour);
  return made;
}

export default function ({ app }: Services) {
  app.post('/user/announcementList', china, ({ user, world }) => ({
    success: 1,
    data: world
      .part(notices)
      .of(user.guild)
      .map((notice) => record(notice, user)),
  }));

  app.post('/user/announcementDetail', china, ({ body, user, world }) => {
    const notice = world.part(notices).find(user.guild, body.no);
    if (!notice) return { success: 0, message: '这条公告已经删除了。' };
    // Marked before the record is made, so this very answer already says read: 1. Opening the
    // notice again changes nothing in the set.
    notice.readBy.add(user);
    return { success: 1, data: record(notice, user) };
  });

  // Wraps an action that writes a notice. The act runs only for a caller with a guild and the
  // createNotice right, and gets the words after wordsOf has checked them.
  const write =
    (act: (call: Call, guild: Guild, words: ReturnType<typeof wordsOf>) => object) => (call: Call) => {
      const { guild } = call.user;
      if (!guild || !may(call.user, 'createNotice')) return refused;
      return act(call, guild, wordsOf(call));
    };

  app.post(
    '/user/announcementCreate',
    china,
    write(({ world }, guild, words) => {
      world.part(notices).add(guild, words);
      return { success: 1 };
    }),
  );

  app.post(
    '/user/announcementEdit',
    china,
    write(({ body, world }, guild, words) => {
      const notice = world.part(notices).find(guild, body.no);
      // Overwrites the three words in place. Number, date and readers stay, so whoever read the
      // old text still counts as having read it.
      return { success: notice && Object.assign(notice, words) ? 1 : 0 };
    }),
  );

  app.post('/user/announcementDelete', china, ({ body, user, world }) => {
    if (!may(user, 'createNotice')) return refused;
    const notice = world.part(notices).find(user.guild, body.no);
    // The notice was looked up in the caller's own guild, so the right to write there doesn't
    // reach into another guild's notices.
    if (notice) world.part(notices).remove(notice);
    return { success: notice ? 1 : 0 };
  });

  app.post('/user/guildMuteAnnouncement', china, ({ user }) => ({ success: user.guild ? 1 : 0 }));
}

function wordsOf({ body }: Call) {
  const [title, description, image] = [body.title, body.description, body.image].map(String);
  // The result is not used, so a check that objects has to throw to keep the words from being
  // saved.
  checkWords(title + description);
  return { title, description, image };
}

/**
 * Takes out the guild and the set of readers, and passes on the rest of the notice as it is.
 */
const record = ({ guild: _, readBy, ...notice }: Notice, user: Person) => ({
  ...notice,
  read: readBy.has(user) ? 1 : 0,
});

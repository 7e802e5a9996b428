/*
 * Fills the world with the people of the house, country by country: first the cast, who can sign
 * in, then the crowd, who get no password, e-mail address or phone number. Each person starts from
 * randomly drawn values of a regular, and fixed differences, looked up by name, are laid over
 * them. The place in the joined list gives the uid, so the order of the names matters.
 */
import type { Picture } from '../../files/pictures.ts';
import type { Country } from '../house/countries.ts';
import type { People, Person } from './people.ts';
import { crowd } from './crowd.ts';
import { badgeTable, svipLevels, userLevels } from './levels.ts';
import type { Chance } from '../random.ts';
import { type Words, wordsOf } from '../words.ts';

/** Everybody of the cast signs in with it. */
const castPassword = 'sing-along';

/** By country. The number ends in the place in the list: 01 is the first. */
const cast: Record<string, { numbers: string; names: string[] }> = {
  malaysia: {
    numbers: '1234560',
    names: [
      'Mei Lin',
      'Arif Hakim',
      'Joanne Tan',
      'Siti Farhana',
      'Kavitha Nair',
      'Hafiz Osman',
      'Wei Jie',
      'Hana Yusof',
    ],
  },
  singapore: {
    numbers: '812345',
    names: ['Marcus Goh', 'Priya Menon', 'Xin Yi', 'Daniel Seah', 'Nurul Iman', 'Clara Ong'],
  },
  hongkong: {
    numbers: '512345',
    names: ['陳曉蓉', '何家朗', 'Jasper Mok', '梁詠兒', '鄧子樂', 'Winnie Tse'],
  },
  thailand: {
    numbers: '8123456',
    names: ['Ploy', 'Nattapong', 'มะลิ', 'Somchai', 'ฟ้าใส', 'Kanya'],
  },
  vietnam: {
    numbers: '9123456',
    names: ['Minh Anh', 'Thu Hà', 'Quốc Bảo', 'Ngọc Mai', 'Đức Long', 'Lan Chi'],
  },
  japan: {
    numbers: '90123456',
    names: ['佐藤 葵', '高橋 蓮', 'Yui', '中村 海斗', 'Haruka', '小林 凪'],
  },
  china: {
    numbers: '139123456',
    names: ['林晓雯', '周子航', '许安然', '沈一诺', '何雨桐', '唐景行', '叶知秋', '罗小满'],
  },
};

/** What the people of the house tell of themselves, in English and in Chinese. */
const bios: [string, string][] = [
  ['Here on Fridays, mostly for the slow songs and the company.', '周五都在，多半是为了慢歌和朋友。'],
  ['Will sing the second voice for anybody.', '谁唱我都愿意和声。'],
  ['Came for one song in spring. Still here.', '春天来唱一首，到现在还没走。'],
];

/**
 * The account is kept apart because it is nested: it is spread over the drawn account by itself.
 * Lists are replaced, not merged, so somebody with the role OUTLET_STAFF no longer has the default
 * APP_PLAYER.
 */
type Difference = { person?: Partial<Person>; account?: Partial<Person['account']> };

/**
 * Totals have to fit their levels: 6200 gems lie between the 5000 of SVIP level 2 and the 15,000
 * of level 3, and 6600 points between the 4500 of user level 3 and the 8000 of level 4.
 */
const richSinger: Partial<Person> = {
  kgem_balance: 5000,
  svip_level: 2,
  svip_total_kgem: 6200,
  user_level: 3,
  user_level_total_kpoint: 6600,
  verifiedsing: 1,
};

/** Those of the cast with whom something is different. */
const exceptions: Record<string, Difference> = {
  'Mei Lin': { person: richSinger },
  'Arif Hakim': { person: { kgem_balance: 15, svip_level: 0, svip_total_kgem: 200 } },
  'Joanne Tan': { account: { requiredActions: ['UPDATE_EMAIL', 'UPDATE_PASSWORD'] } },
  'Siti Farhana': { person: { identity: 'test_user' } },
  'Hafiz Osman': { account: { roles: ['OUTLET_STAFF'] } },
  'Hana Yusof': { person: { phone_number: '' } },
  'Marcus Goh': {
    person: { vip_key: 'vip2', svip_level: 5, svip_total_kgem: 152_000 },
    account: { roles: ['APP_VIP'] },
  },
  'Priya Menon': { account: { gender: '' } },
  林晓雯: { person: richSinger },
  周子航: { person: { kgem_balance: 15, svip_level: 0, svip_total_kgem: 200 } },
  许安然: { person: { vip_key: 'vip1', svip_level: 3, svip_total_kgem: 16_000 } },
  沈一诺: { person: { identity: 'test_user' } },
  叶知秋: { account: { gender: '' } },
  罗小满: { person: { phone_number: '' } },
};

export function addCast(people: People, countries: Country[], picture: Picture, chance: Chance): void {
  for (const { key: country, country_code, phone_code: phone_country } of countries) {
    // A country without a cast still gets its crowd, and nobody if it has neither.
    const { numbers, names } = cast[country] ?? { numbers: '', names: [] };
    [...names, ...(crowd[country] ?? [])].forEach((name, index) => {
      // The crowd counts on after the cast: with eight names in Malaysia's cast, its first crowd
      // member has place 09. A name put in the middle shifts the uids of all after it.
      const place = String(index + 1).padStart(2, '0');
      const uid = `${country_code.toLowerCase()}-${place}`;
      const { person, account } = exceptions[name] ?? {};
      const signsIn = index < names.length;
      const edition = country === 'china' ? 'china' : 'international';
      // Later spreads win. The differences come a second time after the sign-in fields, or the
      // empty phone number of 'Hana Yusof' would be overwritten by 123456008. Chance is drawn even
      // for values that a difference replaces, so adding one does not shift the draws for others.
      // The birthday stops at day 28, which every month has.
      people.add({
        ...regular(name, picture, chance, wordsOf(edition)),
        ...person,
        uid,
        edition,
        country,
        phone_country,
        ...(signsIn && { email: `${uid}@karvio.example`, phone_number: numbers + place, ...person }),
        account: {
          password: signsIn ? castPassword : '',
          gender: chance.pick(['F', 'M']),
          ...(!signsIn && { description: wordsOf(edition)(...bios[index % bios.length]), igLink: uid }),
          dob: `${chance.whole(1975, 2004)}-0${chance.whole(1, 9)}-${chance.whole(10, 28)}`,
          ...account,
        },
      });
    });
  }
}

/** Somebody who has been coming for a while. */
function regular(
  name: string,
  picture: Picture,
  chance: Chance,
  words: Words,
): Partial<Omit<Person, 'account'>> {
  // The totals below are derived from the drawn levels and stay short of the next: SVIP level 2
  // gives 5200 gems, user level 3 gives 4800 points.
  const svip = chance.pick(svipLevels);
  const level = chance.pick(userLevels);
  return {
    name,
    picture: picture('person', name),
    ofHouse: true,
    kgem_balance: chance.whole(200, 20_000),
    kpoint_balance: chance.whole(100, 9000),
    hpoint_balance: chance.whole(0, 900),
    svip_level: svip.level,
    svip_total_kgem: svip.kgem_from + 200,
    user_level: level.tier,
    user_level_total_kpoint: level.kpoint_from + 300,
    verifiedsing: chance.next() < 0.7 ? 1 : 0,
    titles: chance.shuffle(badgeTable(picture, words)).slice(0, chance.whole(0, 2)),
  };
}

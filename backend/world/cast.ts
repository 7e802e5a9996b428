/*
 * Fills the world with its fixed cast: the names and the stems of the phone numbers come from a
 * table by country, while levels, balances, titles and birthdays are drawn from `chance`. The few
 * people who need something special get it from `exceptions`, laid over the drawn values at the
 * end. The uid follows from the country and the place in the list, so moving a name gives that
 * person another uid, email and phone number.
 */
import type { Picture } from '../files/pictures.ts';
import type { Country } from './countries.ts';
import type { People, Person } from './people.ts';
import { badgeTable, svipLevels, userLevels } from './levels.ts';
import type { Chance } from './random.ts';

/** Everybody of the cast signs in with it. */
export const castPassword = 'sing-along';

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

/** Those of the cast with whom something is different. */
const exceptions: Record<string, { person?: Partial<Person>; account?: Partial<Person['account']> }> = {
  'Joanne Tan': { account: { requiredActions: ['UPDATE_EMAIL', 'UPDATE_PASSWORD'] } },
  'Siti Farhana': { person: { identity: 'test_user' } },
  'Hafiz Osman': { account: { roles: ['OUTLET_STAFF'] } },
  'Hana Yusof': { person: { phone_number: '' } },
  'Marcus Goh': { account: { roles: ['APP_VIP'] } },
  沈一诺: { person: { identity: 'test_user' } },
  罗小满: { person: { phone_number: '' } },
};

export function addCast(people: People, countries: Country[], picture: Picture, chance: Chance): void {
  for (const { key: country, country_code, phone_code } of countries) {
    // A country without a cast is passed over, and so is a cast whose country is not in
    // `countries`.
    cast[country]?.names.forEach((name, index) => {
      // With the country code MY, the third name becomes `my-03`.
      const uid = `${country_code.toLowerCase()}-${String(index + 1).padStart(2, '0')}`;
      const svip = chance.pick(svipLevels);
      const level = chance.pick(userLevels);
      // Exceptions are found by the name alone, so a renamed person loses theirs and a namesake in
      // another country would share them.
      const { person, account } = exceptions[name] ?? {};
      // The order of the spreads matters: `person` overrides the fields above it, and the
      // exceptions of the account override its password, gender and birthday. The totals lie just
      // above the threshold of the drawn level, so level and total agree. A birthday has a month
      // of one digit behind a zero and a day from 10 to 28, which keeps it a valid date in every
      // month.
      people.add({
        uid,
        edition: country === 'china' ? 'china' : 'international',
        name,
        country,
        picture: picture('person', name),
        email: `${uid}@karvio.example`,
        phone_country: phone_code,
        phone_number: `${cast[country].numbers}${String(index + 1).padStart(2, '0')}`,
        kgem_balance: chance.whole(200, 20_000),
        kpoint_balance: chance.whole(100, 9000),
        hpoint_balance: chance.whole(0, 900),
        svip_level: svip.level,
        svip_total_kgem: svip.kgem_from + 200,
        user_level: level.tier,
        user_level_total_kpoint: level.kpoint_from + 60,
        titles: chance.shuffle(badgeTable(picture)).slice(0, chance.whole(0, 2)),
        ...person,
        account: {
          password: castPassword,
          gender: chance.pick(['F', 'M']),
          dob: `${chance.whole(1975, 2004)}-0${chance.whole(1, 9)}-${chance.whole(10, 28)}`,
          ...account,
        },
      });
    });
  }
}

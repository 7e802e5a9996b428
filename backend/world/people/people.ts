import { randomUUID } from 'node:crypto';
import type { Edition } from '../house/countries.ts';
import type { Guild } from '../guilds/guilds.ts';
import type { Badge } from './levels.ts';
import type { MembershipTier } from '../house/settings.ts';
import { aYear } from '../days.ts';

/** A user, with the fields that the application backends show of one. */
export interface Person {
  uid: string;
  edition: Edition;
  name: string;
  picture: string;
  email: string;
  /** "+" and the calling code. */
  phone_country: string;
  /** The national number; empty until one is bound. */
  phone_number: string;
  country: string;
  kgem_balance: number;
  kpoint_balance: number;
  hpoint_balance: number;
  svip_level: number;
  svip_total_kgem: number;
  svip_expiry: number;
  user_level: number;
  user_level_total_kpoint: number;
  user_level_expiry: number;
  vip_key: MembershipTier;
  vip_expiry: number;
  /** 1 for a singer whom the outlets know. */
  verifiedsing: 0 | 1;
  /** Lives here: sings and answers by itself as long as nobody signs in as this person. */
  ofHouse: boolean;
  wallet: Wallet;
  identity?: 'test_user';
  /** The badges that the user owns, and those of them that are worn: all, until the user has chosen. */
  titles: Badge[];
  worn?: Badge[];
  guild?: Guild;
  account: Account;
}

/** What a user holds besides gems and points. */
interface Wallet {
  /** For an express slot. */
  express_pass: number;
  /** For an ordinary song. */
  singing_pass: number;
  /** Slots earned with gifts, and the gems counted towards the next one. */
  gift_slots: number;
  gift_points: number;
  gift_expiry: number;
  /** The numbers of the stage backgrounds. */
  themes: number[];
}

/** What only the account service knows, or shows. */
export interface Account {
  password: string;
  /** A guest signs in with the id of the device. */
  deviceId: string;
  roles: string[];
  requiredActions: string[];
  gender: string;
  dob: string;
  job: string;
  description: string;
  hobbies: unknown[];
  igLink: string | null;
  fbLink: string | null;
}

type Sketch = Partial<Omit<Person, 'account'>> & { account?: Partial<Account> };

type Watcher = (person: Person, before: Person, from: string) => void;

export class People {
  private readonly byUid = new Map<string, Person>();
  private readonly watchers: Watcher[] = [];

  [Symbol.iterator](): Iterator<Person> {
    return this.byUid.values();
  }

  /** Of either edition: they meet at the outlets. */
  whoever(uid = ''): Person | undefined {
    return this.byUid.get(uid);
  }

  get(uid: string | undefined, edition: Edition = 'international'): Person | undefined {
    const person = this.byUid.get(uid ?? '');
    return person?.edition === edition ? person : undefined;
  }

  /** By what people type to sign in: a phone number with its calling code, an e-mail address or a device id. */
  find(login: string, edition: Edition = 'international'): Person | undefined {
    const wanted = login.toLowerCase();
    return [...this].find(
      (person) => person.edition === edition && wanted && logins(person).includes(wanted),
    );
  }

  add({ account, ...sketch }: Sketch): Person {
    const now = Date.now();
    const person: Person = {
      uid: randomUUID(),
      edition: 'international',
      name: '',
      picture: '',
      email: '',
      phone_country: '+60',
      phone_number: '',
      country: 'malaysia',
      kgem_balance: 500,
      kpoint_balance: 0,
      hpoint_balance: 0,
      svip_level: 0,
      svip_total_kgem: 0,
      svip_expiry: now + aYear,
      user_level: 0,
      user_level_total_kpoint: 0,
      user_level_expiry: now + aYear,
      vip_key: 'nomembership',
      vip_expiry: now + aYear,
      verifiedsing: 0,
      ofHouse: false,
      wallet: {
        express_pass: 1,
        singing_pass: 2,
        gift_slots: 1,
        gift_points: 4200,
        gift_expiry: now + 24 * 3600_000,
        themes: [1],
      },
      titles: [],
      ...sketch,
      account: {
        password: '',
        deviceId: '',
        roles: ['APP_PLAYER'],
        requiredActions: [],
        gender: '',
        dob: '',
        job: '',
        description: '',
        hobbies: [],
        igLink: null,
        fbLink: null,
        ...account,
      },
    };
    this.byUid.set(person.uid, person);
    return person;
  }

  /** Changes a user's record and tells whoever watches, the user's phones among them. */
  change(person: Person, changes: Partial<Omit<Person, 'account'>>, from = 'outlet'): void {
    const before = { ...person };
    Object.assign(person, changes);
    this.watchers.forEach((watcher) => watcher(person, before, from));
  }

  remove({ uid }: Person): void {
    this.byUid.delete(uid);
  }

  onChange(watcher: Watcher): void {
    this.watchers.push(watcher);
  }
}

/** The number in international form, empty without one. */
export function phoneOf({
  phone_country,
  phone_number,
}: Pick<Person, 'phone_country' | 'phone_number'>): string {
  const national = phone_number.replace(/\D/g, '').replace(/^0/, '');
  return national && phone_country + national;
}

/** The short id that a user passes on to friends. */
export function shortId({ uid }: Person): string {
  let hash = 7;
  for (const letter of uid) hash = (hash * 31 + letter.charCodeAt(0)) % 36 ** 6;
  return hash.toString(36).toUpperCase().padStart(6, '0');
}

function logins(person: Person): string[] {
  return [phoneOf(person), person.email, person.account.deviceId].map((login) => login.toLowerCase());
}

export const wornBy = ({ worn, titles }: Pick<Person, 'worn' | 'titles'>): Badge[] => worn ?? titles;

/** The title that others see first. */
export function titleOf(person: Person): { English: string } | undefined {
  const [worn] = wornBy(person);
  return worn && { English: worn.picture };
}

export const faceOf = ({ uid, name, picture }: Person) => ({ uid, name, picture });

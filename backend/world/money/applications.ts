/*
 * Keeps one application per person and settles it after a delay. The constructor and `apply` both
 * store through `write`, where a newer application takes the place of the one before. `apply`
 * leaves the verdict to a callback given to `world.later`, and `standing` reads whatever status
 * has been reached by then.
 */
import { aDay } from '../days.ts';
import type { Person } from '../people/people.ts';
import type { World } from '../world.ts';

interface Application {
  no: number;
  country: string;
  status: 'Pending' | 'Complete' | 'Rejected';
  date: number;
  /** Why it was turned down. */
  remark: string;
  guild: null;
  [field: string]: unknown;
}

const reviewMs = 30_000;

/** Those who have applied before the world began. */
const known: Record<string, Application['status']> = {
  'my-01': 'Complete',
  'my-02': 'Pending',
  'sg-01': 'Rejected',
  'cn-01': 'Complete',
  'cn-02': 'Complete',
};
/** Whom an outlet has activated. */
const active = ['my-01', 'cn-01'];

/** The singers who want to be paid. */
class Applications {
  private readonly world: World;
  private readonly byPerson = new Map<Person, Application>();
  private last = 100;

  constructor(world: World) {
    this.world = world;
    for (const [uid, status] of Object.entries(known)) {
      // The `!` relies on each uid in `known` belonging to somebody; reading the name would throw
      // otherwise.
      const person = world.people.whoever(uid)!;
      const fields = {
        name: person.name,
        bank_holder: person.name,
        bank_name: 'Harbour Bank',
        bank_account: '512345670001',
        ic_number: '900101-14-5678',
        dob: person.account.dob,
      };
      const application = this.write(person, fields, status);
      // `write` has stamped the present time, so the date is moved back nine days afterwards.
      application.date = Date.now() - 9 * aDay;
      if (status === 'Rejected') application.remark = this.reason(person);
    }
  }

  of(person: Person): Application | undefined {
    return this.byPerson.get(person);
  }

  /** How far a singer has come; all others have never applied. */
  standing(person: Person) {
    // The two answers are independent: 'cn-02' is 'Complete' but not activated, so `s2e` stays 0.
    return { s2e: active.includes(person.uid) ? 1 : 0, status: this.of(person)?.status ?? '' };
  }

  /** An account that ends in 0002 is turned down. */
  apply(person: Person, fields: object): void {
    const application = this.write(person, fields, 'Pending');
    const review = () => {
      // Whoever applies again within the 30 seconds has another object in the map; the old one is
      // then left alone, and the new one waits for its own callback.
      if (this.of(person) !== application) return;
      const isRejected = String(application.bank_account ?? '').endsWith('0002');
      application.status = isRejected ? 'Rejected' : 'Complete';
      if (isRejected) application.remark = this.reason(person);
      // No field is altered here, so a ledger that hears of it finds a difference of 0 and writes
      // no movement.
      this.world.people.change(person, {});
    };
    this.world.later(reviewMs, review);
  }

  private write(person: Person, fields: object, status: Application['status']): Application {
    const stored = { no: ++this.last, country: person.country, status, date: Date.now(), remark: '' };
    // `stored` is spread after `fields`, so a form that carries its own `no`, `status` or `date`
    // cannot override these.
    const application: Application = { ...fields, ...stored, guild: null };
    this.byPerson.set(person, application);
    return application;
  }

  private reason({ edition }: Person): string {
    return edition === 'china' ? '银行账号有误' : 'The bank account could not be found';
  }
}

export const applications = (world: World) => new Applications(world);

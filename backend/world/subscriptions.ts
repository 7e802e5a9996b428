import type { Person } from './people.ts';

const day = 24 * 3600_000;

interface Subscription {
  startAt: number;
  endAt: number;
  /** It is not renewed. */
  isCancelled: boolean;
  /** The day on which its rewards were last fetched. */
  claimed?: string;
}

const today = () => new Date().toDateString();

/** The one membership that is paid month by month, and who has it. */
class Subscriptions {
  private readonly all = new Map<Person, Subscription>();

  /** Members of the house have had it for ten days. */
  of(person: Person): Subscription | undefined {
    const known = this.all.get(person);
    if (known || person.vip_key === 'nomembership') return known;
    this.begin(person, Date.now() - 10 * day);
    return this.all.get(person);
  }

  begin(person: Person, startAt = Date.now()): void {
    this.all.set(person, { startAt, endAt: startAt + 30 * day, isCancelled: false });
  }

  cancel(person: Person): void {
    const subscription = this.of(person);
    if (subscription) subscription.isCancelled = true;
  }

  hasClaimed(person: Person): boolean {
    return this.of(person)?.claimed === today();
  }

  /** Once a day. */
  claim(person: Person): boolean {
    const subscription = this.of(person);
    if (!subscription || subscription.claimed === today()) return false;
    subscription.claimed = today();
    return true;
  }
}

export const subscriptions = () => new Subscriptions();

/*
 * Keeps which guest holds which plan, and pays out a reward once a day. `subscribe` stores a fresh
 * record, `claim` adds a check-in to it and credits the guest, and `end` changes its status
 * without touching its dates. `plans` joins the fixed list with the guest's own records for
 * display. Whether a reward is still open is decided by comparing days that begin at six in the
 * morning.
 */
import type { Person } from '../people/people.ts';
import { aDay } from '../days.ts';
import type { World } from '../world.ts';

interface Held {
  plan: number;
  startAt: number;
  endAt: number;
  statusText: 'ACTIVE' | 'EXPIRED';
  /** When each reward was claimed. */
  checkins: number[];
}

const plans = [
  {
    id: 1,
    name: 'Monthly',
    label: '1 month',
    description: 'A little something every day',
    worth: 300,
    days: 30,
    background: 'linear-gradient(130deg, #7b3ff2, #e92b63)',
    privileges: `<ul><li>A reward for every day</li><li>One free song every night</li>
      <li>No queue on Mondays</li></ul>`,
  },
  {
    id: 2,
    name: 'Season',
    label: '3 months',
    description: 'For those who never miss a night',
    worth: 800,
    days: 90,
    background: 'linear-gradient(130deg, #2b6ff0, #2fc79c)',
    privileges: `<ul><li>A bigger reward for every day</li><li>Two free songs every night</li>
      <li>A stage of your own on your birthday</li></ul>`,
  },
];

/** Six in the morning, when the last guests have gone, begins the next day. */
const dayOf = (time: number) => new Date(time - aDay / 4).toDateString();

class Subscriptions {
  private readonly held = new Map<Person, Held[]>();
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
    const member = world.people.whoever('sg-01');
    if (!member) return;
    const startAt = Date.now() - 3 * aDay;
    // The check-ins lie three and two days back, so today's reward can still be claimed.
    this.held.set(member, [
      {
        plan: 1,
        startAt,
        endAt: startAt + 30 * aDay,
        statusText: 'ACTIVE',
        checkins: [startAt, startAt + aDay],
      },
    ]);
  }

  /**
   * Gives an empty list, not undefined, to guests without a plan.
   */
  of(person: Person): Held[] {
    return this.held.get(person) ?? [];
  }

  /** The plans as the guest sees them. */
  plans(person: Person, rate: number, currency: string) {
    // `worth` and `days` are taken out so that they do not end up in the result through `...plan`.
    // The price is rounded to whole units first: 300 at a rate of 0.11 is 33, and so 3300.
    return plans.map(({ worth, days: _, background, privileges, ...plan }) => {
      const own = this.of(person).find((one) => one.plan === plan.id);
      return {
        ...plan,
        type: 'MEMBERSHIP',
        price: Math.round(worth * rate) * 100,
        currency,
        thumbnail: this.world.picture('badge', '★'.repeat(plan.id)),
        rewards: [{ key: 'REMARK', value: privileges }],
        artworks: [
          { background },
          { title_color: '#ffffff' },
          { text_color: '#f7f4ff' },
          { bar_color: '#ffc94d' },
        ],
        isOwned: own?.statusText === 'ACTIVE',
        checkins: own?.checkins.map((date) => ({ date })) ?? [],
        isClaimed: own?.checkins.some((time) => dayOf(time) === dayOf(Date.now())) ?? false,
      };
    });
  }

  subscribe(person: Person, id: number): void {
    const plan = plans.find((one) => one.id === id);
    if (!plan) return;
    const startAt = Date.now();
    // An earlier record of the same plan is dropped and replaced, so a guest has at most one for
    // each plan; other plans are kept.
    const others = this.of(person).filter((one) => one.plan !== id);
    const own: Held = {
      plan: id,
      startAt,
      endAt: startAt + plan.days * aDay,
      statusText: 'ACTIVE',
      checkins: [],
    };
    this.held.set(person, [own, ...others]);
    const notice = { productid: id, seen: false };
    // The start time is the key, so notices of later subscriptions stand beside earlier ones.
    this.world.tree.set(`users/${person.uid}/newsubscriptioninfo/${startAt}`, notice);
  }

  /** The rewards of the day; undefined when they are claimed, or the guest has no such plan. */
  claim(person: Person, id: number): { key: string; value: number; thumbnail?: string }[] | undefined {
    // Looks at `endAt` and not at the status, so a plan that was ended still pays until its term
    // is over.
    const own = this.of(person).find((one) => one.plan === id && one.endAt > Date.now());
    // `dayOf` shifts times back by six hours: a claim at five on Tuesday morning counts for
    // Monday, and the next one is possible from six.
    if (!own || own.checkins.some((time) => dayOf(time) === dayOf(Date.now()))) return undefined;
    // Noted in the stored record itself, which is what makes a second claim on the same day return
    // undefined.
    own.checkins.push(Date.now());
    const { wallet, kgem_balance } = person;
    this.world.people.change(person, {
      kgem_balance: kgem_balance + 20,
      wallet: { ...wallet, singing_pass: wallet.singing_pass + 1 },
    });
    // These values repeat the amounts credited above and must be changed together with them.
    return [
      { key: 'KGEM', value: 20 },
      { key: 'SING_PASS', value: 1 },
    ];
  }

  /** The term runs on. */
  end(person: Person, id: number): boolean {
    // False when the guest has no active record of this plan, which includes a second call.
    const own = this.of(person).find((one) => one.plan === id && one.statusText === 'ACTIVE');
    if (own) own.statusText = 'EXPIRED';
    return !!own;
  }
}

export const subscriptions = (world: World) => new Subscriptions(world);

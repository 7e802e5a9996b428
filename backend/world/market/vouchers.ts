/*
 * Keeps two lists for every guest, the vouchers held and those used, both with the latest entry in
 * front. `give` fills in a voucher from a few fields and adds it; `redeem` checks it, takes it out
 * of the first list and notes it in the second. Changes to a list build a new array, so one handed
 * out earlier by `of` or `usedBy` does not change. Three guests start with a bag of examples in
 * different states.
 */
import { aDay } from '../days.ts';
import type { Person } from '../people/people.ts';
import { wordsOf } from '../words.ts';
import type { World } from '../world.ts';

/** What a guest holds, with the fields that the app shows of it. */
export interface Voucher {
  id: number;
  userid: string;
  /** "freeflow", "clawmachine", or what it is for. */
  type: string;
  title: string;
  picture: string;
  paymentmethod: string;
  delivery_method: string;
  delivery_status: string;
  tracking_number: string | null;
  /**
   * The time of the cancellation, or null.
   */
  cancel: number | null;
  cancel_reason: string;
  /** Formatted texts. */
  description: string;
  tnc: string;
  /** Outlets by id, in the China edition by key; none for all. */
  available_outlet: string[];
  time_start: number;
  time_end: number;
  date: number;
  expiry: number;
  location: string;
  country: string;
  /** What it cost, in points. */
  kpoint: number;
}

/** A voucher that has been used, with when that was as its `date`. */
export type Redemption = Voucher & { redeem_voucher_date: number };

/**
 * The title must be given; `give` has a default for the rest.
 */
type Sketch = Partial<Voucher> & Pick<Voucher, 'title'>;

/** What every guest holds and has used. */
class Vouchers {
  private readonly held = new Map<Person, Voucher[]>();
  private readonly used = new Map<Person, Redemption[]>();
  private readonly world: World;
  /**
   * Counted up before use, so the first voucher gets 501. Ids run on across all guests.
   */
  private last = 500;

  constructor(world: World) {
    this.world = world;
    for (const uid of ['my-01', 'sg-01', 'cn-01']) {
      const person = world.people.whoever(uid);
      if (person) this.fillBag(person);
    }
  }

  /** The newest first. */
  of(person: Person): Voucher[] {
    return this.held.get(person) ?? [];
  }

  usedBy(person: Person): Redemption[] {
    return this.used.get(person) ?? [];
  }

  /** What can still be used or is on its way. */
  activeOf(person: Person): Voucher[] {
    // Claw tokens are left out here even while they are valid; `of` still includes them.
    return this.of(person).filter((voucher) => voucher.type !== 'clawmachine' && isActive(voucher));
  }

  find(person: Person, id: unknown): Voucher | undefined {
    return this.of(person).find((voucher) => String(voucher.id) === String(id));
  }

  give(person: Person, sketch: Sketch): Voucher {
    const now = Date.now();
    // The order of the parts matters: the sketch overrides the defaults, and the id comes last so
    // that no sketch can set it. A voucher runs for 30 days unless the sketch says otherwise.
    const voucher: Voucher = {
      userid: person.uid,
      type: 'voucher',
      picture: this.world.picture('product', `ticket: ${sketch.title}`),
      paymentmethod: 'kpoint',
      delivery_method: 'Self Pickup',
      delivery_status: 'Redeem',
      tracking_number: null,
      cancel: null,
      cancel_reason: '',
      description: '',
      tnc: '',
      available_outlet: [],
      time_start: now,
      time_end: now + 30 * aDay,
      date: now,
      expiry: now + 30 * aDay,
      location: '',
      country: person.country,
      kpoint: 0,
      ...sketch,
      id: ++this.last,
    };
    this.held.set(person, [voucher, ...this.of(person)]);
    return voucher;
  }

  /**
   * Removes without checking expiry or status and without noting a use. With an unknown id the
   * list keeps its contents and the result is undefined.
   */
  take(person: Person, id: unknown): Voucher | undefined {
    const taken = this.find(person, id);
    this.held.set(
      person,
      this.of(person).filter((voucher) => voucher !== taken),
    );
    return taken;
  }

  /** Undefined for what the guest does not hold, or that is over. */
  redeem(person: Person, id: unknown): Redemption | undefined {
    const voucher = this.find(person, id);
    // Checked before anything is removed, so an expired or cancelled voucher stays in the bag.
    if (!voucher || !isActive(voucher)) return undefined;
    this.take(person, id);
    return this.note(person, voucher);
  }

  /**
   * Adds to the used list only; taking the voucher out of the bag is left to the caller, as
   * `redeem` does. The copy's `date` is overwritten with the time of use.
   */
  note(person: Person, voucher: Voucher): Redemption {
    const now = Date.now();
    const redemption = { ...voucher, date: now, redeem_voucher_date: now };
    this.used.set(person, [redemption, ...this.usedBy(person)]);
    return redemption;
  }

  /** One of each kind, the oldest first. */
  private fillBag(person: Person): void {
    const words = wordsOf(person.edition);
    const now = Date.now();
    const about = words(
      '<p>Fresh from the bar, once for each voucher.</p>',
      '<p>吧台现做，每张券可用一次。</p>',
    );
    const tnc = words(
      '<ul><li>Show it before you order.</li><li>It cannot be exchanged for money.</li></ul>',
      '<ul><li>点单前请出示。</li><li>不可兑换现金。</li></ul>',
    );
    const delivered = {
      delivery_method: 'Delivery',
      delivery_status: 'Pending',
      description: words(
        '<p>Made for our guests, and sent to your door.</p>',
        '<p>为歌友定制，配送到家。</p>',
      ),
    };
    // `give` puts each voucher in front and does not sort by date, so the order of the calls below
    // decides the order of the bag.
    const give = (motif: string, title: string, voucher: Partial<Voucher> = {}) =>
      this.give(person, { title, picture: this.world.picture('product', `${motif}: ${title}`), ...voucher });

    if (person.edition === 'international') {
      for (const days of [2, 9])
        give('token', 'Claw token', { type: 'clawmachine', expiry: now + days * aDay });
    }
    // Expired 20 days ago, so it is in `of` but not in `activeOf`.
    give('supper', words('Late supper', '深夜小吃'), { date: now - 60 * aDay, expiry: now - 20 * aDay });
    // `delivery_status` has to follow `...delivered`, which would otherwise set it back to
    // "Pending".
    give('shirt', words('Tour shirt', '巡演 T 恤'), {
      ...delivered,
      delivery_status: 'Cancelled',
      date: now - 9 * aDay,
      cancel: now - 7 * aDay,
      cancel_reason: words('This size is no longer made.', '该尺码已停产。'),
    });
    give('lamp', words('Stage lamp', '舞台小灯'), {
      ...delivered,
      delivery_status: 'Shipping',
      tracking_number: 'KV 2048 7713 MY',
      date: now - 5 * aDay,
    });
    give('mug', words('Singer mug', '歌手马克杯'), { ...delivered, date: now - 2 * aDay });
    if (person.uid === 'my-01') {
      give('supper', 'Supper on the house', { paymentmethod: 'credit', date: now - aDay });
      // The time window opened an hour ago and closes in six hours, together with the expiry.
      give('beer', 'Freeflow beer', {
        type: 'freeflow',
        date: now - aDay / 2,
        location: 'MA101',
        tnc,
        time_start: now - aDay / 24,
        time_end: now + aDay / 4,
        expiry: now + aDay / 4,
      });
    }
    give('soda', words('Lemon soda', '柠檬苏打水'), { description: about, tnc, date: now - aDay / 4 });
    // Given first to get a complete voucher with an id, then taken out again and entered as used
    // three days ago. `note` would have dated it now.
    const drunk = give('soda', words('Welcome drink', '迎宾饮料'), { kpoint: 120 });
    this.take(person, drunk.id);
    this.used.set(person, [{ ...drunk, date: now - 3 * aDay, redeem_voucher_date: now - 3 * aDay }]);
  }
}

/**
 * Still active at the very moment of `expiry`. Any status but these two counts, so parcels that
 * are pending or shipping do too.
 */
const isActive = ({ expiry, delivery_status }: Voucher) =>
  expiry >= Date.now() && !['Cancelled', 'Delivered'].includes(delivery_status);

export const vouchers = (world: World) => new Vouchers(world);

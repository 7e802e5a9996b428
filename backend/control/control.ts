import { setTimeout as wait } from 'node:timers/promises';
import type { Answer } from '../http/answer.ts';
import type { Request } from '../http/origin.ts';
import { carelessly } from './careless.ts';

/** What happens to the next requests that match. */
export interface Order {
  /** Method and path, as `POST /user/userComplete`; a `*` at the end stands for any rest. */
  match: string;
  /** How many requests it holds for; one when left out. */
  times?: number;
  then: {
    /** Waits until it is released before anything else happens. */
    hold?: boolean;
    /** Does the work, and keeps the answer until it is released: by then it may be out of date. */
    late?: boolean;
    /** Waits so many milliseconds. */
    delay?: number;
    /** Answers with this instead of doing the work. */
    status?: number;
    body?: unknown;
    /** Does the work, but its answer never arrives. */
    drop?: boolean;
    /** Does the work, and answers as a careless backend would: see `carelessly`. */
    careless?: boolean;
    /** Gives the last answer of this path once more instead of doing the work. */
    repeat?: boolean;
  };
}

export interface Received {
  service: string;
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Request['headers'];
  body: unknown;
  status?: number;
}

/** Lets a test make the services fail, and see what they were asked. */
export class Control {
  readonly received: Received[] = [];
  private orders: Required<Order>[] = [];
  private readonly lastAnswers = new Map<string, Answer>();
  private held: { match: string; go: () => void }[] = [];
  private era = 0;

  order(order: Order): void {
    this.orders.push({ times: 1, ...order });
  }

  /** Takes orders back: those with this `match`, or all. Requests that they held go on. */
  release(match?: string): void {
    const isMeant = (order: { match: string }) => !match || order.match === match;
    this.orders = this.orders.filter((order) => !isMeant(order));
    const going = this.held.filter(isMeant);
    this.held = this.held.filter((request) => !going.includes(request));
    for (const { go } of going) go();
  }

  reset(): void {
    this.era++;
    this.release();
    this.received.length = 0;
  }

  async run(service: string, request: Request, work: () => Promise<Answer>): Promise<Answer | undefined> {
    const { method, path, query, headers, body } = request;
    const entry: Received = { service, method, path, query, headers, body };
    this.received.push(entry);
    if (this.received.length > 1000) this.received.shift();

    const { era } = this;
    const { match, then } = this.next(`${method} ${path}`) ?? { match: '', then: {} };
    const { hold, late, delay, drop, careless, ...instead } = then;
    const released = () => new Promise<void>((go) => this.held.push({ match, go }));
    if (hold) await released();
    if (delay) await wait(delay);
    // What has waited since an earlier test must not reach this one.
    if (era !== this.era) return undefined;
    const place = `${service} ${method} ${path}`;
    const answer = this.instead(instead, place) ?? (await work());
    this.lastAnswers.set(place, answer);
    if (late) await released();
    if (drop) return undefined;
    entry.status = answer.status;
    return careless ? { ...answer, body: carelessly(answer.body) } : answer;
  }

  private instead({ status, body, repeat }: Order['then'], place: string): Answer | undefined {
    if (repeat) return this.lastAnswers.get(place);
    return status || body !== undefined ? { status: status ?? 200, body } : undefined;
  }

  private next(place: string): Order | undefined {
    const order = this.orders.find(({ match }) =>
      match.endsWith('*') ? place.startsWith(match.slice(0, -1)) : place === match,
    );
    if (!order) return undefined;
    order.times--;
    this.orders = this.orders.filter(({ times }) => times > 0);
    return order;
  }
}

import { Child } from '../../core/realtime/database';
import { DuetInvitation } from '../../core/records/invitations';

type Request = Child<DuetInvitation>;

/** Nobody puts more requests than that before the same guest in so many milliseconds. */
const most = 3;
const span = 600_000;

/** Chooses the request that opens, so that one guest cannot keep another from everything else. */
export class OpenedRequests {
  /** Those that have opened and still wait for an answer. */
  private open: Request[] = [];
  /** Who has sent one that opened, and when. */
  private log: { from: string; at: number }[] = [];

  /** The last one, but for those who have asked too often: they hide nobody else's. */
  next(pending: Request[], now: number): Request | undefined {
    // One that was gone in between is a new one, whatever it says of its date.
    this.open = pending.filter((request) => this.open.some((other) => isSame(request, other)));
    this.log = this.log.filter(({ at }) => at > now - span);
    const mayOpen = ({ key }: Request) => this.log.filter(({ from }) => from === key).length < most;

    const next = pending.findLast((request) => this.open.includes(request) || mayOpen(request));
    if (next && !this.open.includes(next)) {
      this.open.push(next);
      this.log.push({ from: next.key, at: now });
    }
    return next;
  }

  /** Friends may go on asking each other all evening. */
  welcome(from: string): void {
    this.log = this.log.filter((entry) => entry.from !== from);
  }
}

const isSame = (a: Request, b: Request) => a.key === b.key && a.value.date === b.value.date;

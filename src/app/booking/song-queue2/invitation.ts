import { computed, signal } from '@angular/core';
import { Observable, Subscription } from 'rxjs';
import { secondsLeft } from '../../core/seconds-left';

/** Where a duet invitation is on its road. */
export type InvitationState =
  'inviting' | 'waiting' | 'accepted' | 'declined' | 'withdrawn' | 'expired' | 'failed';

export type InvitationStep = 'sent' | 'fail' | 'accept' | 'decline' | 'withdraw' | 'timeUp';

const road: Partial<Record<InvitationState, Partial<Record<InvitationStep, InvitationState>>>> = {
  inviting: { sent: 'waiting', fail: 'failed', withdraw: 'withdrawn', timeUp: 'failed' },
  waiting: {
    accept: 'accepted',
    decline: 'declined',
    withdraw: 'withdrawn',
    timeUp: 'expired',
    fail: 'failed',
  },
};

/** An invitation that has ended stays as it ended: a second or late answer changes nothing. */
export function after(state: InvitationState, step: InvitationStep): InvitationState {
  return road[state]?.[step] ?? state;
}

/** An invitation under way, as the edition's own channel carries it. */
export interface SentInvitation {
  /** Whether the partner sings along. */
  answer: Observable<boolean>;
  /** Clears away what the channel still holds of it. */
  close(end: InvitationState): void;
}

const patience = 30;

/** One invitation from the tap to its end. */
export class Invitation {
  readonly state = signal<InvitationState>('inviting');
  /** Seconds that the partner still has. */
  readonly left = signal(patience);
  readonly isWaiting = computed(() => this.state() === 'waiting');
  readonly hasEnded = computed(() => !['inviting', 'waiting'].includes(this.state()));
  readonly ended: Promise<InvitationState>;

  private readonly running = new Subscription();
  private end!: (state: InvitationState) => void;
  private sent?: SentInvitation;
  private counting = Subscription.EMPTY;

  constructor(sending: Promise<SentInvitation>) {
    this.ended = new Promise((resolve) => (this.end = resolve));
    this.countDown();
    sending.then(
      (sent) => this.listen(sent),
      () => this.go('fail'),
    );
  }

  withdraw(): void {
    this.go('withdraw');
  }

  /** Once nothing depends on it any more; whatever has not ended yet is withdrawn. */
  close(): void {
    this.withdraw();
    this.sent?.close(this.state());
    this.sent = undefined;
  }

  private listen(sent: SentInvitation): void {
    this.sent = sent;
    this.go('sent');
    // Withdrawn while it was being sent: the partner must not be left with it.
    if (!this.isWaiting()) return this.close();
    this.countDown();
    this.running.add(
      sent.answer.subscribe({
        next: (joins) => this.go(joins ? 'accept' : 'decline'),
        error: () => this.go('fail'),
      }),
    );
  }

  private countDown(): void {
    this.counting.unsubscribe();
    this.counting = secondsLeft(patience).subscribe((left) => {
      this.left.set(left);
      if (!left) this.go('timeUp');
    });
    this.running.add(this.counting);
  }

  private go(step: InvitationStep): void {
    const state = after(this.state(), step);
    if (state === this.state()) return;
    this.state.set(state);
    if (state === 'waiting') return;
    this.running.unsubscribe();
    this.end(state);
  }
}

/*
 * Checks the invitation in two layers: first the bare table of steps and states, then the live
 * object with its countdown, answers and clearing up. The live tests run on fake timers, with a
 * Subject playing the partner and a spy in place of the channel's close.
 */
import { Subject } from 'rxjs';
import { Invitation, SentInvitation, InvitationState, InvitationStep, after } from './invitation';

describe('the road of an invitation', () => {
  it.each<[InvitationStep[], InvitationState]>([
    [['sent'], 'waiting'],
    [['fail'], 'failed'],
    [['timeUp'], 'failed'],
    [['sent', 'accept'], 'accepted'],
    [['sent', 'decline', 'accept'], 'declined'],
    [['sent', 'accept', 'accept', 'timeUp', 'withdraw'], 'accepted'],
    [['sent', 'timeUp', 'accept'], 'expired'],
    [['sent', 'withdraw', 'accept'], 'withdrawn'],
    [['withdraw', 'sent'], 'withdrawn'],
    [['accept'], 'inviting'],
  ])('%o leads to %s', (steps, end) => {
    // Each step is applied to the state that the last one left. For sent, timeUp, accept that is
    // inviting, waiting, expired, and expired again, because an ended state has no way out.
    expect(steps.reduce(after, 'inviting' as InvitationState)).toBe(end);
  });
});

describe('an invitation', () => {
  let answer: Subject<boolean>;
  let sent: SentInvitation;

  beforeEach(() => {
    // Must come before an Invitation is made, since its countdown starts in the constructor.
    vi.useFakeTimers();
    answer = new Subject();
    sent = { answer, close: vi.fn() };
  });
  afterEach(() => vi.useRealTimers());

  it('gives the partner 30 seconds from when it was sent, however long that took', async () => {
    // The third argument of setTimeout is handed to resolve, so the promise yields sent after 9
    // seconds.
    const invitation = new Invitation(new Promise((resolve) => setTimeout(resolve, 9000, sent)));
    await vi.advanceTimersByTimeAsync(9000);
    // The 9 seconds of sending were counted too, but the count starts afresh on arrival: 30 here,
    // 1 after 29 more seconds, and expired one second later.
    expect(invitation.left()).toBe(30);
    await vi.advanceTimersByTimeAsync(29_000);
    expect([invitation.state(), invitation.left()]).toEqual(['waiting', 1]);
    await vi.advanceTimersByTimeAsync(1000);
    expect(await invitation.ended).toBe('expired');
    expect(answer.observed).toBe(false);
    expect(vi.getTimerCount()).toBe(0);
  });

  it('does not wait longer because the phone was asleep', async () => {
    const invitation = new Invitation(Promise.resolve(sent));
    await vi.advanceTimersByTimeAsync(1000);
    // Moves the clock but runs no timers, as sleep would. The next tick finds more than 30 seconds
    // gone and ends at 0, which a mere count of ticks would miss.
    vi.setSystemTime(Date.now() + 60_000);
    await vi.advanceTimersByTimeAsync(1000);
    expect([invitation.state(), invitation.left()]).toEqual(['expired', 0]);
  });

  it('is answered once', async () => {
    const invitation = new Invitation(Promise.resolve(sent));
    // Lets the promise settle so that the answer is subscribed to; a Subject does not repeat what
    // it sent before.
    await vi.advanceTimersByTimeAsync(0);
    answer.next(true);
    answer.next(false);
    expect(await invitation.ended).toBe('accepted');
    invitation.close();
    // The first close has already dropped the sent invitation, so the second finds nothing to
    // clear.
    invitation.close();
    expect(sent.close).toHaveBeenCalledExactlyOnceWith('accepted');
  });

  it('is taken back from the partner, even when it was withdrawn while it was being sent', async () => {
    let arrive!: (sent: SentInvitation) => void;
    // Keeps resolve for later, so that the test decides when the sending is done.
    const invitation = new Invitation(new Promise((resolve) => (arrive = resolve)));
    invitation.close();
    expect(await invitation.ended).toBe('withdrawn');
    // The late arrival cannot lead back to waiting, so it is closed at once and its answer is not
    // subscribed to.
    arrive(sent);
    await vi.advanceTimersByTimeAsync(0);
    expect(sent.close).toHaveBeenCalledExactlyOnceWith('withdrawn');
    expect(answer.observed).toBe(false);
  });

  it('fails when it cannot be sent, or nobody says whether it was', async () => {
    expect(await new Invitation(Promise.reject(new Error('offline'))).ended).toBe('failed');
    // This promise does not settle. The countdown from the constructor runs out while still
    // inviting, which leads to 'failed'; 'expired' is kept for invitations that were sent.
    const silent = new Invitation(new Promise(() => undefined));
    await vi.advanceTimersByTimeAsync(30_000);
    expect(await silent.ended).toBe('failed');
  });
});

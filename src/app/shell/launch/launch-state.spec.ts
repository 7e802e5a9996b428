/*
 * Tests the launch as a pure function: a state and a row of events go in, and the final state is
 * compared. No service or page is needed, since `next` only computes. Addresses pass through
 * `placeOf`, so the cases also cover how an address decides where a guest is led.
 */
import { LaunchEvent, LaunchState, next } from './launch-state';
import { placeOf } from './place';

/**
 * Feeds the events to `next` one after another, each with the state that the one before has left.
 */
const after = (state: LaunchState, ...events: LaunchEvent[]) => events.reduce(next, state);
const starting: LaunchState = { name: 'starting' };
const signIn: LaunchState = { name: 'signIn', isOpen: true };
const lost: LaunchEvent = { name: 'failed', trouble: 'unanswered' };

/** A stored session, found while the guest is at this address. */
const sessionAt = (url: string): LaunchEvent => ({ name: 'session', place: placeOf(url) });
/**
 * The counterpart for a guest without a stored session.
 */
const noSessionAt = (url: string): LaunchEvent => ({ name: 'noSession', place: placeOf(url) });

describe('a session', () => {
  // Three kinds of places: the start page shows a failure and can try again, a sign-in page shows
  // a notice, and pages such as `/signup` let the guest stay. `over` is the notice when the
  // session has ended; it says `wentWrong` only where the guest was just signing in.
  const places = [
    { url: '', done: 'opening', failed: 'failed', over: 'sessionOver' },
    { url: '/china/login-landing', done: 'opening', failed: 'failed', over: 'sessionOver' },
    { url: '/login-page?type=old', done: 'opening', failed: 'signIn', over: 'wentWrong' },
    { url: '/login-signup?mode=login&phone=1/2', done: 'opening', failed: 'signIn', over: 'wentWrong' },
    { url: '/china-login', done: 'opening', failed: 'signIn', over: 'wentWrong' },
    { url: '/signup', done: 'arrived', failed: 'arrived', over: 'sessionOver' },
    { url: '/guest-bind', done: 'arrived', failed: 'arrived', over: 'sessionOver' },
  ];

  for (const { url, done, failed, over } of places) {
    it(`at "${url}" leads to ${done}, ${failed} or ${over}`, () => {
      const completing = after(starting, sessionAt(url));
      expect(after(completing, { name: 'completed', actions: [] }).name).toBe(done);
      // Required actions come before the place: even `/signup`, which otherwise ends in `arrived`,
      // leads to the form.
      expect(after(completing, { name: 'completed', actions: ['UPDATE_EMAIL'] })).toMatchObject({
        name: 'form',
        actions: ['UPDATE_EMAIL'],
      });
      expect(after(completing, lost).name).toBe(failed);
      expect(after(completing, { name: 'sessionOver' })).toMatchObject({ name: 'signIn', notice: over });
    });
  }

  it('counts its tries, and keeps saying what went wrong during the next', () => {
    // The first session sets `tries` to 1, the failure keeps it, and the second session raises it
    // to 2.
    const again = after(starting, sessionAt(''), lost, sessionAt(''));
    expect(again).toEqual({ name: 'completing', place: 'start', tries: 2, trouble: 'unanswered' });
    expect(after(again, lost)).toEqual({ name: 'failed', tries: 2, trouble: 'unanswered' });
    // The count also survives `opening`, so a check-in page that fails to open does not start
    // again at 1.
    expect(after(again, { name: 'completed' }, lost)).toMatchObject({ name: 'failed', tries: 2 });
  });
});

describe('without a session', () => {
  it('a guest is led to the sign-in page, unless on a page for those who have none', () => {
    // Only places for signing in or signing up count as open already; for any other, the sign-in
    // page has to be opened.
    const isOpen = (url: string) => after(starting, noSessionAt(url));
    expect(isOpen('/')).toEqual({ name: 'signIn', isOpen: false });
    expect(isOpen('/tabs/home')).toEqual({ name: 'signIn', isOpen: false });
    for (const url of ['/login-new', '/forgot-pass?phone=1', '/china-signup'])
      expect(isOpen(url)).toEqual({ name: 'signIn', isOpen: true });
  });
});

describe('the guest overlay', () => {
  it('belongs to the sign-in page until the session is there', () => {
    const covered = after(signIn, { name: 'covered' });
    // The overlay's state carries no place, yet a failure in it is treated as one on the sign-in
    // page.
    expect(covered).toEqual({ name: 'signingIn' });
    expect(after(covered, { name: 'uncovered' })).toEqual(signIn);
    expect(after(covered, lost)).toEqual({ ...signIn, notice: 'wentWrong' });
    // Unlike a failure, signing out leaves no notice.
    expect(after(covered, { name: 'signedOut' })).toEqual(signIn);
    const completing = after(covered, sessionAt('/login-page?type=new'));
    // `toBe` asks for the very same object: once the session is being completed, the overlay's
    // coming and going changes nothing.
    expect(after(completing, { name: 'covered' }, { name: 'uncovered' })).toBe(completing);
  });
});

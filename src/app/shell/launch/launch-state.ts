import { Place, isLedOn } from './place';

/**
 * The road from the first script to the check-in page. A state says where the guest is; `Launch` does what the
 * state asks for, and tells what came of it as the next event.
 */
export type LaunchState =
  /** The start page, until it is known who is here. */
  | { name: 'starting' }
  /** A session is stored, and the backend is asked to complete it. */
  | { name: 'completing'; place: Place; tries: number; trouble?: Trouble }
  /** The start page says what went wrong. The next try comes by itself, or with a tap. */
  | { name: 'failed'; tries: number; trouble: Trouble }
  /** A sign-in page, which may have to be opened first. */
  | { name: 'signIn'; isOpen: boolean; notice?: Notice }
  /** The guest overlay is up, while the sign-in page talks to the account service. */
  | { name: 'signingIn' }
  /** The account service wants more of the account first. */
  | { name: 'form'; place: Place; actions: string[] }
  /** The China edition wants a phone number first. */
  | { name: 'verification' }
  /** The check-in page is being opened, under the last light of the guest overlay if that is up. */
  | { name: 'opening'; place: Place; tries: number }
  /** On the check-in page, or still on the page where the session came about. */
  | { name: 'arrived' };

type Trouble = 'offline' | 'unanswered' | 'refused';
export type Notice = 'wentWrong' | 'sessionOver';

export type LaunchEvent =
  | { name: 'session'; place: Place }
  | { name: 'noSession'; place: Place }
  | { name: 'completed'; actions?: string[] }
  | { name: 'phoneMissing' }
  | { name: 'sessionOver' }
  | { name: 'failed'; trouble: Trouble }
  | { name: 'opened' }
  | { name: 'covered' }
  | { name: 'uncovered' }
  | { name: 'signedOut' };

export function next(state: LaunchState, event: LaunchEvent): LaunchState {
  switch (event.name) {
    case 'session':
      return completing(state, event.place);
    case 'noSession':
      return { name: 'signIn', isOpen: event.place === 'signIn' || event.place === 'signUp' };
    case 'completed':
      return completed(state, event.actions ?? []);
    case 'phoneMissing':
      return { name: 'verification' };
    case 'sessionOver':
      return placeIn(state) === 'signIn'
        ? { name: 'signIn', isOpen: true, notice: 'wentWrong' }
        : { name: 'signIn', isOpen: false, notice: 'sessionOver' };
    case 'failed':
      return failed(state, event.trouble);
    case 'opened':
      return { name: 'arrived' };
    case 'covered':
      return state.name === 'signIn' ? { name: 'signingIn' } : state;
    case 'uncovered':
      return state.name === 'signingIn' ? { name: 'signIn', isOpen: true } : state;
    case 'signedOut':
      // Whoever signs out is led to the sign-in page already.
      return { name: 'signIn', isOpen: true };
  }
}

/** The guest overlay may lie over these; every other state takes it away. */
export function mayBeCovered({ name }: LaunchState): boolean {
  return name === 'signingIn' || name === 'completing' || name === 'opening';
}

/** A further try leaves on the screen what went wrong before. */
function completing(state: LaunchState, place: Place): LaunchState {
  if (state.name !== 'failed') return { name: 'completing', place, tries: 1 };
  return { name: 'completing', place, tries: state.tries + 1, trouble: state.trouble };
}

function completed(state: LaunchState, actions: string[]): LaunchState {
  if (state.name !== 'completing') return state;
  const { place, tries } = state;
  if (actions.length) return { name: 'form', place, actions };
  return isLedOn(place) ? { name: 'opening', place, tries } : { name: 'arrived' };
}

/** Whoever has a page to go on with stays there; on the start page the launch tries again. */
function failed(state: LaunchState, trouble: Trouble): LaunchState {
  const place = placeIn(state);
  if (place === 'signIn') return { name: 'signIn', isOpen: true, notice: 'wentWrong' };
  if (place !== 'start') return { name: 'arrived' };
  return { name: 'failed', tries: 'tries' in state ? state.tries : 1, trouble };
}

function placeIn(state: LaunchState): Place {
  if ('place' in state) return state.place;
  return state.name === 'signingIn' ? 'signIn' : 'start';
}

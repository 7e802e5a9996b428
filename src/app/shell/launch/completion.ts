import { HttpErrorResponse } from '@angular/common/http';
import { Observable, OperatorFunction, catchError, of } from 'rxjs';
import { ApiReply, isUndecided, loggable } from '../../core/http/api-reply';
import { ChinaUserInfo } from '../../core/records/user';
import { isConnected } from '../../device/network';
import { LaunchEvent } from './launch-state';

/** Has the backend complete a stored session, and puts its user into the store. */
export interface Completion {
  /** Tells what became of it; never fails. */
  ask(country: string): Observable<LaunchEvent>;
}

export interface CompletionReply extends ApiReply {
  phoneRegistered?: 0 | 1;
  userExists?: 0 | 1;
  userInfo?: ChinaUserInfo;
}

/** Longer than an answer takes on a crowded network; after it, a request counts as unanswered. */
export const answerLimit = { patience: 20_000 };

export const refused: LaunchEvent = { name: 'failed', trouble: 'refused' };
export const sessionOver: LaunchEvent = { name: 'sessionOver' };

/** Turns a failure into the event that tells of it. Only a service that has answered ends a session. */
export function orTrouble(): OperatorFunction<LaunchEvent, LaunchEvent> {
  return catchError((error: unknown) => {
    console.warn('The launch is held up.', loggable(error));
    if (error instanceof HttpErrorResponse && !isUndecided(error)) return of(sessionOver);
    return of<LaunchEvent>({ name: 'failed', trouble: isConnected() ? 'unanswered' : 'offline' });
  });
}

import { NEVER, Observable, OperatorFunction, map, merge, retry, timer } from 'rxjs';
import { reconnected$ } from '../../device/network';
import { Refused } from './api-reply';

/**
 * For what a whole evening hangs on: asks until an answer has it, ever more rarely, and at once when the network is back.
 * `failed` runs after each try in vain, and may say when to try again sooner.
 */
export function untilThere<T extends object>(
  hasIt: (reply: T) => unknown,
  failed: () => Observable<unknown> = () => NEVER,
): OperatorFunction<T | null, T> {
  return (answer) =>
    answer.pipe(
      map((reply) => {
        if (!reply || !hasIt(reply)) throw new Refused();
        return reply;
      }),
      retry({
        delay: (_, tries) => merge(timer(tries * 2_000), reconnected$, failed()),
      }),
    );
}

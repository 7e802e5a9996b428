import { ObservableInput, firstValueFrom, from, timeout } from 'rxjs';

/** How long the guest waits for an answer. */
export const patienceMs = 30_000;

/** The answer to a request for which the guest has to wait. One that does not come is a failure: browsers wait on. */
export function answerOf<T>(request: ObservableInput<T>): Promise<T> {
  return firstValueFrom(from(request).pipe(timeout(patienceMs)));
}

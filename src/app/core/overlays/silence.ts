/** So many sessions have ended since the app was opened. */
let ended = 0;
let isSilent = false;

/** Changes with each sign-out: what was asked before one must not act on the session after it. */
export const endedSessions = () => ended;

/** Whoever is out has read why. They read nothing else until they tap something, unless they were not in yet. */
export function endSession(wasIn = true): void {
  ended++;
  isSilent ||= wasIn;
}

/** Whether what is said now is not for whoever uses the phone. */
export const isUnheard = () => isSilent;

export function listenAgain(): void {
  isSilent = false;
}

/** For the answer to a deed of a session that has ended: what its caller makes of it at once is not said. */
export function silenceForNow(): void {
  if (isSilent) return;
  isSilent = true;
  setTimeout(listenAgain);
}

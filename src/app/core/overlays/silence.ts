/** So many sessions have ended since the app was opened. */
let ended = 0;
let isSilent = false;

export const endedSessions = () => ended;

/** Whoever is out has read why. They read nothing else until they tap something. */
export function endSession(): void {
  ended++;
  isSilent = true;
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

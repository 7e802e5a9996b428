import { Signal } from '@angular/core';

/** Someone at the outlet asks the guest to sing along. */
export interface DuetRequest {
  /** The editions name them differently. */
  id: string | number;
  name: string;
  picture?: string;
  /** The song's path. */
  song: string;
  /** When it was asked; unless renewed, the request is the same one. */
  date?: number;
  /** Until when the other one waits, by the phone's clock, where that is known. */
  until?: number;
}

/** How long whoever asks waits for an answer, in milliseconds. */
export const patience = 30_000;

export abstract class DuetRequests {
  /** One at a time; the next one comes once it is answered. */
  abstract readonly current: Signal<DuetRequest | undefined>;
  abstract answer(request: DuetRequest, accepts: boolean): Promise<void>;
}

export const sameRequest = (a?: DuetRequest, b?: DuetRequest) => a?.id === b?.id && a?.date === b?.date;

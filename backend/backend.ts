import type { Codes } from './auth/codes.ts';
import type { Tokens } from './auth/tokens.ts';
import type { Uploads } from './files/uploads.ts';
import type { Push } from './realtime/push.ts';
import type { Bookings } from './world/bookings.ts';
import type { Night } from './world/night.ts';
import type { Queues } from './world/queues.ts';
import type { Answers } from './world/answers.ts';
import type { Transfers } from './world/transfers.ts';
import type { World } from './world/world.ts';

/** What all services share. */
export interface Backend {
  world: World;
  queues: Queues;
  bookings: Bookings;
  night: Night;
  transfers: Transfers;
  answers: Answers;
  push: Push;
  tokens: Tokens;
  codes: Codes;
  uploads: Uploads;
}

import type { Codes } from './auth/codes.ts';
import type { Tokens } from './auth/tokens.ts';
import type { Uploads } from './files/uploads.ts';
import type { Push } from './realtime/push.ts';
import type { Queues } from './world/queues.ts';
import type { World } from './world/world.ts';

/** What all services share. */
export interface Backend {
  world: World;
  queues: Queues;
  push: Push;
  tokens: Tokens;
  codes: Codes;
  uploads: Uploads;
}

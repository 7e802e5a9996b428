/*
 * Builds everything the services share around one `World` and replaces it as a whole.
 * `createBackend` wires the parts together; `Present` holds the result and starts and stops its
 * `night` and `answers`. Users should read `present.backend` anew for each request, since `start`
 * puts another object there.
 */
import { Codes } from './auth/codes.ts';
import { Tokens } from './auth/tokens.ts';
import { Uploads } from './files/uploads.ts';
import { tellBalances } from './realtime/balances.ts';
import type { Push } from './realtime/push.ts';
import { Answers } from './world/people/answers.ts';
import { Bookings } from './world/stage/bookings.ts';
import { Night } from './world/stage/night.ts';
import { Queues } from './world/stage/queues.ts';
import type { SharedRecords } from './world/shared-records.ts';
import { Transfers } from './world/stage/transfers.ts';
import { World } from './world/world.ts';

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
  /**
   * Handed in and not created here, so it can outlast a world if the same records are passed
   * again.
   */
  shared: SharedRecords;
}

/** The backend of the moment. Nothing but this holds on to it between two requests, so that a reset forgets everything. */
export class Present {
  /**
   * Unset until the first `start`, which must therefore come before `stop` and before any request.
   */
  backend!: Backend;
  private readonly create: () => Backend;

  constructor(create: () => Backend) {
    this.create = create;
  }

  /** Begins a new world. */
  start(): void {
    // Nothing here ends the backend that is replaced, so `stop` has to be called first.
    this.backend = this.create();
    this.backend.night.start();
    this.backend.answers.start();
  }

  stop(): void {
    this.backend.night.stop();
    this.backend.answers.stop();
    this.backend.world.end();
  }
}

export function createBackend(assetHost: string, push: Push, shared: SharedRecords): Backend {
  // `reaches` is passed without its object and so must not rely on `this`.
  const world = new World(assetHost, push.reaches);
  const queues = new Queues(world, push);
  const transfers = new Transfers(world.tree, queues);
  const backend: Backend = {
    world,
    queues,
    bookings: new Bookings(world, queues),
    night: new Night(world, queues, push),
    transfers,
    answers: new Answers(world, transfers),
    push,
    tokens: new Tokens(),
    codes: new Codes(),
    uploads: new Uploads(assetHost),
    shared,
  };
  // Comes after the object is built, because `tellBalances` needs the whole backend.
  world.people.onChange((...change) => tellBalances(backend, ...change));
  return backend;
}

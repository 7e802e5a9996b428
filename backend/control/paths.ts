import type { Backend } from '../backend.ts';
import { Refusal } from '../http/answer.ts';
import type { Origin, Request } from '../http/origin.ts';
import type { Control, Order } from './control.ts';
import { addVisitPaths } from './visit-paths.ts';

interface Pushed {
  /** Sends a frame (`action`) or a Socket.IO event (`event`) to everyone in it. */
  room?: string;
  action?: string;
  event?: string;
  data?: unknown;
  times?: number;
  /** Writes `value` into the realtime database; null removes what is there. */
  path?: string;
  value?: unknown;
}

/** Adds an order that every origin takes. */
export type On = <Body>(method: string, path: string, handle: (body: Body) => unknown) => void;

/** The paths by which a test steers the services. Every origin has them, for callers on this machine. */
export function addControlPaths(origin: Origin, control: Control, backend: Backend): void {
  const { world, queues, answers, tokens, push, night } = backend;
  const lifetimes = { ...tokens.lifetimes };
  const country = world.ipCountry;

  const on: On = <Body>(method: string, path: string, handle: (body: Body) => unknown) =>
    origin.on(method, `/__control${path}`, (request) => {
      onlyFromHere(request);
      return handle((request.body ?? {}) as Body) ?? { done: true };
    });

  on<Order>('POST', '', (order) => control.order(order));

  on('POST', '/reset', () => {
    control.reset();
    // Nobody is called on stage for a song of an earlier test.
    for (const outlet of world.outlets)
      for (const { key, singers } of queues.of(outlet))
        if (singers.some(({ account }) => account.password)) queues.remove(outlet, key);
    // Nor asked what an earlier test has left unanswered.
    for (const uid of Object.keys(world.tree.get('users') ?? {}))
      for (const asked of ['invitations', 'invitation_slot', 'pending_slot'])
        world.tree.remove(`users/${uid}/${asked}`);
    night.start();
    night.speed = 1;
    answers.order = {};
    tokens.lifetimes = { ...lifetimes };
    world.ipCountry = country;
  });

  on('GET', '/requests', () => control.received);

  on<Pushed>('POST', '/push', ({ room = '', action, event, data, times = 1, path, value }) => {
    if (path) world.tree.set(path, value);
    for (let time = 0; time < times; time++) {
      if (action) push.frame(room, action, data);
      if (event) push.event(room, event, data);
    }
  });

  origin.on('GET', '/__control/tree', (request) => {
    onlyFromHere(request);
    return { value: world.tree.get(request.query['path'] ?? '') };
  });

  on<{ country: string }>('POST', '/country', (body) => {
    world.ipCountry = body.country;
  });

  on<{ expire?: 'access' | 'refresh'; lifetimes?: object }>('POST', '/tokens', (body) => {
    if (body.expire) tokens.expire(body.expire);
    Object.assign(tokens.lifetimes, body.lifetimes);
  });

  addVisitPaths(on, backend);
}

function onlyFromHere({ from }: Request): void {
  if (!/^(::1|(::ffff:)?127\..*)$/.test(from)) throw new Refusal(403, { message: 'Only from this machine.' });
}

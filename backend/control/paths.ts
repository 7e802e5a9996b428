import type { Present } from '../backend.ts';
import type { Origin } from '../http/origin.ts';
import type { Control, Order } from './control.ts';
import { addVisitPaths } from './visit-paths.ts';

interface Pushed {
  /** Sends a frame (`action`) or a Socket.IO event (`event`) to everyone in it. */
  room?: string;
  action?: string;
  event?: string;
  /** Sends a live event named `key` to whoever has subscribed to it. */
  destination?: string;
  key?: string;
  data?: unknown;
  times?: number;
  /** Writes `value` into the realtime database; null removes what is there. */
  path?: string;
  value?: unknown;
}

/** Adds an order that every origin takes. */
export type On = <Body>(method: string, path: string, handle: (body: Body) => unknown) => void;

/** The paths by which a test steers the services. Every origin has them. */
export function addControlPaths(
  origin: Origin,
  control: Control,
  present: Present,
  reset: (careless?: boolean) => void,
): void {
  const on: On = <Body>(method: string, path: string, handle: (body: Body) => unknown) =>
    origin.on(
      method,
      `/__control${path}`,
      (request) => handle((request.body ?? {}) as Body) ?? { done: true },
    );

  on<Order>('POST', '', (order) => control.order(order));

  on<{ match?: string }>('POST', '/release', ({ match }) => control.release(match));

  on<{ careless?: boolean }>('POST', '/reset', ({ careless }) => reset(careless));

  on('GET', '/requests', () => control.received);

  on<Pushed>('POST', '/push', (order) => {
    const { room = '', action, event, destination, key = '', data, times = 1, path, value } = order;
    const { world, push } = present.backend;
    if (path) world.tree.set(path, value);
    for (let time = 0; time < times; time++) {
      if (action) push.frame(room, action, data);
      if (event) push.event(room, event, data);
      if (destination) push.live(destination, key, data);
    }
  });

  origin.on('GET', '/__control/tree', (request) => {
    return { value: present.backend.world.tree.get(request.query['path'] ?? '') };
  });

  on<{ country: string }>('POST', '/country', (body) => {
    present.backend.world.ipCountry = body.country;
  });

  on<{ expire?: 'access' | 'refresh'; lifetimes?: object }>('POST', '/tokens', (body) => {
    const { tokens } = present.backend;
    if (body.expire) tokens.expire(body.expire);
    Object.assign(tokens.lifetimes, body.lifetimes);
  });

  addVisitPaths(on, present);
}

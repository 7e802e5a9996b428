/*
 * Builds the services around one `Control`, one `Present` and one `push`, then starts them on
 * neighbouring ports. The areas add their paths, fillings and join handlers before `present`
 * starts, so that the first world has them. Handlers look up `present.backend` when they need it,
 * which lets `reset` replace the world while the ports stay open. Whatever runs is listed in
 * `running`, for `stop` to end.
 */
import { addAreas } from './areas.ts';
import { accountPaths, appPaths, publicPaths } from './auth/callers.ts';
import { type Backend, Present, createBackend } from './backend.ts';
import { carelessly } from './control/careless.ts';
import { Control } from './control/control.ts';
import { addControlPaths } from './control/paths.ts';
import { startDatabase } from './database/server.ts';
import { claimPort } from './http/claim-port.ts';
import { Origin } from './http/origin.ts';
import { type LiveEvents, startLiveEvents } from './live-events/server.ts';
import type { Push } from './realtime/push.ts';
import { openSocketIo } from './realtime/socket-io.ts';
import { SocketHost } from './realtime/socket-host.ts';
import { frameKey } from './settings.ts';
import { SharedRecords } from './world/shared-records.ts';

/** Starts every service, each on a port of its own from the first on. */
export async function startServices(firstPort: number): Promise<{ stop(): Promise<void> }> {
  const control = new Control();
  const origins = {
    international: new Origin('international backend', control),
    china: new Origin('China backend', control),
    account: new Origin('account, core and gateway service', control),
    files: new Origin('file host', control),
    sockets: new Origin('socket host', control),
  };
  // The order of the keys above decides the ports: with 8101 as the first, the file host, at index
  // 3, gets 8104.
  const inOrder = Object.values(origins);
  const assetHost = `http://localhost:${firstPort + inOrder.indexOf(origins.files)}`;

  const joins: ((room: string, backend: Backend) => void)[] = [];
  // Looks up the backend at each join, so that the handlers get the new one after a reset.
  const joined = (room: string) => joins.forEach((act) => act(room, present.backend));
  const socketHost = new SocketHost(origins.sockets.server, joined);
  const ios = [origins.international, origins.china].map(({ server }) => openSocketIo(server, joined));
  // Set late in the start; until then `push.live` sends nothing.
  let liveEvents: LiveEvents | undefined;
  let isCareless = false;
  const told = (data: unknown) => (isCareless ? carelessly(data) : data);
  const push: Push = {
    frame: (room, action, data) => socketHost.send(room, action, told(data)),
    event: (room, name, msg) => ios.forEach((io) => io.to(room).emit(name, { msg: told(msg) })),
    live: (destination, key, payload) => liveEvents?.publish(destination, key, told(payload)),
    reaches: (room) => socketHost.reaches(room),
    meets: (uid, room) => {
      // Looks for a socket that is in both rooms, on the international backend only. A room that
      // nobody has joined is undefined here and gives false.
      const [own, other] = [uid, room].map((name) => ios[0].sockets.adapter.rooms.get(name));
      return [...(own ?? [])].some((socket) => other?.has(socket));
    },
  };

  const shared = new SharedRecords();
  const fillings: ((backend: Backend) => void)[] = [];
  const present = new Present(() => {
    const backend = createBackend(assetHost, push, shared);
    if (isCareless) backend.world.tree.asWritten = carelessly;
    fillings.forEach((fill) => fill(backend));
    return backend;
  });
  await addAreas({
    app: appPaths(present, origins),
    account: accountPaths(present, origins.account),
    files: publicPaths(present, origins.files),
    sockets: publicPaths(present, origins.sockets),
    share: (name, fields) => shared.add(name, fields),
    fill: (filling) => fillings.push(filling),
    onJoin: (act) => joins.push(act),
  });
  present.start();

  let database: Awaited<ReturnType<typeof startDatabase>> | undefined;
  const reset = (careless = false) => {
    // Comes before `present.start`, since the new world is built according to it.
    isCareless = careless;
    control.reset();
    present.stop();
    present.start();
    // The phones connect again by themselves, and read the new world.
    database?.disconnect();
  };
  for (const origin of inOrder) addControlPaths(origin, control, present, reset);

  const running: { stop(): unknown }[] = [
    present,
    socketHost,
    ...ios.map((io) => ({ stop: () => io.close() })),
    ...inOrder,
  ];
  const stop = async () => {
    await Promise.all(running.map((service) => service.stop()));
  };
  const starts = inOrder.map((origin, index) =>
    claimPort(firstPort + index, origin.name, (port) => origin.start(port)),
  );
  const verifyToken = (token: string) => present.backend.tokens.uid(token, 'account') !== undefined;
  try {
    await Promise.all(starts);
    const events = (port: number) => startLiveEvents(port, { verifyToken, frameKey });
    // The five origins have the first ports, so with 8101 as the first these two get 8106 and
    // 8107.
    liveEvents = await claimPort(firstPort + 5, 'live events', events);
    // Listed at once, so that it is stopped too if the database fails to start.
    running.push(liveEvents);
    database = await claimPort(firstPort + 6, 'realtime database', (port) =>
      startDatabase(port, () => present.backend.world.tree),
    );
    running.push(database);
  } catch (error) {
    // The caller gets no `stop` from a failed start, so the ports already taken are released here.
    await stop();
    throw error;
  }
  return { stop };
}

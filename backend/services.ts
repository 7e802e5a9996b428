import { addAreas } from './areas.ts';
import { accountPaths, appPaths, publicPaths } from './auth/callers.ts';
import { Codes } from './auth/codes.ts';
import { Tokens } from './auth/tokens.ts';
import type { Backend } from './backend.ts';
import { Control } from './control/control.ts';
import { addControlPaths } from './control/paths.ts';
import { startDatabase } from './database/server.ts';
import { Uploads } from './files/uploads.ts';
import { claimPort } from './http/claim-port.ts';
import { Origin } from './http/origin.ts';
import { startLiveEvents } from './live-events/server.ts';
import { tellBalances } from './realtime/balances.ts';
import type { Push } from './realtime/push.ts';
import { openSocketIo } from './realtime/socket-io.ts';
import { SocketHost } from './realtime/socket-host.ts';
import { Answers } from './world/answers.ts';
import { Bookings } from './world/bookings.ts';
import { Night } from './world/night.ts';
import { Queues } from './world/queues.ts';
import { frameKey } from './settings.ts';
import { Transfers } from './world/transfers.ts';
import { World } from './world/world.ts';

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
  const inOrder = Object.values(origins);
  const assetHost = `http://localhost:${firstPort + inOrder.indexOf(origins.files)}`;

  const socketHost = new SocketHost(origins.sockets.server);
  const io = openSocketIo(origins.international.server);
  const push: Push = {
    frame: (room, action, data) => socketHost.send(room, action, data),
    event: (room, name, msg) => io.to(room).emit(name, { msg }),
    reaches: (room) => socketHost.reaches(room),
  };

  const world = new World(assetHost, push.reaches);
  const queues = new Queues(world, push);
  const bookings = new Bookings(world, queues);
  const night = new Night(world, queues, push);
  const transfers = new Transfers(world.tree, queues);
  const answers = new Answers(world, transfers);
  const [tokens, codes, uploads] = [new Tokens(), new Codes(), new Uploads(assetHost)];
  const backend: Backend = {
    world,
    queues,
    bookings,
    night,
    transfers,
    answers,
    push,
    tokens,
    codes,
    uploads,
  };
  world.people.onChange((...change) => tellBalances(push, ...change));

  await addAreas({
    app: appPaths(backend, origins),
    account: accountPaths(backend, origins.account),
    files: publicPaths(backend, origins.files),
    sockets: publicPaths(backend, origins.sockets),
  });
  for (const origin of inOrder) addControlPaths(origin, control, backend);

  const running: { stop(): unknown }[] = [night, answers, socketHost, { stop: () => io.close() }, ...inOrder];
  const stop = async () => {
    await Promise.all(running.map((service) => service.stop()));
  };
  const starts = inOrder.map((origin, index) =>
    claimPort(firstPort + index, origin.name, (port) => origin.start(port)),
  );
  const verifyToken = (token: string) => tokens.uid(token, 'account') !== undefined;
  try {
    await Promise.all(starts);
    const events = (port: number) => startLiveEvents(port, { verifyToken, frameKey });
    running.push(await claimPort(firstPort + 5, 'live events', events));
    const database = (port: number) => startDatabase(port, world.tree);
    running.push(await claimPort(firstPort + 6, 'realtime database', database));
  } catch (error) {
    await stop();
    throw error;
  }
  night.start();
  answers.start();
  return { stop };
}

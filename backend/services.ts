import { readdir } from 'node:fs/promises';
import { accountPaths, appPaths, publicPaths } from './auth/callers.ts';
import { Codes } from './auth/codes.ts';
import { Tokens } from './auth/tokens.ts';
import type { Backend } from './backend.ts';
import { Control } from './control/control.ts';
import { addControlPaths } from './control/paths.ts';
import { Uploads } from './files/uploads.ts';
import { Origin } from './http/origin.ts';
import type { Services } from './http/paths.ts';
import type { Push } from './realtime/push.ts';
import { openSocketIo } from './realtime/socket-io.ts';
import { SocketHost } from './realtime/socket-host.ts';
import { Night } from './world/night.ts';
import { Queues } from './world/queues.ts';
import { userInfo } from './world/records.ts';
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
  const all = Object.values(origins);

  const socketHost = new SocketHost(origins.sockets.server);
  const io = openSocketIo(origins.international.server);
  const push: Push = {
    frame: (room, action, data) => socketHost.send(room, action, data),
    event: (room, name, msg) => io.to(room).emit(name, { msg }),
  };

  const assetHost = `http://localhost:${firstPort + all.indexOf(origins.files)}`;
  const world = new World(assetHost);
  const queues = new Queues(world, push);
  const backend: Backend = {
    ...{ world, queues, push },
    tokens: new Tokens(),
    codes: new Codes(),
    uploads: new Uploads(assetHost),
  };
  world.people.onChange((person) => push.event(person.uid, 'upsertuser', userInfo(person)));

  await addAreas({
    app: appPaths(backend, origins),
    account: accountPaths(backend, origins.account),
    files: publicPaths(backend, origins.files),
    sockets: publicPaths(backend, origins.sockets),
  });
  const night = new Night(world, queues);
  for (const origin of all) addControlPaths(origin, control, backend, night);

  const stop = async () => {
    night.holdStill();
    socketHost.close();
    await Promise.all([io.close(), ...all.map((origin) => origin.close())]);
  };
  try {
    await Promise.all(all.map((origin, index) => origin.listen(firstPort + index)));
    // The live events (+5) and the realtime database (+6, on `world.tree`) start here.
  } catch (error) {
    await stop();
    throw error;
  }
  night.goOn();
  return { stop };
}

/** Every file in `api/` is an area; its default export adds the area's paths. */
async function addAreas(services: Services): Promise<void> {
  const files = await readdir(new URL('api/', import.meta.url));
  for (const file of files.filter((name) => !name.endsWith('.test.ts'))) {
    const area = (await import(`./api/${file}`)) as { default: (services: Services) => void };
    area.default(services);
  }
}

import { createServer } from 'node:net';
import { availableParallelism } from 'node:os';

/** An app has one port, and its local services have the seven after it. */
export const portsEach = 8;

/** So many journeys run side by side, each with an app and local services of its own. */
export const journeyWorkers = Math.min(availableParallelism(), 16);

/** The port of the app that a worker's journeys visit. */
export function journeyPort(worker = Number(process.env.TEST_PARALLEL_INDEX ?? 0)) {
  return (Number(process.env.TEST_PORT) || 8200) + worker * portsEach;
}

/** Ends with a clear word when something else holds one of the ports. */
export async function needPorts(first, count, hint) {
  for (let port = first; port < first + count; port++) {
    if (await isFree(port)) continue;
    console.error(`Port ${port} is taken by another program. End it, or choose other ports: ${hint}`);
    process.exit(1);
  }
}

function isFree(port) {
  return new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, () => probe.close(() => resolve(true)));
  });
}

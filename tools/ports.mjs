import { createServer } from 'node:net';

/** How many ports the local services take after the app's own. */
export const servicePorts = 7;

/** Ends with a clear word when something else holds one of the ports. */
export async function needPorts(first, count, hint) {
  for (let port = first; port < first + count; port++) {
    if (await isFree(port)) continue;
    console.error(`Port ${port} is taken by another program. ${hint}`);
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

/*
 * Starts the services from `SERVICES_PORT` or 8101 on and stops them at SIGINT or SIGTERM; a
 * failed start sets the exit code 1.
 */
import { startServices } from './services.ts';

const firstPort = Number(process.env['SERVICES_PORT'] ?? 8101);

try {
  const services = await startServices(firstPort);
  console.info(`The local services are ready on the ports from ${firstPort} on.`);
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void services.stop().then(() => process.exit()));
  }
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}

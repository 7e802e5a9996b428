import { readdir } from 'node:fs/promises';
import type { Services } from './http/paths.ts';

/** Every file in `api/` is an area; its default export adds the area's paths. */
export async function addAreas(services: Services): Promise<void> {
  const files = await readdir(new URL('api/', import.meta.url));
  for (const file of files.filter((name) => !name.endsWith('.test.ts'))) {
    const area = (await import(`./api/${file}`)) as { default: (services: Services) => void };
    area.default(services);
  }
}

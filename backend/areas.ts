import { readdir } from 'node:fs/promises';
import type { Services } from './http/paths.ts';

/** Every file in `api/` and its folders with a default export is an area, and adds its paths. */
export async function addAreas(services: Services): Promise<void> {
  const files = await readdir(new URL('api/', import.meta.url), { recursive: true });
  for (const file of files.filter((name) => /(?<!\.test)\.ts$/.test(name)).toSorted()) {
    const area = (await import(`./api/${file}`)) as { default?: (services: Services) => void };
    area.default?.(services);
  }
}

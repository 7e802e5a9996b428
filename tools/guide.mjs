// Where the guide sends a reader, there must be something to see.
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './run.mjs';

const guide = readFileSync(join(root, 'CONTRIBUTING.md'), 'utf8');
const named = [...guide.matchAll(/`([\w./-]+\/[\w./-]*)`/g)].map(([, path]) => path);
const gone = named.filter((path) => !['', 'src/app'].some((folder) => existsSync(join(root, folder, path))));
for (const path of gone) console.error(`CONTRIBUTING.md names ${path}, which is not there.`);
process.exitCode = gone.length ? 1 : 0;

import { readFileSync, writeFileSync } from 'node:fs';

/** Changes a generated file, and says so when a newer template no longer has what is to be changed. */
export function edit(file: string, changes: Record<string, string>): void {
  let text = readFileSync(file, 'utf8');
  for (const [from, to] of Object.entries(changes)) {
    if (!text.includes(from)) throw new Error(`${file} has no "${from}" any more.`);
    text = text.replaceAll(from, to);
  }
  writeFileSync(file, text);
}

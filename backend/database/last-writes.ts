import { keysOf } from './keys.ts';
import { fromJson } from './value.ts';

/** What a client left to be written when its connection ends. */
export class LastWrites {
  private readonly planned = new Map<string, unknown>();

  add(path: string, value: unknown): void {
    fromJson(value, null, 0); // refuses now what cannot be stored: later nobody would hear of it
    this.cancel(path);
    this.planned.set(normalised(path), value);
  }

  /** Cancels what was planned for a path and everything below it. */
  cancel(path: string): void {
    const cancelled = normalised(path);
    for (const planned of this.planned.keys())
      if (planned.startsWith(cancelled)) this.planned.delete(planned);
  }

  [Symbol.iterator](): Iterator<[path: string, value: unknown]> {
    return this.planned.entries();
  }
}

function normalised(path: string): string {
  return keysOf(path)
    .map((key) => `${key}/`)
    .join('');
}

import { StoredKey } from './stored-keys';

/** One value that the phone keeps while the app is closed. Installed apps of earlier versions share the keys. */
export interface Stored<T> {
  read(): T;
  write(value: T): void;
  forget(): void;
}

/** On a phone without room the app goes on, and the value is as it was. */
function keep(key: string, text: string): void {
  try {
    localStorage.setItem(key, text);
  } catch {
    console.warn(`The phone has no room for "${key}".`);
  }
}

export function storedText(key: StoredKey, otherwise = ''): Stored<string> {
  return {
    read: () => localStorage.getItem(key) || otherwise,
    write: (text) => keep(key, text),
    forget: () => localStorage.removeItem(key),
  };
}

/** Kept as JSON. What cannot be read, or is no `sound` value, counts as not there. */
export function storedRecord<T>(
  key: StoredKey,
  otherwise: T,
  sound: (value: unknown) => boolean = (value) => value != null,
): Stored<T> {
  return {
    read: () => {
      try {
        const value: unknown = JSON.parse(localStorage.getItem(key) ?? 'null');
        return sound(value) ? (value as T) : otherwise;
      } catch {
        return otherwise;
      }
    },
    write: (value) => keep(key, JSON.stringify(value)),
    forget: () => localStorage.removeItem(key),
  };
}

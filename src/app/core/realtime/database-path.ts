/** The address of a node of the realtime database; only `dbPath` makes one. */
export type DatabasePath = string & { readonly madeBy: 'dbPath' };

const notInAKey = /[.#$[\]/\u0000-\u001f\u007f]/;

/**
 * Joins keys to a path. A value from outside (a scanned code, an address) can name a key, never another
 * place: one that no key can hold is refused, and so is an empty one, which would name the parent.
 */
export function dbPath(...keys: (string | number)[]): DatabasePath {
  for (const key of keys) {
    if (key === '' || notInAKey.test(String(key)))
      throw new Error(`${JSON.stringify(key)} is no key of the realtime database.`);
  }
  return keys.join('/') as DatabasePath;
}

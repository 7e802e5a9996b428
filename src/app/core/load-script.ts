/**
 * Keeps one promise per address, so that callers share a script whether it is still loading or
 * already there.
 */
const patience = 15_000;
const loaded = new Map<string, Promise<void>>();

/** Runs a provider's script, once. One that has failed is tried again. */
export function loadScript(address: string): Promise<void> {
  const known = loaded.get(address);
  if (known) return known;
  const script = Object.assign(document.createElement('script'), { src: address });
  const loading = new Promise<void>((resolve, reject) => {
    const fail = () => reject(new Error('A script did not load.'));
    script.onload = () => resolve();
    script.onerror = fail;
    setTimeout(fail, patience);
  });
  loaded.set(address, loading);
  // Forgetting the address allows another try; callers still see the rejection, since they hold
  // `loading` itself.
  loading.catch(() => {
    loaded.delete(address);
    script.remove();
  });
  document.head.append(script);
  return loading;
}

import { isNative } from './platform';

/** What is kept here outlives a reinstall on phones that allow it. A browser has only its local storage. */
export async function readSecure(key: string): Promise<string | null> {
  if (!isNative()) return localStorage.getItem(key);
  const { SecureStorage } = await import('@aparajita/capacitor-secure-storage');
  return SecureStorage.getItem(key);
}

export async function writeSecure(key: string, value: string): Promise<void> {
  if (!isNative()) return localStorage.setItem(key, value);
  const { SecureStorage } = await import('@aparajita/capacitor-secure-storage');
  await SecureStorage.setItem(key, value);
}

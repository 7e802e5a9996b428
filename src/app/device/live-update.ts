import { isNative } from './platform';

export interface Bundle {
  version: string;
  /** `pending` was downloaded and never ran; `failed` did not start and was taken back. */
  status: 'active' | 'pending' | 'failed';
}

const load = () => import('@capawesome/capacitor-live-update');

/** Tells that the running bundle has started; without this the phone goes back to the one before. */
export async function bundleStarted(): Promise<void> {
  if (!isNative()) return;
  const { LiveUpdate } = await load();
  const { currentBundleId, previousBundleId, rollback } = await LiveUpdate.ready();
  // The bundle that this one replaced makes room; one that failed stays, so that it is known and not tried again.
  if (previousBundleId && previousBundleId !== currentBundleId && !rollback)
    await LiveUpdate.deleteBundle({ bundleId: previousBundleId }).catch(() => undefined);
}

export async function listBundles(): Promise<Bundle[]> {
  if (!isNative()) return [];
  const { LiveUpdate } = await load();
  const [{ bundleIds }, { bundleId: active }, { bundleIds: failed }] = await Promise.all([
    LiveUpdate.getDownloadedBundles(),
    LiveUpdate.getCurrentBundle(),
    LiveUpdate.getBlockedBundles(),
  ]);
  return bundleIds.map((version) => ({
    version,
    status: version === active ? 'active' : failed.includes(version) ? 'failed' : 'pending',
  }));
}

/** Downloads a bundle and checks its signature; `progress` gets per cent. */
export async function downloadBundle(
  version: string,
  url: string,
  progress: (percent: number) => void,
): Promise<void> {
  const { LiveUpdate } = await load();
  const listener = await LiveUpdate.addListener('downloadBundleProgress', (event) => {
    if (event.bundleId === version) progress(event.progress * 100);
  });
  await LiveUpdate.downloadBundle({ bundleId: version, url }).finally(() => listener.remove());
}

/** The app's next start is on this bundle: the guest is in the middle of something now. */
export async function activateBundle(version: string): Promise<void> {
  const { LiveUpdate } = await load();
  await LiveUpdate.setNextBundle({ bundleId: version });
}

/*
 * Runs the bundle functions against a faked plugin that holds three bundles, of which 2 is active
 * and 1 is blocked.
 */
import { dropPhone, fakePhone } from '../../testing/fake-phone';
import { bundleStarted, listBundles } from './live-update';

describe('bundles', () => {
  afterEach(dropPhone);

  // Fakes a new phone with the given answer of `ready`. The returned list is filled later, as
  // `deleteBundle` is called.
  function phone(ready: object) {
    const deleted: string[] = [];
    fakePhone('android', {
      LiveUpdate: {
        ready: () => ready,
        getDownloadedBundles: () => ({ bundleIds: ['1', '2', '3'] }),
        getCurrentBundle: () => ({ bundleId: '2' }),
        getBlockedBundles: () => ({ bundleIds: ['1'] }),
        deleteBundle: ({ bundleId }: { bundleId: string }) => void deleted.push(bundleId),
      },
    });
    return deleted;
  }

  it('are pending until they have run, and never again after they failed', async () => {
    phone({});
    expect(await listBundles()).toEqual([
      { version: '1', status: 'failed' },
      { version: '2', status: 'active' },
      { version: '3', status: 'pending' },
    ]);
  });

  it('make room when the next one has started, but not when it was taken back', async () => {
    const replaced = phone({ previousBundleId: '1', currentBundleId: '2', rollback: false });
    await bundleStarted();
    expect(replaced).toEqual(['1']);
    // Here 3 differs from the current null, so the `rollback` flag alone keeps it from being
    // deleted.
    const failed = phone({ previousBundleId: '3', currentBundleId: null, rollback: true });
    await bundleStarted();
    expect(failed).toEqual([]);
  });
});

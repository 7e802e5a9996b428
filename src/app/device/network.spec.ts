/*
 * Runs the stream against fake timers and a stubbed `fetch`: a doubted network is told as lost
 * once, and as back at the first answer.
 */
import { connection$, doubtNetwork, isConnected } from './network';

it('tells of a network that counts as connected and carries nothing, and when it answers again', async () => {
  vi.useFakeTimers();
  const reach = vi.fn().mockRejectedValue(new Error('No answer'));
  vi.stubGlobal('fetch', reach);
  const told: boolean[] = [];
  const following = connection$.subscribe((isThere) => told.push(isThere));

  doubtNetwork();
  await vi.advanceTimersByTimeAsync(10_000);
  expect([told, isConnected()]).toEqual([[false], false]);

  reach.mockResolvedValue(new Response());
  // Looks failed at 0, 3, 6 and 9 s, so the one at 12 s falls into this step.
  await vi.advanceTimersByTimeAsync(3_000);
  expect([told, isConnected()]).toEqual([[false, true], true]);

  // Once answered, the looking ends: ten more seconds bring no request.
  const asked = reach.mock.calls.length;
  await vi.advanceTimersByTimeAsync(10_000);
  expect(reach).toHaveBeenCalledTimes(asked);
  following.unsubscribe();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

/*
 * Checks that injectOnceHere() acts only while its page is the one in front. The page is noted
 * when the function is injected, hence before the moves, and compared without its query.
 */
import { TestBed } from '@angular/core/testing';
import { beginVisit, goTo } from '../../../testing/visit';
import { injectOnceHere } from './still-here';

it.each([
  ['at once for whoever stands on the page', [], true],
  ['also when the page shows something else by now', ['my-subscription-detail?id=8'], true],
  ['not while another page lies over it', ['topup-success'], false],
  ['once that one is closed', ['topup-success', 'my-subscription-detail?id=7'], true],
])('a page leads on after an answer: %s', async (_, moves, leads) => {
  await beginVisit();
  await goTo('my-subscription-detail?id=7');
  const onceHere = TestBed.runInInjectionContext(injectOnceHere);
  for (const move of moves) await goTo(move);
  const act = vi.fn();
  onceHere(act);
  // Repeats the last address, which gives the asynchronous check time to run without leaving the
  // place.
  await goTo(moves.at(-1) ?? 'my-subscription-detail?id=7');
  expect(act).toHaveBeenCalledTimes(Number(leads));
});

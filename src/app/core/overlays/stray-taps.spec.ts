/*
 * Plays a finger that taps one spot while what lies there changes. `pile` takes the place of the
 * layout: both ways to ask the document for a point read it, and an element whose pointer events
 * are off lets the finger through. Fake timers move the time on between taps, and `top` then tells
 * what a finger would hit. The listeners are set up once for all tests, so each lets its timers
 * run out at the end.
 */
import { TestBed } from '@angular/core/testing';
import { followTaps } from '../under-way';
import { ignoreStrayTaps, noteMet } from './stray-taps';

const add = (name: string, parent: Element = document.body) =>
  parent.appendChild(document.createElement(name));
const alert = add('ion-alert');
/** What lies under the finger, the topmost last. Nothing has a place in the tests' document. */
let pile: HTMLElement[] = [];
const top = () => pile.findLast(({ style }) => style.pointerEvents !== 'none') ?? null;
/**
 * False when a listener has prevented the click, which is how a test sees that a tap was stopped.
 * A `detail` of 0 is what a click from the keyboard has.
 */
const tap = (target: Element | null = top(), detail = 1) => {
  const event = new MouseEvent('click', {
    detail,
    clientX: 100,
    clientY: 100,
    bubbles: true,
    cancelable: true,
  });
  return (target ?? document.body).dispatchEvent(event);
};
const rests = () => !!document.querySelector('.resting');
const change = (name: string, role?: string) =>
  alert.dispatchEvent(new CustomEvent(name, { bubbles: true, detail: { role } }));

beforeAll(() => {
  document.elementFromPoint = top;
  // The topmost comes first here, as in a browser, so the pile is turned round.
  document.elementsFromPoint = () => pile.toReversed();
  window.matchMedia = () => ({ matches: false }) as MediaQueryList;
  TestBed.runInInjectionContext(followTaps);
  ignoreStrayTaps();
});
beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  // Must come before the real timers are back, or what is still waiting would never run and its
  // elements would stay silenced.
  vi.runAllTimers();
  vi.useRealTimers();
});

it('lets a finger press on the same spot only what it has met there, until it has rested', () => {
  const [support, gift, dearer] = [add('button'), add('button'), add('button')];
  pile = [support];
  tap();
  pile.push(gift, dearer);
  vi.advanceTimersByTime(900);
  expect(top()).toBe(support);
  // An impatient one goes on, and begins anew with that.
  tap();
  // 1,800 ms after the first tap, but only 900 after the second, from which the rest is counted.
  // The next 200 make it 1,100, and the topmost is free.
  vi.advanceTimersByTime(900);
  expect(top()).toBe(support);
  vi.advanceTimersByTime(200);
  expect(top()).toBe(dearer);
});

it('hears whoever comes back to what has come, or aims elsewhere on it, but hammering only after a while', () => {
  const [support, gift] = [add('button'), add('button')];
  const tapAfter = (ms: number) => {
    vi.advanceTimersByTime(ms);
    const met = top();
    tap();
    return met;
  };
  // The pauses before each tap, and the index of the first that meets `gift`. With 300 ms between
  // them, six taps miss it and the seventh, at 2,100 ms, does not. With 700, the first misses and
  // the second meets it.
  for (const [pauses, heard] of [
    [[300, 300, 300, 300, 300, 700], 5],
    [[300, 300, 300, 300, 300, 300, 300, 300], 6],
    [[700, 700], 1],
  ] as const) {
    pile = [support];
    tap();
    pile = [gift];
    expect(pauses.map(tapAfter).indexOf(gift)).toBe(heard);
    vi.advanceTimersByTime(2_000);
  }
  pile = [support];
  tap();
  pile = [gift];
  vi.advanceTimersByTime(100);
  expect(top()).toBe(null);
  // Away from the tap at 100, 100, and so heard at once, with no time gone by.
  dispatchEvent(new MouseEvent('pointerdown', { clientX: 80 }));
  expect(top()).toBe(gift);
});

it('frees what it has silenced, also when the time ends while it looks', () => {
  const [support, gift] = [add('button'), add('button')];
  pile = [support];
  tap();
  pile.push(gift);
  const end = performance.now() + 1000;
  vi.advanceTimersByTime(999);
  const clock = vi.spyOn(performance, 'now');
  // The first reading is 0.1 ms before the end and the later ones are the end itself, so the time
  // runs out in the middle of one look.
  clock.mockReturnValue(end).mockReturnValueOnce(end - 0.1);
  vi.advanceTimersByTime(50);
  clock.mockRestore();
  expect(top()).toBe(gift);
});

it('stops a tap on what has come since the last picture, but not a keyboard, nor a finger that has scrolled', () => {
  const [support, gift] = [add('button'), add('button')];
  pile = [support];
  tap();
  pile.push(gift);
  expect(tap(gift, 0)).toBe(true);
  expect(tap(gift)).toBe(false);
  // A browser sends this when it takes a touch for scrolling.
  dispatchEvent(new Event('pointercancel'));
  vi.advanceTimersByTime(20);
  expect(top()).toBe(gift);
  expect(tap()).toBe(true);
});

it('leads back through two pages where the arrow of one lies over that of the other', () => {
  const arrow = () => Object.assign(add('button', add('ui-page-header')), { className: 'back' });
  pile = [arrow()];
  tap();
  pile = [arrow()];
  vi.advanceTimersByTime(100);
  expect(top()).toBe(pile[0]);
  pile = [add('button')];
  vi.advanceTimersByTime(100);
  expect(top()).toBe(null);
});

it('hears whoever has sent a toast away on what lay below it, but no double tap, and nothing else', () => {
  const [toast, edit, other] = [add('ion-toast'), add('button'), add('button')];
  // What lay below the toast when it was tapped is free after about 400 ms, anything else after
  // about 1,000.
  for (const [below, heardAfter] of [
    [edit, 400],
    [other, 1000],
  ] as const) {
    pile = [edit, toast];
    tap();
    pile = [below];
    vi.advanceTimersByTime(heardAfter - 50);
    expect(top()).toBe(null);
    vi.advanceTimersByTime(100);
    expect(top()).toBe(below);
    vi.advanceTimersByTime(2_000);
  }
  pile = [edit, toast];
  tap();
  pile = [edit];
  vi.advanceTimersByTime(300);
  tap();
  // 600 ms after the first tap, but 300 after the second, which has begun the 400 anew. With 150
  // more it is 450, and `edit` is free.
  vi.advanceTimersByTime(300);
  expect(top()).toBe(null);
  vi.advanceTimersByTime(150);
  expect(top()).toBe(edit);
});

it('lets all taps rest when a dialog comes or goes by itself, and not when a finger has swept it away', () => {
  vi.advanceTimersByTime(2_000);
  for (const name of ['willPresent', 'willDismiss']) {
    change(name);
    expect(rests()).toBe(true);
    vi.advanceTimersByTime(700);
    expect(rests()).toBe(false);
  }
  // The role tells a sweep of the finger from a dialog that goes by itself, which has none here.
  change('willDismiss', 'gesture');
  expect(rests()).toBe(false);
});

it('counts a press that gets no click, too', () => {
  const [send, photo] = [add('button'), add('button')];
  pile = [send];
  // No click reaches `send`; this call alone makes the tap on `photo` come too soon.
  noteMet(send);
  pile = [photo];
  expect(tap()).toBe(false);
});

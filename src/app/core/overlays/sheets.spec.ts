/*
 * Runs `Sheets` against the `ion-modal` elements it puts into the tests' document. A child
 * injector plays the page that provides the service, so destroying it plays the page going away.
 * The tests open sheets through `open` or `show`, hold back loaders or fire the framework's events
 * by hand to stop at one moment, and then compare the promised result with what is left in the
 * document.
 */
import {
  Component,
  DestroyRef,
  EnvironmentInjector,
  createEnvironmentInjector,
  inject,
  input,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { appProviders } from '../../../testing/app-providers';
import { followTaps } from '../under-way';
import { Dialogs } from './dialogs';
import { Sheets, injectClose } from './sheets';

/**
 * Shared by all tests here, so whoever counts with it resets it first.
 */
const ended = vi.fn();

@Component({ template: '{{ song() }}' })
class SongSheet {
  readonly song = input('');
  readonly close = injectClose<'sing' | 'leave'>();

  constructor() {
    inject(DestroyRef).onDestroy(ended);
  }
}

@Component({ template: 'Terms' })
class TermsSheet {}

describe('sheets', () => {
  const toast = vi.fn();
  let page: EnvironmentInjector;
  let sheets: Sheets;
  const shown = () => [...document.querySelectorAll('ion-modal')];
  const open = () => sheets.open(async () => SongSheet, { song: 'Moon' });
  const inView = () => shown().filter((sheet) => !sheet.classList.contains('overlay-hidden'));
  // `asked` in `Sheets` goes up only for what `isOfTap` takes for a tap, so `act` has to run right
  // after a click.
  const tap = <T>(act: () => T): T => {
    const button = document.createElement('button');
    document.body.append(button);
    button.click();
    button.remove();
    return act();
  };
  const isThere = (count = 1) => vi.waitFor(() => expect(inView()).toHaveLength(count));

  beforeEach(() => {
    toast.mockReset();
    TestBed.configureTestingModule({
      providers: [
        ...appProviders,
        provideRouter([
          { path: 'shop', loadComponent: () => vi.dynamicImportSettled().then(() => TermsSheet) },
          { path: '**', component: TermsSheet },
        ]),
        { provide: Dialogs, useValue: { toast } },
      ],
    });
    TestBed.runInInjectionContext(followTaps);
    // Provided anew, or `get` would hand out the root's `Sheets`, which does not end with
    // `page.destroy()`.
    page = createEnvironmentInjector([Sheets], TestBed.inject(EnvironmentInjector));
    sheets = page.get(Sheets);
  });
  // Some tests end with a sheet open, which the next would count as its own.
  afterEach(() => shown().forEach((sheet) => sheet.remove()));

  it('open once for two taps, and hand back what they were closed with', async () => {
    const taps = [open(), open()];
    await isThere();
    expect(shown().map(({ textContent }) => textContent)).toEqual(['Moon']);
    await shown()[0].dismiss('sing');
    // The second call finds the component in `shown` and resolves with undefined, without waiting
    // for the first.
    expect(await Promise.all(taps)).toEqual(['sing', undefined]);
    void open();
    await isThere();
  });

  it('open again, and once, while the last one is on its way out', async () => {
    const opened = open();
    await isThere();
    const [leaving] = shown();
    leaving.dispatchEvent(new CustomEvent('willDismiss'));
    void open();
    await isThere(2);
    // This tells `willDismiss` a second time. `isOpen` is false by then, so the entry in `shown`
    // that now belongs to the second sheet stays, and the third call below gets undefined.
    await leaving.dismiss();
    await opened;
    expect(await open()).toBeUndefined();
    expect(shown()).toHaveLength(1);
  });

  it('go with their page, also while they are on their way', async () => {
    const opened = open();
    page.destroy();
    expect(await opened).toBeUndefined();
    expect(shown()).toEqual([]);
  });

  it('go when what they are about has gone, however soon', async () => {
    const { closed, close } = sheets.show(SongSheet);
    // Comes before the element is made: `openOverlay` then removes it instead of presenting it,
    // and still resolves `closed`.
    close();
    await closed;
    expect(shown()).toEqual([]);
  });

  it('are all closed for the next page, but for a firm one, wherever it lies', async () => {
    const below = sheets.show(SongSheet);
    const firm = sheets.show(SongSheet, {}, { firm: true });
    const top = sheets.show(SongSheet);
    await isThere(3);
    await sheets.closeAll();
    await Promise.all([below.closed, top.closed]);
    expect(shown()).toHaveLength(1);
    firm.close();
    await firm.closed;
  });

  it('do not hold up the next page when they got stuck, and open again', async () => {
    const opened = open();
    await isThere();
    // No `didDismiss` will come from it. `closeOverlay` waits out its 1,500 ms in real time, then
    // sends the event itself and takes the element away.
    vi.spyOn(shown()[0], 'dismiss').mockReturnValue(new Promise(() => undefined));
    ended.mockReset();
    await sheets.closeAll();
    expect(await opened).toBeUndefined();
    expect(shown()).toEqual([]);
    // Removing the element would not destroy the component in it; `removeViewFromDom` does.
    expect(ended).toHaveBeenCalledOnce();
    void open();
    await isThere();
  });

  it.each<[string, () => unknown, string[]]>([
    ['gone on', () => TestBed.inject(Router).navigateByUrl('/home'), []],
    ['tapped for a slow page', () => void TestBed.inject(Router).navigateByUrl('/shop'), []],
    ['asked for another', async () => void tap(() => sheets.open(async () => TermsSheet)), ['Terms']],
  ])('that are slow to load do not come over whoever has %s meanwhile', async (_, goOn, open) => {
    // `open` calls its loader before it first waits, so `come` is the real resolver as soon as
    // `tap` returns.
    let come = (_: typeof SongSheet) => {};
    const opened = tap(() => sheets.open(() => new Promise<typeof SongSheet>((resolve) => (come = resolve))));
    await goOn();
    await isThere(open.length);
    come(SongSheet);
    expect(await opened).toBeUndefined();
    expect(shown().map(({ textContent }) => textContent)).toEqual(open);
  });

  it('come all the same when they must be answered, whatever else was asked for', async () => {
    let come = (_: typeof SongSheet) => {};
    const load = () => new Promise<typeof SongSheet>((resolve) => (come = resolve));
    // The second tap raises `asked` past this one's turn, and only `firm` lets it through all the
    // same.
    void tap(() => sheets.open(load, {}, { firm: true }));
    void tap(() => sheets.open(async () => TermsSheet));
    await isThere();
    come(SongSheet);
    await isThere(2);
  });

  it('make way for a page that was tapped for before they were in view', async () => {
    const opened = open();
    await isThere();
    void TestBed.inject(Router).navigateByUrl('/shop');
    // Its listener waits until the page has arrived, finds that the guest is no longer where they
    // asked, and closes the sheet.
    shown()[0].dispatchEvent(new CustomEvent('didPresent'));
    expect(await opened).toBeUndefined();
    expect(shown()).toEqual([]);
  });

  it('say when they cannot be loaded', async () => {
    await sheets.open(() => Promise.reject(new Error('No network.')));
    expect(toast).toHaveBeenCalledOnce();
  });
});

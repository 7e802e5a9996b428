import { Component, EnvironmentInjector, createEnvironmentInjector, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { Dialogs } from './dialogs';
import { Sheets, injectClose } from './sheets';

@Component({ template: '{{ song() }}' })
class SongSheet {
  readonly song = input('');
  readonly close = injectClose<'sing' | 'leave'>();
}

describe('sheets', () => {
  const toast = vi.fn();
  let page: EnvironmentInjector;
  let sheets: Sheets;
  const shown = () => [...document.querySelectorAll('ion-modal')];
  const open = () => sheets.open(async () => SongSheet, { song: 'Moon' });
  const isThere = () => vi.waitFor(() => expect(document.querySelector('ng-component')).toBeTruthy());

  beforeEach(() => {
    toast.mockReset();
    TestBed.configureTestingModule({
      providers: [...appProviders, { provide: Dialogs, useValue: { toast } }],
    });
    page = createEnvironmentInjector([Sheets], TestBed.inject(EnvironmentInjector));
    sheets = page.get(Sheets);
  });
  afterEach(() => shown().forEach((sheet) => sheet.remove()));

  it('open once for two taps, and hand back what they were closed with', async () => {
    const taps = [open(), open()];
    await isThere();
    expect(shown().map(({ textContent }) => textContent)).toEqual(['Moon']);
    await shown()[0].dismiss('sing');
    expect(await Promise.all(taps)).toEqual(['sing', undefined]);
    void open();
    await isThere();
  });

  it('go with their page, also while they are on their way', async () => {
    const opened = open();
    page.destroy();
    expect(await opened).toBeUndefined();
    expect(shown()).toEqual([]);
  });

  it('go when what they are about has gone, however soon', async () => {
    const { closed, close } = sheets.show(SongSheet);
    close();
    await closed;
    expect(shown()).toEqual([]);
  });

  it('are all closed for the next page, but for a firm one, wherever it lies', async () => {
    const below = sheets.show(SongSheet);
    const firm = sheets.show(SongSheet, {}, { firm: true });
    const top = sheets.show(SongSheet);
    const isIn = (sheet: Element) => !sheet.classList.contains('overlay-hidden');
    await vi.waitFor(() => expect(shown().filter(isIn)).toHaveLength(3));
    await sheets.closeAll();
    await Promise.all([below.closed, top.closed]);
    expect(shown()).toHaveLength(1);
    firm.close();
    await firm.closed;
  });

  it('say when they cannot be loaded', async () => {
    await sheets.open(() => Promise.reject(new Error('No network.')));
    expect(toast).toHaveBeenCalledOnce();
  });
});

/*
 * Checks what an advertisement leaves in local storage and what it closes with, for skipping it
 * and for following it. Each test opens the page through one helper that picks the edition,
 * replaces the close function with a spy and hands back a way to tap elements.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { runAs } from '../../../testing/run-as';
import { AdsPage } from './ads.page';

describe('an advertisement', () => {
  const ad = {
    id: 'thursday',
    status: 1,
    button: 'button.svg',
    path: 'news-inner-html?id=thursday',
  } as const;
  // The stop entry holds the time of writing, which differs on each run, so only its presence is
  // compared.
  const stored = () => ({ stops: !!localStorage.getItem('kAds'), seen: localStorage.getItem('kAdsSeen') });

  async function open(isInternational: boolean) {
    TestBed.configureTestingModule({ providers: [appProviders] });
    // Must come before the component is created, since the page reads the edition once, while its
    // fields are set up, to preset the checkbox.
    runAs(isInternational ? 'international' : 'china');
    const fixture = TestBed.createComponent(AdsPage);
    const close = vi.spyOn(fixture.componentInstance, 'close').mockResolvedValue();
    fixture.componentRef.setInput('ads', ad);
    await fixture.whenStable();
    const host: HTMLElement = fixture.nativeElement;
    const tap = (selector: string) => host.querySelector<HTMLElement>(selector)!.click();
    return { close, tap };
  }

  // The box starts ticked in the international edition and unticked in China's, and a tap turns it
  // over. So international untouched stops the ads, as does China touched; the other two store
  // nothing.
  const cases = [
    { edition: 'international', touches: false, stops: true },
    { edition: 'international', touches: true, stops: false },
    { edition: 'china', touches: false, stops: false },
    { edition: 'china', touches: true, stops: true },
  ];
  for (const { edition, touches, stops } of cases) {
    const choice = touches ? 'with the box turned over' : 'as it is';
    it(`${edition}: skipped ${choice}, ${stops ? 'leaves the guest alone for a day' : 'may come again'}`, async () => {
      const { close, tap } = await open(edition === 'international');
      if (touches) tap('input');
      tap('.skip');
      expect(stored()).toEqual({ stops, seen: null });
      expect(close).toHaveBeenCalledWith();
    });
  }

  it('leads on, and is remembered', async () => {
    // An earlier id is put there first, to show that following an ad appends to the list and does
    // not replace it.
    localStorage.setItem('kAdsSeen', '["monday"]');
    const { close, tap } = await open(false);
    tap('.explore');
    expect(stored()).toEqual({ stops: true, seen: '["monday","thursday"]' });
    expect(close).toHaveBeenCalledWith({ path: ad.path });
  });
});

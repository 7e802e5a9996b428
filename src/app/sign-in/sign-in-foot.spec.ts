/*
 * Checks which pickers the foot shows, and with which labels, for an edition and its `showRegion`
 * setting. Each case stores Japanese as the language, sets the edition and the setting, and only
 * then makes the foot.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../testing/app-providers';
import { runAs } from '../../testing/run-as';
import { DataService } from '../core/session/data.service';
import { SignInFoot } from './sign-in-foot';

describe('the foot of the sign-in pages', () => {
  // No translations are expected here, so the region shows as its key. In the China edition the
  // picker is there even with `showRegion` 0, and the stored Japanese gives way to English.
  const cases = [
    { edition: 'international', showRegion: 0, shown: '日本語' },
    { edition: 'international', showRegion: 1, shown: 'setting.Global 日本語' },
    // It has no Japanese, and always a way back.
    { edition: 'china', showRegion: 0, shown: 'setting.China English' },
  ] as const;
  for (const { edition, showRegion, shown } of cases) {
    it(`${edition}, with showRegion ${showRegion}, reads ${shown}`, async () => {
      localStorage.setItem('language', 'Japanese');
      TestBed.configureTestingModule({
        providers: [appProviders],
      });
      const data = TestBed.inject(DataService);
      runAs(edition);
      data.updateAppSettings({ showRegion });
      const foot = TestBed.createComponent(SignInFoot);
      await foot.whenStable();
      // The region picker comes first in the template, so its label leads the joined text.
      const labels = [...foot.nativeElement.querySelectorAll('ui-pick > span')] as HTMLElement[];
      expect(labels.map((label) => label.textContent).join(' ')).toBe(shown);
    });
  }
});

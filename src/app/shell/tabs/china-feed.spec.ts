/*
 * Feeds one ChinaFeed a row of outlet settings and checks after each whether singing is still
 * offered.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { OutletSettings } from '../../core/records/outlet';
import { ChinaDataService } from '../../core/session/china-data.service';
import { ChinaFeed } from './china-feed';

it('SING is offered until the outlet says that nobody sings there', () => {
  TestBed.configureTestingModule({ providers: [appProviders, ChinaFeed] });
  const { sings } = TestBed.inject(ChinaFeed);
  const known: [OutletSettings, boolean][] = [
    [{}, true],
    [{ nosing: 0 }, true],
    [{ nosing: 1 }, false],
    [{ karviobox: 1 }, false],
  ];
  // The last row has no nosing at all, yet the settings are no longer empty: the outlet has spoken
  // without saying that singing is on, so the answer is false.
  for (const [settings, isOffered] of known) {
    TestBed.inject(ChinaDataService).updateOuletSettings(settings);
    expect(sings()).toBe(isOffered);
  }
});

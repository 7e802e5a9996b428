/*
 * Checks which language `Languages` and `storedLanguage` settle on when a name is unknown, and
 * when none is stored so that the region decides.
 */
import { TestBed } from '@angular/core/testing';
import { regions, storedRegion } from '../region';
import { Languages } from './languages';
import { storedLanguage } from './stored-language';

it('a language that the app does not speak counts as English', () => {
  localStorage.clear();
  const languages = TestBed.inject(Languages);
  languages.suggest('Thailand');
  expect(languages.current()).toBe('Thailand');
  languages.suggest('Klingon');
  expect(languages.current()).toBe('English');
  localStorage.setItem('language', 'constructor');
  expect(TestBed.inject(Languages).current()).toBe('English');
});

it('before anything is stored, each edition speaks its own language', () => {
  localStorage.clear();
  const ofEdition = Object.values(regions).map((region) => {
    // `storedLanguage` looks up the region at every read, so each pass has to read right after its
    // own write.
    storedRegion.write(region);
    return storedLanguage.read();
  });
  expect(ofEdition).toEqual(['English', 'Chinese']);
  localStorage.clear();
});

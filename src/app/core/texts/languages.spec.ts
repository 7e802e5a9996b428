import { TestBed } from '@angular/core/testing';
import { Languages } from './languages';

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

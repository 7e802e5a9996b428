/*
 * Puts each name into a form of its own under nameRules and checks whether it is valid.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form } from '@angular/forms/signals';
import { nameRules } from './name-rules';

it.each([
  ['Mei Lin', true],
  ['', false],
  ['  ', false],
  ['A name that nobody could read', false],
])('a guest may be called "%s": %s', (name, may) => {
  // form needs an injection context, which a test body does not have.
  const field = TestBed.runInInjectionContext(() => form(signal(name), nameRules));
  expect(field().valid()).toBe(may);
});

/*
 * Checks that `SearchField` gives out a trimmed value without touching what is typed, and still
 * takes a new value from outside.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { SearchField } from './search-field';

it('looks for words without the blanks around them, and leaves these to the guest who goes on', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(SearchField);
  await fixture.whenStable();
  const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
  // The last letter is taken back, and another word is to follow.
  for (const text of ['Moon R', 'Moon ']) {
    field.value = text;
    // Setting `value` by script fires no event, so the component has to be told.
    field.dispatchEvent(new Event('input'));
    await fixture.whenStable();
  }
  expect([fixture.componentInstance.value(), field.value]).toEqual(['Moon', 'Moon ']);

  // The value goes from 'Moon' to empty, and the blank must go, too.
  fixture.componentRef.setInput('value', '');
  await fixture.whenStable();
  expect(field.value).toBe('');
});

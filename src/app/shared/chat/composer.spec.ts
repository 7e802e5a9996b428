/*
 * Checks that a composer which yields its room hides the send button and later shows the very same
 * element.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { Composer } from './composer';

it('keeps its send button while there is nothing to send: a finger presses on one spot only what it has met', async () => {
  TestBed.configureTestingModule({ providers: [appProviders] });
  const fixture = TestBed.createComponent(Composer);
  // Finds the button only while it is not hidden, and gives null otherwise.
  const shown = () => fixture.nativeElement.querySelector('.send:not([hidden])');
  const write = async (text: string) => {
    fixture.componentInstance.text.set(text);
    await fixture.whenStable();
  };
  fixture.componentRef.setInput('yields', true);
  await write('One');
  const button = shown();
  button.click();
  await fixture.whenStable();
  expect(shown()).toBe(null);
  await write('Two');
  // Compares identity: a button drawn anew would fail here, however alike it looked.
  expect(shown()).toBe(button);
});

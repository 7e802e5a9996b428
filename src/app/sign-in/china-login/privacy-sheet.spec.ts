/*
 * Walks through refusals and returns on the privacy sheet and checks that it closes, with consent
 * stored, only after Agree.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { inSheet } from '../../../testing/forms';
import { storedConsent } from './privacy';
import { PrivacySheet } from './privacy-sheet';

it('stays until a guest agrees, whatever they say first', async () => {
  TestBed.configureTestingModule({
    providers: [provideIonicAngular(), provideTranslateService()],
  });
  const sheet = TestBed.createComponent(PrivacySheet);
  const dismiss = inSheet(sheet);
  const tap = async (label: string) => {
    // The label of the next button is there only after the last tap has been rendered.
    await sheet.whenStable();
    const buttons = [...sheet.nativeElement.querySelectorAll('button')] as HTMLElement[];
    buttons.find((button) => button.textContent?.trim() === `china-login.${label}`)!.click();
  };

  // The steps go 0, 1, 0, 1, 2, 0, so the notice with its Agree button is back at the end.
  for (const label of ['Disagree', 'Read the notice', 'Disagree', 'Still disagree', 'Read it again']) {
    await tap(label);
  }
  expect([storedConsent.read(), dismiss.mock.calls.length]).toEqual(['', 0]);
  await tap('Agree');
  expect([storedConsent.read(), dismiss.mock.calls.length]).toEqual(['true', 1]);
});

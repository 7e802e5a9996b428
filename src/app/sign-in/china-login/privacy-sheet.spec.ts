import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { hasConsent } from './privacy';
import { PrivacySheet } from './privacy-sheet';

it('stays until a guest agrees, whatever they say first', async () => {
  const dismiss = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService(),
      { provide: ModalController, useValue: { dismiss } },
    ],
  });
  const sheet = TestBed.createComponent(PrivacySheet);
  const tap = async (label: string) => {
    await sheet.whenStable();
    const buttons = [...sheet.nativeElement.querySelectorAll('button')] as HTMLElement[];
    buttons.find((button) => button.textContent?.trim() === `china-login.${label}`)!.click();
  };

  for (const label of ['Disagree', 'Read the notice', 'Disagree', 'Still disagree', 'Read it again']) {
    await tap(label);
  }
  expect([hasConsent(), dismiss.mock.calls.length]).toEqual([false, 0]);
  await tap('Agree');
  expect([hasConsent(), dismiss.mock.calls.length]).toEqual([true, 1]);
});

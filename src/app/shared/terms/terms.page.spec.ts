import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { FakeDatabase } from '../../../testing/fake-database';
import { runAs } from '../../../testing/run-as';
import { RealtimeDatabase } from '../../core/realtime/database';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Terms } from './terms';
import { TermsPage } from './terms.page';

describe('the terms', () => {
  const database = new FakeDatabase();

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideIonicAngular({ mode: 'ios', animated: false, useSetInputAPI: true }),
        provideTranslateService(),
        { provide: NavController, useValue: {} },
        { provide: RealtimeDatabase, useValue: database },
      ],
    });
  });

  async function show(type: string) {
    const fixture = TestBed.createComponent(TermsPage);
    fixture.componentRef.setInput('type', type);
    await fixture.whenStable();
    const text = () => fixture.nativeElement.querySelector('ui-formatted-text')?.textContent;
    return { fixture, text };
  }

  it('come from the place of their type, country and language, and bring nothing that runs', async () => {
    await database.set('countries/malaysia', {
      terms: 'rules',
      'refund-terms': 'refund',
      'delection-terms': 'end',
    });
    await database.set(
      'terms-s2e/malaysia/Chinese',
      '<b onclick="alert(1)">唱歌</b><script>alert(1)</script>',
    );
    localStorage.setItem('language', 'Chinese');
    const texts = {
      policy: 'rules',
      refund: 'refund',
      refundpolicy: 'end',
      deletion: 'end',
      s2e: '唱歌',
      other: '',
    };
    for (const [type, expected] of Object.entries(texts)) {
      const { fixture, text } = await show(type);
      expect(text(), type).toBe(expected);
      expect(fixture.nativeElement.querySelector('[onclick], script')).toBeNull();
    }
  });

  it('of the China edition follow the settings, in English where a language is missing', async () => {
    runAs('china');
    localStorage.setItem('language', 'Japanese');
    const refund = await show('refundpolicy');
    const programme = await show('s2e');
    expect(refund.text()).toBe('');
    TestBed.inject(ChinaDataService).updateAppSettings({ refundpolicy: '<p>退款</p>' });
    TestBed.inject(ChinaDataService).updateCountrySettings({ 'terms-s2e': { English: 'Sing' } });
    await refund.fixture.whenStable();
    expect([refund.text(), programme.text()]).toEqual(['退款', 'Sing']);
  });

  for (const [way, agreed] of [
    ['ui-check input', true],
    ['ui-page-header button', false],
  ] as const)
    it(`closed by "${way}", tell whether the user agreed: ${agreed}`, async () => {
      const answer = TestBed.inject(Terms).open('s2e');
      const control = await vi.waitFor(() => {
        const found = document.querySelector<HTMLElement>(`ion-modal ${way}`);
        return found ?? Promise.reject(new Error('Not open yet'));
      });
      control.click();
      expect(await answer).toBe(agreed);
    });
});

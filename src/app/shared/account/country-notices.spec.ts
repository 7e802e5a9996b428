/*
 * Switches a phone in China from one country to another and back while the first unsubscribing
 * still hangs, and checks that the topics of the last country remain. The fake messaging plugin
 * keeps its topics in a set, which stands for what the phone would hear of.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { dropPhone, fakePhone } from '../../../testing/fake-phone';
import { runAs } from '../../../testing/run-as';
import { settled } from '../../../testing/settled';
import { Country } from '../../core/records/settings';
import { ChinaDataService } from '../../core/session/china-data.service';
import { CountryNotices } from './country-notices';

afterEach(dropPhone);

it('has a phone in China hear of the country chosen last, however slowly the others are left', async () => {
  const topics = new Set<string>();
  // The promise hands its resolver to `answer`, so the test decides when the hanging call comes
  // back.
  let answer = () => {};
  const late = new Promise<void>((resolve) => (answer = resolve));
  fakePhone('ios', {
    App: {},
    FirebaseMessaging: {
      subscribeToTopic: ({ topic }: { topic: string }) => void topics.add(topic),
      unsubscribeFromTopic: async ({ topic }: { topic: string }) => {
        topics.delete(topic);
        // The topic leaves the set at once, but the call stays open until `answer` runs.
        if (topic === 'china') await late;
      },
    },
  });
  TestBed.configureTestingModule({ providers: [appProviders] });
  runAs('china');
  TestBed.inject(ChinaDataService).updateCountries([{ key: 'china' }, { key: 'hongkong' }] as Country[]);
  const notices = TestBed.inject(CountryNotices);
  notices.follow('hongkong');
  notices.follow('china');
  // The messaging service is loaded by a dynamic import, so its calls come later than `follow`
  // returns.
  await vi.waitFor(() => expect(topics).toContain('globalchina'), 4000);
  answer();
  await settled();
  // Sorted, because a set keeps the order of subscribing, which is not what is tested.
  expect([...topics].sort()).toEqual(['china', 'globalchina']);
});

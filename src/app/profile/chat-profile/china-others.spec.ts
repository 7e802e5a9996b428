/*
 * Checks how the China edition counts followers: the number in the record stands, a tap on follow
 * moves it at once, and a refusal by the backend moves it back. Requests are answered by hand, so
 * the count can be read both before and after an answer.
 */
import { signal } from '@angular/core';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { runAs } from '../../../testing/run-as';
import { settled } from '../../../testing/settled';
import { FollowEntry } from '../../core/records/people';
import { ChinaDataService } from '../../core/session/china-data.service';
import { ChinaOthers } from './china-others';
import { ProfileAddress } from './others-profile';

it('the number of followers is the record’s own, but for what the guest does on the profile', async () => {
  TestBed.configureTestingModule({
    providers: [appProviders, ChinaOthers, { provide: ProfileAddress, useValue: { uid: signal('9') } }],
  });
  runAs('china');
  const data = TestBed.inject(ChinaDataService);
  const profile = TestBed.inject(ChinaOthers);
  const fans = () => profile.person().counts.fans;
  const http = TestBed.inject(HttpTestingController);
  const reply = async (path: string, body: object) => {
    // expectOne throws until the request has gone out, so waitFor repeats it.
    (await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith(path)))).flush(body);
    await settled();
  };

  await reply('/user/getOthersProfile', { success: 1, data: { follower: 3 } });
  // The list of those whom the guest follows may come later.
  data.updateFollowing([{ userid: '1', followid: '9' } as FollowEntry]);
  // The guest's own follow of '9' is already within the 3 and must not be added again.
  expect(fans()).toBe(3);

  // Not awaited, as the request is still open: 3 less 1 is 2 before any answer.
  void profile.toggleFollow({ uid: '9' });
  expect(fans()).toBe(2);
  await reply('/user/unlikeUser', { success: 0 });
  expect(fans()).toBe(3);
});

/*
 * Runs Follows against a fake HTTP backend and a mocked toast, starting from a list that holds one
 * friend. The first test follows somebody three times, with a refusal, a failure and a success,
 * and checks the list and the toasts after them. The second taps twice without waiting and checks
 * the order of the requests.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { apiBaseUrl } from '../../../environments/environment';
import { Dialogs } from '../../core/overlays/dialogs';
import { DataService } from '../../core/session/data.service';
import { Follows } from './follows';

const friend = { userid: 'me', followid: 'friend' };

it('a follow shows at once, and is taken back when the backend does not do it', async () => {
  const toast = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting(), { provide: Dialogs, useValue: { toast } }],
  });
  const follows = TestBed.inject(Follows);
  // Tries again for up to three seconds, because a request, above all a repeated one, need not be
  // out yet when the test asks for it.
  const request = () =>
    vi.waitFor(() => TestBed.inject(HttpTestingController).expectOne(`${apiBaseUrl}/api/likeUser`), 3_000);
  TestBed.inject(DataService).updateFollowing([friend]);

  const refused = follows.likeUser({ uid: 'singer' });
  // Holds before any answer: likeUser changes the store ahead of its first await.
  expect(follows.includes('singer')).toBe(true);
  (await request()).flush({ success: 0 });
  await refused;
  // Sends a request only because the refusal has taken the entry back; were it still listed,
  // likeUser would return at once.
  const failed = follows.likeUser({ uid: 'singer' });
  // It is sent once more.
  for (const _ of [1, 2]) (await request()).error(new ProgressEvent('error'));
  await failed;
  expect(TestBed.inject(DataService).following.value).toEqual([friend]);
  // One toast for each call that came to nothing, though three requests went out.
  expect(toast).toHaveBeenCalledTimes(2);
  expect(toast).not.toHaveBeenCalledWith(expect.objectContaining({ icon: 'checkmark-circle' }));

  const done = follows.likeUser({ uid: 'singer' });
  (await request()).flush({ success: 1 });
  await done;
  expect(follows.includes('singer')).toBe(true);
  expect(toast).toHaveBeenLastCalledWith(expect.objectContaining({ icon: 'checkmark-circle' }));
});

it('of quick taps the last one counts, here and at the backend', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: Dialogs, useValue: { toast: vi.fn() } },
    ],
  });
  const follows = TestBed.inject(Follows);
  TestBed.inject(DataService).updateFollowing([friend]);
  const http = TestBed.inject(HttpTestingController);
  // The first tap finds the friend listed and unfollows; the second finds the list already changed
  // and follows again.
  const taps = [follows.toggle({ uid: 'friend' }), follows.toggle({ uid: 'friend' })];
  expect(follows.includes('friend')).toBe(true);
  // The second request is held back until the first has its answer.
  http.expectNone(`${apiBaseUrl}/api/likeUser`);
  http.expectOne(`${apiBaseUrl}/api/unlikeUser`).flush({ success: 1 });
  (await vi.waitFor(() => http.expectOne(`${apiBaseUrl}/api/likeUser`))).flush({ success: 1 });
  await Promise.all(taps);
  expect(follows.includes('friend')).toBe(true);
});

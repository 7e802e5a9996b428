/*
 * Sends requests through `pageFirst` while the test decides when a frame is drawn, to see when the
 * answers come through.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { pageFirst } from './page-first';

afterEach(() => vi.restoreAllMocks());

it('an answer waits until the page that has asked is painted, and not for a screen that is off', async () => {
  const frames: FrameRequestCallback[] = [];
  vi.spyOn(window, 'requestAnimationFrame').mockImplementation((frame) => frames.push(frame));
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([pageFirst])), provideHttpClientTesting()],
  });
  const answers: unknown[] = [];
  const ask = () => {
    TestBed.inject(HttpClient)
      .get('/people')
      .subscribe((answer) => answers.push(answer));
    TestBed.inject(HttpTestingController).expectOne('/people').flush('somebody');
  };

  ask();
  // The first frame only asks for the second, so the answer is still held back.
  frames.shift()!(0);
  await Promise.resolve();
  expect(answers).toEqual([]);
  frames.shift()!(16);
  await vi.waitFor(() => expect(answers).toHaveLength(1));

  // No frame runs this time: the interceptor's timer lets the answer through after 1000 ms, hence
  // the longer limit of 3000.
  ask();
  await vi.waitFor(() => expect(answers).toHaveLength(2), 3000);
});

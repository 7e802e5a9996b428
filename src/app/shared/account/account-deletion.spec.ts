/*
 * Runs the deletion through scripted answers of the server, in the China edition and abroad, with
 * dialogs that agree at once. Each case lists the answers in the order in which the requests are
 * met, so two answers mean that a second request is expected. What counts in the end is whether
 * the guest was signed out and which icon the last message had.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { runAs } from '../../../testing/run-as';
import { Dialogs } from '../../core/overlays/dialogs';
import { endSession } from '../../core/overlays/silence';
import { SignOut } from '../../core/session/sign-out';
import { AccountDeletion } from './account-deletion';

describe('deleting the account', () => {
  // `confirm` and `load` are plain functions and answer alike in every case; only `message` and
  // `now` record their calls.
  const dialogs = { confirm: async () => true, load: () => () => undefined, message: vi.fn() };
  const now = vi.fn();

  /** Each answer may end the session, as one to an account that is gone does. */
  const cases = [
    { answers: ['yes'], isDeleted: true },
    { answers: ['no'], isDeleted: false },
    { answers: ['lost', 'yes'], isDeleted: true },
    { answers: ['lost', 'gone'], isDeleted: true },
    { answers: ['lost', 'lost'], isDeleted: false },
    { answers: ['gone'], isDeleted: false },
    { answers: ['yes'], isDeleted: true, abroad: true },
    { answers: ['no'], isDeleted: false, abroad: true },
  ];
  for (const { answers, isDeleted, abroad = false } of cases) {
    const result = `${isDeleted ? 'done' : 'not done'}${abroad ? ' abroad' : ''}`;
    it(`answered ${answers.join(', then ')}: ${result}`, async () => {
      // The two mocks are shared by all cases. Without clearing them, the count of sign-outs and
      // the last message would carry over from the case before.
      vi.clearAllMocks();
      TestBed.configureTestingModule({
        providers: [
          appProviders,
          { provide: Dialogs, useValue: dialogs },
          { provide: SignOut, useValue: { now } },
        ],
      });
      runAs(abroad ? 'international' : 'china');
      const asked = TestBed.inject(AccountDeletion).ask();
      for (const answer of answers) {
        const http = TestBed.inject(HttpTestingController);
        // The request goes out some awaits after `ask` is called, and `expectOne` throws until it
        // is there, so it is tried again until it succeeds.
        const request = await vi.waitFor(() =>
          http.expectOne(({ url }) => url.endsWith(abroad ? '/v1/me' : '/user/inactiveUser')),
        );
        // The session ends before the answer is flushed, so the code under test finds it ended
        // when it compares. A 'gone' is then answered like a 'no': after 'lost' it proves the
        // deletion, on its own it is a refusal.
        if (answer === 'gone') endSession();
        if (answer === 'lost') request.error(new ProgressEvent('error'));
        else if (abroad) request.flush({ status: answer === 'yes' ? 'SUCCESS' : 'FAILED' });
        else request.flush({ success: answer === 'yes' ? 1 : 0 });
      }
      await asked;
      expect(now).toHaveBeenCalledTimes(isDeleted ? 1 : 0);
      expect(dialogs.message.mock.lastCall?.[0].icon).toBe(isDeleted ? 'success' : 'error');
    });
  }
});

/*
 * Opens real Ionic overlays through Dialogs and reads the resulting elements from the document,
 * because that is where their texts, order and closing can be seen. Overlays are made
 * asynchronously, so a test acts, waits for settled, and then looks; where closing may be slow, it
 * repeats the check with comesTrue. Animations are switched off to keep these waits short. The
 * overlays hang in the document itself, so they are removed after each test, or the next one would
 * count them too.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { DabboService } from '../helper/dabbo.service';
import { followTaps } from '../under-way';
import { Dialogs } from './dialogs';
import { endSession } from './silence';

/**
 * Queries anew on each call, in document order: the first is the oldest overlay, and the last the
 * one opened most recently.
 */
const shown = (tag = 'ion-alert') => [...document.querySelectorAll<HTMLIonAlertElement>(tag)];
/**
 * Needed before a check that nothing is shown, too: right after the call no element exists yet,
 * and such a check would pass without proving anything.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 150));
/** On a busy machine an overlay takes its time to come and go. */
const comesTrue = (check: () => void) => vi.waitFor(check, 5_000);

describe('dialogs', () => {
  let dialogs: Dialogs;

  /** What comes with the first dialog takes no time here. */
  beforeAll(() => import('./dialog-parts'));
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideIonicAngular({ mode: 'ios', animated: false }), provideTranslateService()],
    });
    const translate = TestBed.inject(TranslateService);
    // Only this key has a text. The others used here stay as they are, which is why later tests
    // expect the bare keys.
    translate.setTranslation('English', { swal: { 'Sorry. Please try again later': 'Try later' } });
    translate.use('English');
    dialogs = TestBed.inject(Dialogs);
  });

  afterEach(() =>
    document.querySelectorAll('ion-alert, ion-loading, ion-toast').forEach((overlay) => overlay.remove()),
  );

  // With 0 the end comes in the same task as the start, before the alert has been created; the
  // other delays let it come at later moments of the opening.
  for (const delay of [0, 1, 20, 100]) {
    it(`a wait ended ${delay} ms after its start is gone`, async () => {
      dialogs.wait('Please wait', '');
      if (delay) await new Promise((resolve) => setTimeout(resolve, delay));
      dialogs.endWait();
      await settled();
      await comesTrue(() => expect(shown()).toEqual([]));
    });
  }

  it('a wait gives way to the next wait and to a message, which stays when the wait ends', async () => {
    dialogs.wait('First', '');
    dialogs.wait('Second', '');
    await settled();
    await comesTrue(() => expect(shown().map((alert) => alert.header)).toEqual(['Second']));

    // Opening the message already ends the second wait, so the endWait that follows finds none and
    // must leave the message alone.
    void dialogs.message({ title: 'Done' });
    dialogs.endWait();
    await settled();
    await comesTrue(() => expect(shown().map((alert) => alert.header)).toEqual(['Done']));
  });

  it('shows a key by its text, a server message as it is, and markup as text', async () => {
    void dialogs.message({ title: 'swal.Sorry. Please try again later', text: 'No <b>such</b> song.' });
    await settled();
    const [alert] = shown();
    expect(alert.querySelector('.alert-title')?.textContent).toBe('Try later');
    expect(alert.querySelector('.alert-message')?.textContent).toBe('No <b>such</b> song.');

    // Unlike a message, a wait is given markup: its tags are dropped and the line break becomes a
    // newline.
    dialogs.wait('', 'We are <b>sending</b><br>your gift');
    await settled();
    await comesTrue(() => expect(shown().at(-1)?.message).toBe('We are sending\nyour gift'));
  });

  it('that opens before its texts gets them when they come', async () => {
    void dialogs.message({ title: 'swal.Done' });
    dialogs.toast({ message: 'swal.Done' });
    await settled();
    // The last argument merges these texts into those already there. The change makes the open
    // overlays fetch their words again, including the label of the OK button.
    TestBed.inject(TranslateService).setTranslation(
      'English',
      { swal: { Done: 'All done', OK: 'Fine' } },
      true,
    );
    await settled();
    const [alert] = shown();
    expect(alert.querySelector('.alert-title')?.textContent).toBe('All done');
    expect(alert.querySelector('.alert-button')?.textContent).toBe('Fine');
    expect(document.querySelector('ion-toast')?.message).toBe('All done');
  });

  // The first flag is the network at the tap, the second when the dialog is asked for. Only when
  // both are false is it certain that nothing was sent; with true and then false the deed may have
  // gone out, so the vague words stay.
  it.each([
    ['the network was gone when the guest tapped', [false, false], ['Nothing was sent', 'Nothing was sent']],
    ['it went with the deed under way', [true, false], ['Something Went Wrong', undefined]],
    ['it is back', [false, true], ['Something Went Wrong', undefined]],
  ])('says why something went wrong where the phone knows: %s', async (_, online, told) => {
    TestBed.runInInjectionContext(followTaps);
    const network = vi.spyOn(navigator, 'onLine', 'get');
    network.mockReturnValue(online[0]);
    document.body.click();
    network.mockReturnValue(online[1]);
    dialogs.toast({ message: 'swal.Something Went Wrong' });
    void dialogs.message({ title: 'swal.Something Went Wrong' });
    // The spy may go before anything is shown, because Dialogs chooses the words during the call
    // itself.
    network.mockRestore();
    await settled();
    // The toast swaps its words for the reason, while the dialog keeps its title and gives the
    // reason below it. Without a reason that place is empty.
    const said = [document.querySelector('ion-toast')?.message, shown()[0].message];
    expect(said).toEqual(told.map((words) => (words ? `swal.${words}` : '')));
  });

  it('says nothing more of a session that has ended, but for a parting word, until the next tap', async () => {
    TestBed.runInInjectionContext(followTaps);
    endSession();
    dialogs.toast({ message: 'Your K GEM may have been taken' });
    // Closed unheard, the question still has to resolve, and as a no, or its caller would wait
    // forever.
    const again = dialogs.confirm({ title: 'Book it again?', yes: 'Yes' });
    void dialogs.message({ title: 'Your account has been deleted', parting: true });
    await settled();
    expect(await again).toBe(false);
    expect(shown().map(({ header }) => header)).toEqual(['Your account has been deleted']);
    expect(shown('ion-toast')).toEqual([]);

    const signIn = document.body.appendChild(document.createElement('button'));
    signIn.click();
    signIn.remove();
    dialogs.toast({ message: 'Wrong password' });
    await settled();
    expect(shown('ion-toast')).toHaveLength(1);
  });

  it('takes only the confirm button for a yes', async () => {
    const helper = TestBed.inject(DabboService);
    // The plain '.alert-button' finds the first button, which is the cancel one. The backdrop
    // needs its own event below, as Ionic does not go by a click there.
    const answers = { '.alert-button:last-child': 'Confirm', '.alert-button': 'No', 'ion-backdrop': 'No' };
    for (const [place, answer] of Object.entries(answers)) {
      const answered = helper.swal_button('Quit?', '', 'warning');
      await settled();
      const target = shown()[0].querySelector<HTMLElement>(place)!;
      if (place === 'ion-backdrop')
        target.dispatchEvent(new CustomEvent('ionBackdropTap', { bubbles: true }));
      else target.click();
      expect(await answered).toBe(answer);
    }
  });

  it('keeps asking until the answer will do, and tells a failed check from a refusal', async () => {
    // Looked up by the typed text, so the word entered also decides how the check ends.
    const answers: Record<string, () => Promise<boolean>> = {
      wrong: async () => false,
      right: async () => true,
      lost: () => Promise.reject(new Error('no network')),
    };
    const ask = async (...typed: string[]) => {
      const answered = dialogs.ask({ text: 'Code?', accepts: (text) => answers[text]() });
      // The rejection can come during the waits below, before the test has its own handler on it,
      // and would count as unhandled. The promise returned still rejects.
      answered.catch(() => undefined);
      for (const text of typed) {
        await settled();
        const field = shown()[0].querySelector('input')!;
        // Setting the value alone fires no event. The input event tells the alert of the new text,
        // and Enter then clicks its last button.
        field.value = text;
        field.dispatchEvent(new Event('input', { bubbles: true }));
        field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
      }
      await settled();
      return answered;
    };
    // After a refusal the same alert stays open, so the next word goes into the same field.
    expect(await ask('wrong', 'wrong', 'right')).toBe('right');
    await expect(ask('wrong', 'lost')).rejects.toThrow('no network');
    expect(shown()).toEqual([]);
  });

  it('takes off the topmost cover, one at a time', async () => {
    dialogs.load('One');
    dialogs.load('Two');
    dialogs.endLoad();
    await settled();
    await comesTrue(() => expect(shown('ion-loading').map((cover) => cover.message)).toEqual(['One']));
    // The first call removes 'One'; the second finds no cover left and must do nothing.
    dialogs.endLoad();
    dialogs.endLoad();
    await settled();
    await comesTrue(() => expect(shown('ion-loading')).toEqual([]));
  });
});

/*
 * Runs `ScreenChat` with its real timeline against a faked backend, line and account service. Each
 * test sends a text, decides how the service answers, and plays the outlet's echo through `live`,
 * before or after that answer. The first test has an outlet that shows texts unread, the other two
 * one that checks them, which changes where a failed text ends up. Fake timers carry the pause
 * between two texts.
 */
import { TestBed } from '@angular/core/testing';
import { Observable, Subject, of } from 'rxjs';
import { appProviders } from '../../testing/app-providers';
import { SsoService } from '../core/account/sso.service';
import { Backend } from '../core/http/backend';
import { Dialogs } from '../core/overlays/dialogs';
import { Franchise } from '../core/records/settings';
import { DataService } from '../core/session/data.service';
import { storedOutlet } from '../core/session/here';
import { PublicLine } from '../shared/chat/public-line';
import { PublicMessage } from '../shared/chat/public-message';
import { ScreenChat } from './outlet-chat';
import { TableHere } from './table-here';

/**
 * One stream for all the tests; a chat stops listening when its injector is destroyed.
 */
const live = new Subject<Partial<PublicMessage>>();
const sendText = vi.fn();
const toast = vi.fn();

/**
 * The outlet code must be stored before the chat is made, as the chat reads its place while it is
 * constructed. The uid `mei` is what makes the echoes below count as the guest's own.
 */
function open(chat_control: 0 | 1): ScreenChat {
  storedOutlet.write('MA101');
  const past: Partial<PublicMessage>[] = [
    { id: 2, type: 'gift', date: 2 },
    { id: 1, type: 'text', msg: 'first', date: 1 },
  ];
  TestBed.configureTestingModule({
    providers: [
      appProviders,
      ScreenChat,
      { provide: Backend, useValue: { read: (): Observable<unknown> => of(past) } },
      { provide: Dialogs, useValue: { toast } },
      { provide: PublicLine, useValue: { live: () => live } },
      { provide: SsoService, useValue: { sendText } },
      { provide: TableHere, useValue: { name: () => 'Table 8' } },
    ],
  });
  const store = TestBed.inject(DataService);
  store.updateUser({ uid: 'mei', name: 'Mei' });
  store.updateFranchises([{ id: 'MA101', name: 'Riverside 12', chat_control } as Franchise]);
  return TestBed.inject(ScreenChat);
}

/**
 * Rows without their ids and dates: the text, and how far its delivery has got.
 */
const rows = ({ timeline }: ScreenChat) =>
  timeline.entries().map(({ message, delivery }) => [message.msg, delivery]);
/**
 * The id is the text itself, so echoing the same text twice means the same message coming twice.
 */
const echo = (msg: string, more = {}) => ({
  id: msg,
  sendby: 'mei',
  type: 'text',
  date: Date.now(),
  msg,
  ...more,
});

beforeEach(() => {
  vi.useFakeTimers();
  toast.mockClear();
});
afterEach(() => vi.useRealTimers());

it('an own text stands there at once, and the next one waits a moment', async () => {
  const chat = open(0);
  // Gives the pending promises a turn, so that the past is in the timeline before something is
  // sent.
  await vi.advanceTimersByTimeAsync(0);
  sendText.mockResolvedValue({ status: 'SUCCESS' });
  const sent = chat.send('hello');
  expect(rows(chat)).toEqual([
    ['first', 'sent'],
    ['hello', 'sending'],
  ]);
  await sent;
  live.next(echo('hello'));
  // A kind that is not for the screen, so it adds no row; the gift of the past is left out by the
  // same rule.
  live.next({ id: 7, sendby: 'arif', type: 'checkin', date: 1 });
  // Dropped without a trace, because the chat still rests after `hello`.
  await chat.send('too soon');
  expect(rows(chat).slice(1)).toEqual([['hello', 'sent']]);
  expect(chat.counter()).toBe(3);
  await vi.advanceTimersByTimeAsync(3000);
  expect(chat.isResting()).toBe(false);

  sendText.mockResolvedValue({ status: 'FAILED' });
  await chat.send('no');
  // A failed text starts no pause, and stays in the chat marked as failed.
  expect([rows(chat).at(-1), chat.isResting()]).toEqual([['no', 'failed'], false]);
});

it('where the house reads it first, it stands there once it is back, and is not lost when refused', async () => {
  const chat = open(1);
  await vi.advanceTimersByTimeAsync(0);
  sendText.mockResolvedValue({ status: 'SUCCESS' });
  await chat.send('hello');
  // Only `first` is there: a checked text is not put into the timeline when it is sent.
  expect(rows(chat)).toHaveLength(1);
  live.next(echo('hello'));
  live.next(echo('hello'));
  // An own sticker is expected to be in the timeline already, from its purchase, so its echo alone
  // adds no row.
  live.next(echo('a sticker', { type: 'sticker' }));
  expect(rows(chat).slice(1)).toEqual([['hello', 'sent']]);

  await vi.advanceTimersByTimeAsync(3000);
  sendText.mockResolvedValue({ status: 'FAILED' });
  await chat.send('once more');
  // As no row could show the failure, the words return to the field and a toast tells the reason.
  expect([chat.text(), toast.mock.calls.length]).toEqual(['once more', 1]);
});

it('a big text without an answer may be paid: the guest reads so, and it does not stay to be sent again', async () => {
  const chat = open(1);
  await vi.advanceTimersByTimeAsync(0);
  sendText.mockRejectedValue('No answer');
  await chat.send('HELLO', 'bigtext');
  expect(chat.text()).toBe('HELLO');
  expect(toast).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ message: 'swal.Look at your K GEM first', lasts: 5000 }),
  );
  // The echo proves that the text got through after all, so the copy in the field is taken away.
  live.next(echo('HELLO', { type: 'bigtext' }));
  expect(chat.text()).toBe('');

  const sent = chat.send('AGAIN', 'bigtext');
  // Here the echo overtakes the answer. The lost answer then counts as delivered: the field stays
  // empty and the count of toasts remains at the one from before.
  live.next(echo('AGAIN', { type: 'bigtext' }));
  await sent;
  expect([chat.text(), toast.mock.calls.length]).toEqual(['', 1]);
});

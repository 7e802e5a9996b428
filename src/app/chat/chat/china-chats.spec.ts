/*
 * Runs the China list against a fake HTTP backend and checks how its pages are joined. One test
 * covers a refresh during which the list changes, the other a further page that fails and is asked
 * for again. Each request has to be expected and answered in turn before the list goes on.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { settled } from '../../../testing/settled';
import { socketReopened } from '../../core/missed';
import { ChatNews } from '../../shared/chat/chat-news';
import { ChinaChats } from './china-chats';

/**
 * The id doubles as the date, so a higher id is a newer conversation and the expected order can be
 * read off the ids.
 */
const chat = (chat_id: number, last = 'Hi') => ({ chat_id, date: chat_id, type: 'text', chat: last });
/**
 * Counts downwards: chats(100, 20) gives 100 to 81, and chats(80, 5) goes on with 80 to 76.
 */
const chats = (first: number, count: number) =>
  Array.from({ length: count }, (_, index) => chat(first - index));

it('what was missed stands in the list, and the further pages that are shown stay', async () => {
  localStorage.setItem('currentRegion', '中国版');
  TestBed.configureTestingModule({ providers: [appProviders, ChinaChats] });
  const list = TestBed.inject(ChinaChats);
  const answer = async (page: number, privateChatrooms: object[]) => {
    const path = `/user/getAllPrivateChatRooms?page=${page}`;
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith(path))
      .flush({ success: 1, privateChatrooms });
    await settled();
  };
  await answer(0, chats(100, 20));
  void list.more();
  await answer(1, chats(80, 5));

  // Only Date and setInterval are faked, so that the passing second can be skipped while the other
  // timers stay real.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval'] });
  socketReopened();
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
  // Changes a row while the refresh is under way. The first answer is thereby out of date and
  // dropped, which is why page 0 is answered twice.
  TestBed.inject(ChatNews).tell(90, { unread: 0 });
  await answer(0, chats(100, 20));
  await answer(0, [chat(101), chat(100, 'Are you asleep?'), ...chats(99, 18)]);
  // 101 is new, 100 to 81 were on the first page and 80 to 76 on the second: 26 rows without a
  // duplicate.
  expect(list.rows().map(({ chatId }) => chatId)).toEqual(
    Array.from({ length: 26 }, (_, index) => 101 - index),
  );
  expect(list.rows()[1].preview).toEqual({ text: 'Are you asleep?' });
});

// The backend may refuse with an error status or with success 0 in an ordinary answer; both have
// to leave the page open for another try.
it.each([200, 403])('a further page that did not come is asked for again (%i)', async (status) => {
  localStorage.setItem('currentRegion', '中国版');
  TestBed.configureTestingModule({ providers: [appProviders, ChinaChats] });
  const list = TestBed.inject(ChinaChats);
  const asked = (page: number) =>
    TestBed.inject(HttpTestingController).expectOne(({ url }) =>
      url.endsWith(`/user/getAllPrivateChatRooms?page=${page}`),
    );
  asked(0).flush({ success: 1, privateChatrooms: chats(100, 20) });
  await settled();
  void list.more();
  asked(1).flush({ success: 0 }, { status, statusText: 'No' });
  await settled();
  expect(list.isComplete()).toBe(false);
  void list.more();
  asked(1).flush({ success: 1, privateChatrooms: chats(80, 5) });
  await settled();
  // 20 rows and 5 more make 25, and a page of 5 is short enough to be the last.
  expect([list.rows().length, list.isComplete()]).toEqual([25, true]);
});

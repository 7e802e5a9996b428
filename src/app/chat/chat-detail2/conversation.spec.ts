/*
 * Runs both editions' conversations against their timelines: messages are pushed into two subjects
 * in place of the sockets, replies are flushed through HttpTestingController, and the expectations
 * read what the timeline then lists. `open` comes before anything else that needs `http` or a
 * room, because it sets up TestBed and fills `http`. The China tests write `openedRoom` before it,
 * since such a room looks there for its partner. The subjects, the toast mock and `lead` belong to
 * the module, so the tests share them.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NEVER, Subject } from 'rxjs';
import { appProviders } from '../../../testing/app-providers';
import { runAs } from '../../../testing/run-as';
import { settled } from '../../../testing/settled';
import { Dialogs } from '../../core/overlays/dialogs';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { SocketFrame } from '../../core/realtime/raw-socket';
import { SocketService } from '../../core/realtime/socket.service';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { UserLoader } from '../../core/user/user-loader';
import { openedRoom } from '../../shared/chat/opened-room';
import { ChinaConversation } from './china-conversation';
import { ChatAddress, Conversation } from './conversation';
import { InternationalConversation } from './international-conversation';

/**
 * A plain Subject keeps nothing for later subscribers, so a message counts only if it is pushed
 * after `open` has built the room.
 */
const live = new Subject<object>();
const frames = new Subject<SocketFrame>();
const toast = vi.fn();
/** How far the server's clock is ahead. */
let lead = 0;
let http: HttpTestingController;

/**
 * Builds the room inside an injection context because its fields call `inject` while it is
 * constructed. The edition and the user are set before that; both stores get the same uid, so
 * "mei" is the guest in either edition.
 */
function open<T extends Conversation>(type: new () => T): T {
  TestBed.configureTestingModule({
    providers: [
      appProviders,
      { provide: ChatAddress, useValue: { id: () => '5' } },
      { provide: Dialogs, useValue: { toast } },
      { provide: SocketService, useValue: { inRoom: () => NEVER, socketChat: () => live } },
      { provide: ChinaSocketService, useValue: { newFrames: frames } },
      { provide: UserLoader, useValue: { getServerTimestamp: async () => Date.now() + lead } },
    ],
  });
  http = TestBed.inject(HttpTestingController);
  const isChina = (type as unknown) === ChinaConversation;
  runAs(isChina ? 'china' : 'international');
  TestBed.inject(DataService).updateUser({ uid: 'mei' });
  TestBed.inject(ChinaDataService).updateNewUser({ uid: 'mei' });
  return TestBed.runInInjectionContext(() => new type());
}

const texts = ({ timeline }: Conversation) => timeline.entries().map(({ message }) => message.msg);
/**
 * The id doubles as the date, so a higher id is also a later message. `more` is spread last and
 * can replace a default, even with undefined.
 */
const said = (chatcontent_id: number, msg: string, more = {}) => ({
  chatcontent_id,
  chatid: 5,
  type: 'text',
  sendby: 'arif',
  date: chatcontent_id,
  msg,
  ...more,
});

it('an international room hears what is meant for it, once', () => {
  const room = open(InternationalConversation);
  live.next(said(1, 'hello'));
  live.next(said(1, 'hello'));
  live.next(said(2, 'to another room', { chatid: 6 }));
  live.next(said(3, 'to everybody', { from: 'global', chatid: undefined }));
  live.next(said(4, 'clapped', { type: 'score' }));
  // An own text is only matched against what is already listed, and nothing is, so it adds no
  // entry. The own chest after it is listed, because chests are not entered at the moment of
  // sending.
  live.next(said(5, 'an echo', { sendby: 'mei' }));
  live.next(said(7, 'a chest', { sendby: 'mei', type: 'friendship' }));
  const details = { chatcontent_id: 6, sender: 'arif', time: 1 };
  // Carries neither `chatid` nor `msg`: the room takes id 6 from `details`, and by that id the
  // update after it finds the entry and turns time 1 into time 2.
  live.next({ type: 'angel', details });
  live.next({ type: 'angel_agreement_update', chatcontent_id: 6, msg: { details: { ...details, time: 2 } } });
  expect(texts(room)).toEqual(['hello', 'a chest', { details: { ...details, time: 2 } }]);
});

it('a gift stands there once, whatever the clock of the phone says', async () => {
  // Three minutes, set before the room opens, because the room asks for the server's time once and
  // keeps the answer.
  lead = 180_000;
  const room = open(InternationalConversation);
  // The lead is zero until the server has answered. Half of it, 90 seconds, is a threshold that
  // only the corrected clock can pass.
  await vi.waitFor(() => expect(room.now()).toBeGreaterThan(Date.now() + lead / 2));
  const gift = { type: 'p2p', gift_name: 'Rose' } as const;
  room.add({ ...gift, msg: '' });
  // Both records carry the server's time and lie moments apart; dated by the phone, the first
  // would be three minutes older than the second.
  expect(
    room.timeline.recognise({ ...gift, chatcontent_id: 1, sendby: 'mei', date: Date.now() + lead }),
  ).toBe(true);
  lead = 0;
});

describe('a China room', () => {
  const row = {
    chat_id: 5,
    frienduid: 'arif',
    friend_name: 'Arif',
    date: 1,
    type: null,
    block: true,
  };

  it('knows its partner by the row that opened it, and marks what comes as read', () => {
    openedRoom.write(row);
    const room = open(ChinaConversation);
    // The id comes as the string "5" here and as a number elsewhere, and both must lead to room 5.
    frames.next({ action: 'newprivatemessage', data: said(1, 'hello', { chatid: '5' }) });
    frames.next({ action: 'newprivatemessage', data: said(2, 'elsewhere', { chatid: 6 }) });
    expect([texts(room), room.partner()?.name, room.isBlocked()]).toEqual([['hello'], 'Arif', true]);
    // Two frames came, but only the one for this room may be reported as read.
    expect(http.match(({ url }) => url.endsWith('/user/readMessage'))).toHaveLength(1);

    // Another chat has been opened meanwhile, as from a transfer.
    openedRoom.write({ ...row, chat_id: 6, frienduid: 'ploy', friend_name: 'Ploy', block: false });
    // The row now describes chat 6, so room 5 has to keep its own partner and its block; the next
    // row is of chat 5 again and may lift the block.
    room.enter();
    expect([room.partner()?.uid, room.isBlocked()]).toEqual(['arif', true]);
    openedRoom.write({ ...row, block: false });
    room.enter();
    expect(room.isBlocked()).toBe(false);
  });

  it('that nobody knows is gone, and does not look as if it could be written to', async () => {
    openedRoom.write({ ...row, chat_id: 6 });
    const room = open(ChinaConversation);
    // Flushes whichever pending requests have the path in their address, and does nothing if there
    // are none.
    const answer = (path: string, reply: object) =>
      http.match(({ url }) => url.includes(path)).forEach((request) => request.flush(reply));
    answer('/user/getMessages', { success: 0 });
    answer('/user/getAllPrivateChatRooms', { success: 1, privateChatrooms: [{ ...row, chat_id: 6 }] });
    await vi.waitFor(() => expect(room.timeline.isGone()).toBe(true));
  });

  // A refusal can come as `success: 0` with status 200 or with a failing status; neither may use
  // up the page.
  it.each([200, 403])('asks again for older messages that did not come (%i)', async (status) => {
    openedRoom.write(row);
    const room = open(ChinaConversation);
    const answer = async (page: number, reply: object, options = {}) => {
      // `expectOne` throws unless exactly one such request is pending, so the second answer for
      // page 1 proves that this page was asked for again.
      http.expectOne(({ url }) => url.endsWith(`/user/getMessages?page=${page}`)).flush(reply, options);
      await settled();
    };
    // Ids 40 down to 21, twenty in all, so that id 20 on the next page is the message just before
    // them.
    const latest = Array.from({ length: 20 }, (_, index) => said(40 - index, 'late'));
    await answer(0, { success: 1, data: latest });
    void room.timeline.older();
    await answer(1, { success: 0 }, { status, statusText: 'No' });
    void room.timeline.older();
    await answer(1, { success: 1, data: [said(20, 'early')] });
    expect([texts(room)[0], room.timeline.isComplete()]).toEqual(['early', true]);
  });

  it('tells why some words are refused, and keeps the text', async () => {
    openedRoom.write(row);
    const room = open(ChinaConversation);
    // Not awaited yet: the promise resolves only after the reply that is flushed below.
    const sent = room.write({ type: 'text', msg: 'never say this' });
    http
      .expectOne(({ url }) => url.endsWith('/user/newMessage'))
      .flush({ sensitive: 1 }, { status: 400, statusText: 'Refused' });
    await sent;
    expect(room.timeline.entries()[0].delivery).toBe('failed');
    expect(toast.mock.calls[0][0].message).toBe('swal.Unable to send, sensitive words involved');
  });
});

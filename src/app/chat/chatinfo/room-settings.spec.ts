/*
 * Runs the room settings of both editions against a fake HTTP backend: a switch shows at once,
 * reaches the places that share it, and goes back when the backend refuses. The first three tests
 * build their object through `open`, which also fills `http`, so it has to run before `answer` or
 * `next` can look for a request. `answer` plays the backend and hands back the body that was sent.
 * The last test needs none of this and checks how `partnerOf` reads text.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { Dialogs } from '../../core/overlays/dialogs';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { openedRoom } from '../../shared/chat/opened-room';
import { ChatNews } from '../../shared/chat/chat-news';
import { partnerOf } from '../details';
import { ChinaSettings } from './china-settings';
import { InternationalSettings } from './international-settings';
import { RoomAddress, RoomSettings } from './room-settings';

/**
 * Plain functions do here, since a signal is read by calling it. `ChinaSettings` starts from these
 * three switches, which is why mute is already on in its test.
 */
const address = { chatid: () => '5', mute: () => true, pin: () => false, block: () => false };
/**
 * Body and options for `flush`. The HTTP status is 200, so the refusal lies in `success: 0` alone.
 */
const refused = [{ success: 0 }, { status: 200, statusText: 'OK' }] as const;
let http: HttpTestingController;

function open<T extends RoomSettings>(type: new () => T): T {
  TestBed.configureTestingModule({
    providers: [
      appProviders,
      { provide: RoomAddress, useValue: address },
      { provide: Dialogs, useValue: { toast: vi.fn() } },
    ],
  });
  http = TestBed.inject(HttpTestingController);
  // The settings call `inject` in their field initialisers, which throws outside an injection
  // context.
  return TestBed.runInInjectionContext(() => new type());
}

const answer = async (path: string, ...reply: [object, object?]) => {
  // `expectOne` throws while no request matches, so `waitFor` repeats it until the code under test
  // has got as far as sending.
  const request = await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith(path)));
  request.flush(...reply);
  return request.request.body;
};

it('in the international edition all three go out together, once they are known', async () => {
  const settings = open(InternationalSettings);
  TestBed.inject(DataService).updateUser({ uid: 'mei' });
  const loaded = settings.load();
  expect(settings.isLoaded()).toBe(false);
  await answer('/api/getChatUser', {});
  // Mei is `user2`, so her own switches are those ending in 2: `mute2: 1` gives mute, while
  // `block: 1` is Arif's and leaves hers off.
  await answer('/api/selectuserchat', { data: [[{ user1: 'arif', user2: 'mei', mute2: 1, block: 1 }]] });
  await loaded;
  expect([settings.isLoaded(), settings.value()]).toEqual([true, { mute: true, pin: false, block: false }]);

  // Not awaited yet, because the next checks look at the state before the backend has answered.
  const changed = settings.change('block', true);
  const shared = TestBed.inject(ChatNews);
  expect(shared.of(5)).toEqual({ mute: true, pin: false, block: true });
  expect(await answer('/api/updatechatpin', ...refused)).toEqual({
    mute: true,
    pin: false,
    block: true,
    chatid: '5',
  });
  // `change` ends only after it has set the refused switch back and published that too, so both
  // places read false.
  await changed;
  expect([settings.value().block, shared.of(5).block]).toEqual([false, false]);
});

it('whoever is blocked stays so, though an earlier switch has to be sent twice', async () => {
  const settings = open(InternationalSettings);
  // The longer limit leaves time for the second sending after the network error.
  const next = () => vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/api/updatechatpin')), 3000);
  const muted = settings.change('mute', true);
  const lost = await next();
  const blocked = settings.change('block', true);
  // A lost connection is no refusal, so mute is sent again. Block was switched on in the meantime
  // and must wait: if it overtook, the repeated request from before the block would arrive last
  // and lift it.
  lost.error(new ProgressEvent('error'));
  (await next()).flush({ success: 1 });
  const last = await next();
  last.flush({ success: 1 });
  await Promise.all([muted, blocked]);
  expect(last.request.body).toMatchObject({ mute: true, block: true });
});

it('in China a refused change is taken back in the room and in the list, and only there', async () => {
  const row = {
    chat_id: 5,
    frienduid: 'arif',
    friend_name: 'Arif',
    date: 1,
    type: null,
    pin: false,
  };
  const settings = open(ChinaSettings);
  const store = TestBed.inject(ChinaDataService);
  store.updatechatroomInfo([row]);
  openedRoom.write(row);
  expect(settings.value()).toEqual({ mute: true, pin: false, block: false });

  const changed = settings.change('pin', true);
  // A function, so that the list and the open room are read afresh at each check.
  const pins = () => [store.chatroomInfo.value[0].pin, openedRoom.read()?.pin];
  expect(pins()).toEqual([true, true]);
  // China sends the one switch by name with its new state, where the international edition sends
  // all three.
  expect(await answer('/user/updateChatroomSettings', ...refused)).toEqual({
    status: true,
    id: '5',
    type: 'pin',
  });
  await changed;
  expect(pins()).toEqual([false, false]);

  // Now room 6 is open while the settings still belong to room 5. The row has no `block`, so
  // undefined afterwards shows that nothing was written to the wrong room.
  openedRoom.write({ ...row, chat_id: 6 });
  void settings.change('block', true);
  expect(openedRoom.read()?.block).toBeUndefined();
});

it('reads who is meant out of an address that anybody may have written', () => {
  // A number becomes text, so 7 gives '7'. 'null' is valid JSON but has no fields to take out, and
  // 'arif' without quotes is no JSON; both end in the `catch`.
  const uids = ['{"uid":"arif"}', '{"uid":7}', '{}', 'null', 'arif', undefined].map(partnerOf);
  expect(uids).toEqual(['arif', '7', undefined, undefined, undefined, undefined]);
});

/*
 * Plays a race in the China edition: a request for the last talks is under way, newer messages
 * arrive over the socket, and only then comes the older answer. Both the outlet's and the guild's
 * talk must keep the newer words.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { EMPTY, Subject } from 'rxjs';
import { appProviders } from '../../../testing/app-providers';
import { runAs } from '../../../testing/run-as';
import { settled } from '../../../testing/settled';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { PublicTalks } from './public-talks';

it('what was said last stands there, whatever an older answer says', async () => {
  // Stands in for the socket, so that the test decides when a message arrives.
  const newFrames = new Subject<object>();
  const here = {
    location: 'moon',
    place: () => ({ country: 'china', location: 'moon' }),
    outlet: () => undefined,
  };
  TestBed.configureTestingModule({
    providers: [
      appProviders,
      PublicTalks,
      { provide: ChinaSocketService, useValue: { newFrames, inRoom: () => EMPTY } },
      { provide: Here, useValue: here },
      { provide: OutletQueue, useValue: { onStage: EMPTY } },
    ],
  });
  runAs('china');
  const talks = TestBed.inject(PublicTalks);
  // The guild id has to be known for the guild's message to be taken as the guest's own.
  TestBed.inject(ChinaDataService).updateNewUser({ uid: 'mei', guildid: 7 });
  await settled();
  // Exactly one request may match: a single answer serves both rooms.
  const request = TestBed.inject(HttpTestingController).expectOne(({ url }) =>
    url.endsWith('/user/getAllPublicChatRooms'),
  );
  const said = { location: 'moon', country: 'china', type: 'text' };
  newFrames.next({ action: 'newpublicmessage', data: { ...said, chattype: 'normal', msg: 'Encore!' } });
  // The socket spells the field guildId, the answer below guildid. Both spellings have to lead to
  // the same guild.
  newFrames.next({
    action: 'newpublicmessage',
    data: { ...said, location: 'global', chattype: 'guild', guildId: 7, msg: 'Who is in?' },
  });
  // One minute in the past, so the answer is clearly older than the two messages.
  const date = Date.now() - 60_000;
  // Answered only after the messages, which is the order that could overwrite them.
  request.flush({
    success: 1,
    publicChatrooms: [
      { ...said, chattype: 'normal', msg: 'Good evening', date },
      { ...said, location: 'global', chattype: 'guild', guildid: 7, msg: 'Hello', date },
    ],
  });
  await settled();
  expect([talks.outletTalk()?.msg, talks.guildTalk()?.msg]).toEqual(['Encore!', 'Who is in?']);
});

/*
 * Drives `CodeDeeds.act` with stubbed services and checks which texts end in an error message,
 * which open a guest's profile and which end without a message. The parsing helpers run for real,
 * while the reward, game, session and table services are empty objects, so a case that called one
 * of them would throw. The mocks are shared by the cases, and each case that needs an answer sets
 * it before it calls `act`.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NEVER } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { CodeDeeds } from './code-deeds';
import { CodeRewards } from './code-rewards';
import { SessionCodes } from './session-codes';
import { Games } from './games';
import { TableCodes } from './table-codes';

describe('a scanned code', () => {
  const send = vi.fn();
  const message = vi.fn(async () => undefined);
  const places = { openInstead: vi.fn(async () => true), open: vi.fn(async () => true) };

  // `CodeDeeds` itself reads just `name` and `is` of the edition, so these two are enough to
  // switch between the branches.
  function deedsIn(name: 'international' | 'china'): CodeDeeds {
    const edition = { name, is: (other: string) => other === name };
    TestBed.configureTestingModule({
      providers: [
        CodeDeeds,
        { provide: Router, useValue: { url: '/qrscan', events: NEVER, currentNavigation: () => null } },
        { provide: Edition, useValue: edition },
        { provide: Backend, useValue: { send } },
        { provide: Dialogs, useValue: { message, toast: vi.fn() } },
        { provide: Places, useValue: places },
        ...[CodeRewards, Games, SessionCodes, TableCodes].map((provide) => ({ provide, useValue: {} })),
      ],
    });
    return TestBed.inject(CodeDeeds);
  }

  // Clearing forgets the calls but keeps the implementations: `message` and `places` go on
  // resolving, and `send` keeps its last answer until a case sets another.
  beforeEach(() => vi.clearAllMocks());

  // An accepted reply whose `data` has no keys is how the backend says that the id belongs to
  // nobody.
  const nobody = { is: 'accepted', reply: { data: {} } };

  for (const [what, edition, text, reading, answer] of [
    ['a foreign text', 'international', 'hello', 'camera', nobody],
    ['a foreign record', 'international', '{"type":"outlet"}', 'camera', nobody],
    ['nobody’s id', 'china', 'cn-99', 'camera', { is: 'refused', reply: {} }],
    ['a photo without one', 'china', undefined, 'photo', undefined],
  ] as const)
    it(`is refused: ${what}, ${edition}, ${reading}`, async () => {
      send.mockResolvedValue(answer);
      await deedsIn(edition).act(text, reading);
      expect(message).toHaveBeenCalledOnce();
    });

  it('may be the id of a guest', async () => {
    send.mockResolvedValue({ is: 'accepted', reply: { data: { uid: 'my-02' } } });
    await deedsIn('international').act('my-02', 'photo');
    // The third argument holds request options and is cut off here. '12' is the `from` value that
    // goes with a photo.
    expect(send.mock.calls[0].slice(0, 2)).toEqual(['/api/getProfile', { from: '12', userid: 'my-02' }]);
    // `act` does not wait for this navigation, since `look` hands it on without awaiting it, so
    // the check has to poll.
    await vi.waitFor(() => expect(places.openInstead).toHaveBeenCalledWith('chat-profile', { uid: 'my-02' }));
  });

  for (const edition of ['international', 'china'] as const)
    it(`that can be no id is told to nobody: ${edition}`, async () => {
      // Such a text can hold a password. It must be held back before any request is made, in both
      // editions.
      await deedsIn(edition).act('WIFI:S:Riverside;T:WPA;P:secret;;', 'camera');
      expect(send).not.toHaveBeenCalled();
      expect(message).toHaveBeenCalledOnce();
    });

  it('is let be when nobody answers whose it is', async () => {
    // A lost answer leaves open whose id it is, so `act` stops with a toast. Calling the code
    // invalid would claim more than is known.
    send.mockResolvedValue({ is: 'lost' });
    await deedsIn('international').act('my-02', 'camera');
    expect(message).not.toHaveBeenCalled();
  });
});

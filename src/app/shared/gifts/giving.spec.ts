/*
 * Runs Giving.give from the tap to its outcome, with the sender, the stock, the queue and the
 * sheets replaced by fakes that the tests share. The fake stage reads song and singer anew at each
 * call, so a test moves the show on by assigning them, even while the sheet is open. Both
 * variables keep their values from one test to the next, so a test that depends on them sets them
 * first. begin builds the module and has to come before a test changes what open does, because it
 * resets that mock.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { appProviders } from '../../../testing/app-providers';
import { runAs } from '../../../testing/run-as';
import { Edition, EditionName } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { GiftItem } from '../../core/records/gifts';
import { DataService } from '../../core/session/data.service';
import { OutletQueue } from '../outlet/outlet-queue';
import { askNoMore } from './asking';
import { GiftSender } from './gift-sender';
import { GiftStock } from './gift-stock';
import { GiftStage, Giving } from './giving';

/**
 * Without a stock limit or a multiplier the gift skips those branches; a test adds what it needs.
 */
const gift = { no: 'rose', giftkey: 'rose', kc: 10 } as GiftItem;
const words = { gift, message: 'For you', photo: '', picture: '' };

describe('a gift', () => {
  let song = '1';
  let singer = 'mei';
  const open = vi.fn();
  // The answer "not sent" is the one after which Giving keeps the draft, so the tests about words
  // rely on this default.
  const send = vi.fn(async () => 'not sent');
  const take = vi.fn();
  const entries = new BehaviorSubject<object[]>([]);
  const stage = {
    song: () => song,
    recipient: () => ({ saveto: singer, name: singer, uids: [] }),
    thanks: () => ({ message: '' }),
  } as unknown as GiftStage;
  /** What lies ready on the sheet, each time that it has opened. */
  const ready = () => open.mock.calls.map(([, { draft }]) => draft);

  it('goes unasked for as long as the song lasts for which the guest has wished so', async () => {
    song = '1';
    const giving = begin();
    askNoMore('1', true);
    await giving.give(gift, stage, document.body);
    expect(open).not.toHaveBeenCalled();
    song = '2';
    await giving.give(gift, stage, document.body);
    expect(open).toHaveBeenCalledOnce();
  });

  // The limit makes askFirst call take once the sheet is answered, as the song is still the same.
  // With "sold out" or "lost" it returns before the sender is reached.
  it.each([
    ['taken', 1],
    ['sold out', 0],
    ['lost', 0],
  ])('of which few are left is sent only once one is the guest’s: %s', async (taken, sent) => {
    const giving = begin();
    take.mockResolvedValue(taken);
    await giving.give({ ...gift, stockLimit: 1 }, stage, document.body);
    expect(send).toHaveBeenCalledTimes(sent);
  });

  // A draft is kept under song and singer together. After "1 mei" neither "2 arif" nor "1 arif"
  // matches, so a new song and a new partner both start with an empty sheet.
  it.each([
    ['ready for the same singer', '1', 'mei', words],
    ['not for who sings next', '2', 'arif', undefined],
    ['not for the other one of a duet', '1', 'arif', undefined],
  ])('that was not sent leaves its words, which are %s', async (_, nextSong, nextSinger, draft) => {
    [song, singer] = ['1', 'mei'];
    const giving = begin();
    await giving.give(gift, stage, document.body);
    [song, singer] = [nextSong, nextSinger];
    await giving.give(gift, stage, document.body);
    // The first opening has no draft, since begin has made a new Giving.
    expect(ready()).toEqual([undefined, draft]);
  });

  it('takes its words along when the guest is asked whether the next singer shall have it', async () => {
    [song, singer] = ['1', 'mei'];
    const giving = begin();
    // The song changes while the sheet is open. send then sees "2" where "1" was meant, moves the
    // draft from "1 mei" to "2 arif" and asks again, which is why the second sheet has the words.
    open.mockImplementationOnce(async () => {
      [song, singer] = ['2', 'arif'];
      return words;
    });
    await giving.give(gift, stage, document.body);
    expect(ready()).toEqual([undefined, words]);
  });

  it('is not offered to the guest who has been called meanwhile', async () => {
    [song, singer] = ['1', 'mei'];
    const giving = begin();
    const message = vi.spyOn(TestBed.inject(Dialogs), 'message').mockResolvedValue();
    TestBed.inject(DataService).updateUser({ uid: 'me' });
    // The next singer has a name here, so it is the matching uid alone that leads to the message
    // instead of a second question.
    open.mockImplementationOnce(async () => {
      [song, singer] = ['2', 'me'];
      return words;
    });
    await giving.give(gift, stage, document.body);
    expect(open).toHaveBeenCalledOnce();
    expect(message).toHaveBeenCalledOnce();
  });

  it('leads nobody to the shop as long as it is not known how many gems they have', async () => {
    [song, singer] = ['1', 'mei'];
    // Were an unknown balance taken for too small, hasPaid would open the shop and send would not
    // be called.
    await begin(false).give(gift, stage, document.body);
    expect(send).toHaveBeenCalledOnce();
  });

  // The last column lists the toasts in order. An empty stage abroad gives one toast with an empty
  // name, in China none.
  it.each([
    ['international', 'next song', ['arif']],
    ['international', 'empty stage', ['']],
    ['china', 'next song', ['arif']],
    ['china', 'empty stage', []],
  ] as const)('whose song ends on the way says who has got it: %s, %s', async (edition, end, names) => {
    [song, singer] = ['1', 'mei'];
    // The subject outlives each case, so the old song is put back first. thankNext passes over key
    // "1" and waits for "2".
    entries.next([{ key: '1', performers: [{ uid: 'mei', name: 'mei' }] }]);
    const giving = begin(true, edition);
    const toast = vi.spyOn(TestBed.inject(Dialogs), 'toast').mockReturnValue();
    send.mockResolvedValueOnce(end);
    // Here the thanks are just the name of the recipient, so the toasts show whom Giving has
    // picked.
    await giving.give(gift, { ...stage, thanks: ({ name }) => ({ message: name }) }, document.body);
    // The phone hears of it later than of the gift.
    entries.next([{ key: '2', performers: [{ uid: 'arif', name: 'arif' }] }]);
    expect(toast.mock.calls.map(([{ message }]) => message)).toEqual(names);
  });

  // Resetting open also drops an implementation meant for one call that an earlier test left over.
  // send is only cleared and keeps its default answer.
  function begin(isBalanceKnown = true, edition: EditionName = 'international'): Giving {
    open.mockReset().mockResolvedValue(words);
    send.mockClear();
    TestBed.configureTestingModule({
      providers: [
        ...appProviders,
        Giving,
        { provide: GiftSender, useValue: { send } },
        { provide: GiftStock, useValue: { take } },
        { provide: OutletQueue, useValue: { entries } },
        { provide: Sheets, useValue: { open } },
      ],
    });
    // The edition has to be set before Giving is injected, because Giving reads it once, when it
    // is made.
    runAs(edition);
    // Exactly enough is enough.
    if (isBalanceKnown) TestBed.inject(Edition).store.initializeKGEMBalance(gift.kc);
    return TestBed.inject(Giving);
  }
});

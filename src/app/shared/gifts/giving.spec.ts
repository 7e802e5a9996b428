import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { GiftItem } from '../../core/records/gifts';
import { DataService } from '../../core/session/data.service';
import { GiftSender } from './gift-sender';
import { GiftStock } from './gift-stock';
import { GiftStage, Giving } from './giving';

const gift = { no: 'rose', giftkey: 'rose', kc: 10 } as GiftItem;
const words = { gift, message: 'For you', photo: '', picture: '' };

describe('what was written for a gift that was not sent', () => {
  let song = '1';
  let singer = 'mei';
  const open = vi.fn();
  const stage = {
    song: () => song,
    recipient: () => ({ saveto: singer, name: singer, uids: [] }),
    thanks: () => ({ message: '' }),
  } as unknown as GiftStage;
  /** What lies ready on the sheet, each time that it has opened. */
  const ready = () => open.mock.calls.map(([, { draft }]) => draft);

  it.each([
    ['is ready for the same singer', '1', 'mei', words],
    ['is not for who sings next', '2', 'arif', undefined],
    ['is not for the other one of a duet', '1', 'arif', undefined],
  ])('%s', async (_, nextSong, nextSinger, draft) => {
    [song, singer] = ['1', 'mei'];
    const giving = begin();
    await giving.give(gift, stage, document.body);
    [song, singer] = [nextSong, nextSinger];
    await giving.give(gift, stage, document.body);
    expect(ready()).toEqual([undefined, draft]);
  });

  it('goes along when the guest is asked whether the next singer shall have it', async () => {
    [song, singer] = ['1', 'mei'];
    const giving = begin();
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
    open.mockImplementationOnce(async () => {
      [song, singer] = ['2', 'me'];
      return words;
    });
    await giving.give(gift, stage, document.body);
    expect(open).toHaveBeenCalledOnce();
    expect(message).toHaveBeenCalledOnce();
  });

  function begin(): Giving {
    open.mockReset().mockResolvedValue(words);
    TestBed.configureTestingModule({
      providers: [
        ...appProviders,
        Giving,
        { provide: GiftSender, useValue: { send: async () => 'not sent' } },
        { provide: GiftStock, useValue: {} },
        { provide: Sheets, useValue: { open } },
      ],
    });
    TestBed.inject(DataService).initializeKGEMBalance(100);
    return TestBed.inject(Giving);
  }
});

/*
 * Tests where withGiftSlot puts its place and which keys repeatedKeys returns. Queues are written
 * as strings, one letter for each entry, and the result is turned back into such a string for the
 * comparison.
 */
import { stageEntry } from '../../../shared/outlet/stage-entry';
import { SongQueueItem } from '../../../core/records/outlet';
import { giftSlotEntry, repeatedKeys, withGiftSlot } from './queue-order';

/**
 * The key serves as the singer's uid too, so each song has another singer unless item says
 * otherwise.
 */
const song = (key: string, item: Partial<SongQueueItem> = {}) =>
  stageEntry({ key, type: 'single', singeruid: key, ...item });

describe('the place of the next gift slot', () => {
  // A song is "s", a gift slot in use "g", the place offered "+".
  const cases: [string, number, string][] = [
    ['ss', 3, 'ss'],
    ['sssss', 3, 'sss+ss'],
    ['sgsss', 3, 'sgsss+'],
    ['sgss', 1, 'sgss'],
    ['sgsssss', 3, 'sgsss+ss'],
    ['ssss', 5, 'ssss+'],
    ['gssss', 2, 'gss+ss'],
    ['gsgsss', 1, 'gsgs+ss'],
    ['ss', 1, 's+s'],
  ];
  // In "sgss" only two entries follow the gift slot, fewer than the three needed, so nothing is
  // added even with a spacing of 1.
  for (const [queue, spacing, expected] of cases) {
    it(`${queue} with a spacing of ${spacing} becomes ${expected}`, () => {
      const entries = [...queue].map((kind, index) => song(String(index), { gslot: kind === 'g' }));
      // The comparison by identity comes first, because giftSlotEntry is of kind gift as well and
      // would read as "g".
      const shown = withGiftSlot(entries, spacing).map((entry) =>
        entry === giftSlotEntry ? '+' : entry.kind === 'gift' ? 'g' : 's',
      );
      expect(shown.join('')).toBe(expected);
    });
  }
});

// Song 3 is a djsong and does not count, which makes song 4 the second of "mei" and song 5 an
// unmarked third. "arif" has the level as text, which is not equal to the number 5.
it('only the second song of a singer of SVIP level 5 counts as one too many', () => {
  const top = { singeruid: 'mei', singer_svip: 5 };
  const text = { singeruid: 'arif', singer_svip: '5' as unknown as number };
  const queue = [
    song('1', top),
    song('2', text),
    song('3', { ...top, type: 'djsong' }),
    song('4', { ...top, type: 'duet' }),
    song('5', top),
    song('6', text),
  ];
  expect([...repeatedKeys(queue)]).toEqual(['4']);
});

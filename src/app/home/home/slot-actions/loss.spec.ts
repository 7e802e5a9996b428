/*
 * Checks the text about the price for entries built from the records of both editions, so the way
 * from a raw record to its kind and pass is tested along with lossOf.
 */
import { ChinaSongQueueItem, SongQueueItem } from '../../../core/records/outlet';
import { chinaStageEntry, stageEntry } from '../../../shared/outlet/stage-entry';
import { lossOf } from './loss';

const mine = { key: '1', singeruid: 'me' };
const refunded = 'swal.KGEM will be refunded to your wallet';

// The first row has both an express mark and a pass, and expects the express text, because lossOf
// asks for the kind first. The refunds flag decides only in the last two rows.
it.each<[Partial<SongQueueItem>, boolean, string]>([
  [{ type: 'single', vip: 1, singing_pass: 1 }, true, 'swal.Express slot will burn'],
  [{ type: 'single', singing_pass: 1 }, true, 'swal.Singing pass will burn'],
  [{ type: 'duet', gslot: true }, true, 'swal.G Slot will burn'],
  [{ type: 'single' }, true, refunded],
  [{ type: 'single' }, false, 'swal.KGEM not refund'],
])('cancelling %o, with refunds: %s, says "%s"', (item, refunds, loss) => {
  expect(lossOf(stageEntry({ ...mine, ...item } as SongQueueItem), refunds)).toBe(loss);
});

it.each([
  ['express_pass', 'swal.Express slot will burn'],
  ['singing_pass', 'swal.Singing pass will burn'],
  ['gslot', 'swal.G Slot will burn'],
  ['challenge', refunded],
])('cancelling "%s" in the China edition says "%s"', (type, loss) => {
  const item: ChinaSongQueueItem = { key: '1', type, slot: 'single', singers: [{ uid: 'me', name: 'Me' }] };
  expect(lossOf(chinaStageEntry(item), true)).toBe(loss);
});

/*
 * Runs `stageRights` over a table of entries and outlet settings and compares the three rights,
 * folded into one string, with the expected letters.
 */
import { OutletSettings } from '../../core/records/outlet';
import { stageEntry } from '../../shared/outlet/stage-entry';
import { stageRights } from './stage-rights';

const box: OutletSettings = { karviobox: 1 };
const boxOfAll: OutletSettings = { ...box, control_access: true };

/** What a guest may do; the letters stand for mine, steers and calls. */
const cases: [string, string, OutletSettings, string, 'China'?][] = [
  ['single', 'me', {}, 'msc'],
  ['duet', 'me', {}, 'msc'],
  ['svip', 'me', {}, ''],
  ['single', 'another', {}, ''],
  ['single', 'me', box, 'ms'],
  ['single', 'me', box, 'msc', 'China'],
  ['single', 'another', box, ''],
  ['duet', 'another', boxOfAll, 's'],
  ['duet', 'another', boxOfAll, '', 'China'],
  ['ads', 'another', boxOfAll, ''],
];

for (const [type, singeruid, settings, expected, china = ''] of cases) {
  it(`a ${type} of ${singeruid} with ${JSON.stringify(settings)} gives "${expected}" ${china}`, () => {
    // The guest is given as second singer in every case, so the rows with 'another' also prove
    // that only the first singer owns an entry.
    const entry = stageEntry({ key: '1', type, singeruid, singeruid2: 'me' });
    const { mine, steers, calls } = stageRights(entry, 'me', settings, !!china);
    // A single of one's own with `karviobox` set gives "ms": the guest steers, but isn't called.
    expect((mine ? 'm' : '') + (steers ? 's' : '') + (calls ? 'c' : '')).toBe(expected);
  });
}

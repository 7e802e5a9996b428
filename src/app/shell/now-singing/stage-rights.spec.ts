import { stageEntry } from '../../shared/outlet/stage-entry';
import { stageRights } from './stage-rights';

const box = { karviobox: 1 } as const;
const boxOfAll = { ...box, control_access: true } as const;

/** What a guest may do; the letters stand for mine, steers and calls. */
const cases = [
  ['single', 'me', {}, 'msc'],
  ['duet', 'me', {}, 'msc'],
  ['svip', 'me', {}, ''],
  ['single', 'another', {}, ''],
  ['single', 'me', box, 'ms'],
  ['single', 'another', box, ''],
  ['duet', 'another', boxOfAll, 's'],
  ['ads', 'another', boxOfAll, ''],
] as const;

for (const [type, singeruid, settings, expected] of cases) {
  it(`a ${type} of ${singeruid} with ${JSON.stringify(settings)} gives "${expected}"`, () => {
    const entry = stageEntry({ key: '1', type, singeruid, singeruid2: 'me' });
    const { mine, steers, calls } = stageRights(entry, 'me', settings, false);
    expect((mine ? 'm' : '') + (steers ? 's' : '') + (calls ? 'c' : '')).toBe(expected);
  });
}

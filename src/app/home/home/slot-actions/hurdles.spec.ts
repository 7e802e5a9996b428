import { EditionName } from '../../../core/edition';
import { Circumstances, Hurdle, SlotKind, hurdles } from './hurdles';

const nothing: Circumstances = {
  banned: false,
  approves: false,
  approved: false,
  expressForSvips: false,
  svip: false,
  holdsPass: false,
};
const all = { ...nothing, banned: true, approves: true, approved: true, expressForSvips: true };

const cases: [EditionName, SlotKind, Partial<Circumstances>, Hurdle[]][] = [
  ['international', 'express_pass', {}, []],
  ['international', 'express_pass', all, ['ban', 'approval', 'svipsOnly']],
  ['international', 'express_pass', { expressForSvips: true, holdsPass: true }, []],
  ['international', 'express_pass', { expressForSvips: true, svip: true }, []],
  ['international', 'challenge', { banned: true }, ['noChallenge']],
  ['international', 'challenge', { banned: true, approves: true }, []],
  ['international', 'challenge', all, ['newcomersOnly']],
  ['international', 'djsong', { banned: true, approves: true }, ['approval']],
  ['china', 'express_pass', all, ['ban', 'svipsOnly', 'approval']],
  ['china', 'express_pass', { expressForSvips: true, holdsPass: true }, ['svipsOnly']],
  ['china', 'express_pass', { approves: true }, []],
  ['china', 'challenge', {}, []],
  ['china', 'challenge', all, ['ban', 'newcomersOnly']],
  ['china', 'djsong', { approves: true, approved: true }, ['approval']],
];

it.each(cases)('%s, %s slot: %o meets %j', (edition, kind, now, met) => {
  expect(hurdles(edition, kind, { ...nothing, ...now })).toEqual(met);
});

/*
 * Runs hurdles over a table of editions, slot kinds and circumstances. Each row names just what
 * differs from a guest with nothing against them, and lists the hurdles expected in their exact
 * order.
 */
import { EditionName } from '../../../core/edition';
import { Hurdle, SlotKind } from '../../../shared/outlet/slot-kinds';
import { Circumstances, hurdles } from './hurdles';

const nothing: Circumstances = {
  banned: false,
  approves: false,
  approved: false,
  expressForSvips: false,
  svip: false,
  holdsPass: false,
};
/**
 * The flags svip and holdsPass stay false, because either could lift svipsOnly.
 */
const all = { ...nothing, banned: true, approves: true, approved: true, expressForSvips: true };

/**
 * Order matters: the same circumstances give approval before svipsOnly internationally and after
 * it in China. An outlet that approves singers stops an unapproved guest internationally, but not
 * in China.
 */
const cases: [EditionName, SlotKind, Partial<Circumstances>, Hurdle[]][] = [
  ['international', 'express', {}, []],
  ['international', 'express', all, ['ban', 'approval', 'svipsOnly']],
  ['international', 'express', { expressForSvips: true, holdsPass: true }, []],
  ['international', 'express', { expressForSvips: true, svip: true }, []],
  ['international', 'challenge', { banned: true }, ['noChallenge']],
  ['international', 'challenge', { banned: true, approves: true }, []],
  ['international', 'challenge', all, ['newcomersOnly']],
  ['international', 'party', { banned: true, approves: true }, ['approval']],
  ['china', 'express', all, ['ban', 'svipsOnly', 'approval']],
  ['china', 'express', { expressForSvips: true, holdsPass: true }, ['svipsOnly']],
  ['china', 'express', { approves: true }, []],
  ['china', 'challenge', {}, []],
  ['china', 'challenge', all, ['ban', 'newcomersOnly']],
  ['china', 'party', { approves: true, approved: true }, ['approval']],
];

it.each(cases)('%s, %s slot: %o meets %j', (edition, kind, now, met) => {
  expect(hurdles(edition, kind, { ...nothing, ...now })).toEqual(met);
});

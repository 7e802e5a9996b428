/*
 * Checks whom a gift reaches for several kinds of stage entry, once as chosen among the gifts and
 * once as given from Home. Raw queue items pass through the same conversion as in the app before
 * recipients are worked out.
 */
import { ChinaSongQueueItem, SongQueueItem } from '../../core/records/outlet';
import { chinaStageEntry, stageEntry } from '../outlet/stage-entry';
import { everybody, recipientOf, wholeStage } from './recipients';

const five = ['mei', 'arif', 'ploy', 'hana', 'jun'];
const people = five.map((uid) => ({ uid, name: uid }));
const abroad = (item: Partial<SongQueueItem>) => stageEntry({ key: 'k1', ...item } as SongQueueItem);
const china = (slot: string, count: number) =>
  chinaStageEntry({
    key: 'k1',
    type: 'singing',
    slot,
    singers: people.slice(0, count),
  } as ChinaSongQueueItem);

/**
 * The singers are keyed by uid, and "mei" is also the singeruid, which Home names for the winners.
 */
const group = { singeruid: 'mei', singers: Object.fromEntries(people.map((one) => [one.uid, one])) };
const duet = { type: 'duet', singeruid: 'mei', singer: 'Mei', singeruid2: 'arif', singer2: 'Arif' };
const all = (saveto: string, uids: string[]) => ({ saveto, uids });

// The third column is for the gifts, the fourth for Home. They differ for a duet, where wholeStage
// turns "sendtoBoth" into "sendtoAll", and for the winners abroad, where one uid stands for the
// group.
it.each([
  ['a singer', abroad({ type: 'single', singeruid: 'mei' }), all('mei', []), all('mei', [])],
  ['a duet', abroad(duet), all('sendtoBoth', ['mei', 'arif']), all('sendtoAll', ['mei', 'arif'])],
  ['a group', abroad({ type: 'multi', ...group }), all('sendtoAll', five), all('sendtoAll', five)],
  ['the winners', abroad({ type: 'mvp', ...group }), all('sendtoAll', five), all('mei', [])],
  ['a group in China', china('multi', 5), all('sendtoAll', five), all('sendtoAll', five)],
  ['the winners in China', china('mvp', 5), all('sendtoAll', five), all('sendtoAll', five)],
  ['an advertisement', abroad({ type: 'ads' }), all('', []), all('', [])],
])('a gift for %s reaches all of them, from the gifts and from Home', (_, entry, gifts, home) => {
  // Compares saveto and uids only; the name is left unchecked.
  expect(recipientOf(entry, everybody(entry))).toMatchObject(gifts);
  expect(wholeStage(entry)).toMatchObject(home);
});

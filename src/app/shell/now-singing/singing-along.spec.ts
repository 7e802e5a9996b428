/*
 * Checks in a table what newsAlong makes of two successive queues for the guest 'me'. Each row
 * holds a name, the queue before, the queue after and the expected news.
 */
import { stageEntry } from '../../shared/outlet/stage-entry';
import { newsAlong } from './singing-along';

const solo = (key: string) => stageEntry({ key, type: 'single', singeruid: 'me' });
const duet = (key: string, singeruid: string, singeruid2: string) =>
  stageEntry({ key, type: 'duet', singeruid, singeruid2 });
/**
 * In both, 'me' is the second singer, the one who gets news.
 */
const [first, second] = [duet('b', 'friend', 'me'), duet('c', 'friend', 'me')];

// The first entry of a queue is the one on stage. In the last row 'me' sings first in both songs,
// so there is no news.
it.each([
  ['a friend has booked a duet', [solo('a')], [solo('a'), first], 'place'],
  ['it comes on stage', [solo('a'), first], [first], 'turn'],
  ['the next one follows at once', [first, second], [second], 'turn'],
  ['it comes on an empty stage', [], [first], 'turn'],
  ['somebody else books while it is on', [first], [first, solo('d')], undefined],
  ['the guest has booked it', [], [solo('a'), duet('b', 'me', 'friend')], undefined],
])('when %s', (_, before, now, news) => {
  expect(newsAlong(before, now, 'me')).toBe(news);
});

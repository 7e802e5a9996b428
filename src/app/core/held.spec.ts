/*
 * Tests how a held list reconciles the guest's own changes with lists that arrive later: a change
 * shows at once, and an answer asked for before it is published with the change applied again. The
 * table varies how the deed ends and when the list is asked for; the last test covers a reset in
 * between.
 */
import { Subject, firstValueFrom } from 'rxjs';
import { settled } from '../../testing/settled';
import { change, held, loadInto, reset } from './held';
import { without } from './session/session-store';

const friends = (...ids: string[]) => ids.map((id) => ({ id }));
/**
 * Takes out an entry with the same id before adding it, so applying the change again to an answer
 * that already has "me" leaves one "me".
 */
const follow = (id: string) => (all: { id: string }[]) => [...without('id', { id })(all), { id }];

/** The guest follows "me" before or while a list is asked for, which is answered with or without it. */
const cases = [
  { deed: 'done', asked: 'before', answer: ['a'], holds: ['a', 'me'] },
  { deed: 'done', asked: 'before', answer: ['a', 'me'], holds: ['a', 'me'] },
  { deed: 'done', asked: 'while it was on its way', answer: ['a'], holds: ['a', 'me'] },
  { deed: 'done', asked: 'after', answer: ['a'], holds: ['a'] },
  { deed: 'refused', asked: 'before', answer: ['a'], holds: ['a'] },
  { deed: 'refused', asked: 'while it was on its way', answer: ['a'], holds: ['a'] },
  { deed: 'broken off', asked: 'before', answer: ['a'], holds: ['a'] },
  { deed: 'open', asked: 'before', answer: ['a'], holds: ['a', 'me'] },
  { deed: 'open', asked: 'while it was on its way', answer: ['a'], holds: ['a', 'me'] },
];

it.each(cases)(
  'a deed that is $deed holds as it should against a list that was asked for $asked',
  async ({ deed, asked, answer, holds }) => {
    const list = held(friends('a'));
    const answer$ = new Subject<{ id: string }[]>();
    const ask = () => answer$.pipe(loadInto(list, (all) => all)).subscribe();
    const answered = new Subject<boolean>();

    if (asked === 'before') ask();
    change(list, follow('me'), firstValueFrom(answered));
    expect(list.value).toEqual(friends('a', 'me'));
    if (asked === 'while it was on its way') ask();
    if (deed === 'broken off') answered.error(new Error());
    else if (deed !== 'open') answered.next(deed === 'done');
    await settled();
    // loadInto collects only the changes made after it was subscribed to. The deed is settled by
    // now, so nothing is added and the answer ['a'] stands.
    if (asked === 'after') ask();
    answer$.next(friends(...answer));
    expect(list.value).toEqual(friends(...holds));
    expect(list.signal()).toBe(list.value);
  },
);

it('a deed that ends after the guest has left changes nothing for the next one', async () => {
  const list = held(friends());
  const answered = Promise.resolve(true);
  change(list, follow('me'), answered);
  reset(list);
  await answered;
  // changeIf waits for the promise that catch returns, which settles a step after answered itself;
  // without this second turn the check would run before changeIf has resumed.
  await Promise.resolve();
  expect(list.value).toEqual([]);
});

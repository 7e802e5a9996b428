/*
 * Checks `Timeline` through its public methods, with page loads and deliveries played by small
 * functions in each test. The first tests cover odd and nameless messages, then come the past with
 * its paging and refreshing, and last the guest's own messages. Several tests change a variable
 * that the source reads at each load, so the order of changing, waking and expecting matters.
 */
import { TestBed } from '@angular/core/testing';
import { Observable, Subject, firstValueFrom, of, throwError } from 'rxjs';
import { settled } from '../../../testing/settled';
import { Refused } from '../../core/http/api-reply';
import { Outcome } from '../../core/http/backend';
import { socketReopened } from '../../core/missed';
import { ChatRecord, Page, Source, Timeline } from './timeline';

interface Text extends ChatRecord {
  id?: number;
}

/**
 * The date follows from the id, so `text(3)` is of 3000. The words follow from the date, so a copy
 * and its record made with the same date also match in `msg`.
 */
const text = (id: number | undefined, date = (id ?? 0) * 1000, sendby = 'mei'): Text => ({
  id,
  date,
  sendby,
  type: 'text',
  msg: `at ${date}`,
});
const page = (...ids: number[]): Page<Text> => ({ messages: ids.map((id) => text(id)), isLast: false });

/**
 * Without `load` the timeline stays in its loading state and `refresh` returns at once, which
 * suits tests that only receive or send.
 */
function timeline(source: Partial<Source<Text>> = {}): Timeline<Text> {
  return TestBed.runInInjectionContext(() => new Timeline<Text>({ id: 'id', ...source }));
}
/** The phone may have missed something, and asks a second later. */
async function wake(): Promise<void> {
  // Just the date and the interval are faked; promises and `setTimeout` stay real, and `settled`
  // runs after the real timers are back.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval'] });
  socketReopened();
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
  await settled();
}
const ids = (line: Timeline<Text>) => line.entries().map(({ message }) => message.id);
const deliveries = (line: Timeline<Text>) => line.entries().map(({ delivery }) => delivery);

it('does without what is no message, and dates what has no readable date', async () => {
  // The first two are left out. The third gets the present as its date, so it sorts behind message
  // 1.
  const odd = [null, 'x', { ...text(2), date: 'soon' }] as unknown as Text[];
  const line = timeline({ load: () => of({ messages: [...odd, text(1)], isLast: true }) });
  await line.open();
  expect([null, 7].map((message) => line.receive(message as never))).toEqual([false, false]);
  expect(ids(line)).toEqual([1, 2]);
  expect(Date.now() - line.entries()[1].message.date).toBeLessThan(1000);
});

it('of messages that nothing names, each stands there once after a sleep', async () => {
  const said = [text(undefined, 1000), text(undefined, 2000)];
  const line = timeline({ load: () => of({ messages: [...said], isLast: true }) });
  await line.open();
  said.push(text(undefined, 3000));
  // It comes live and is in the next page too. As no id links the two, each refresh drops the sent
  // entries and lists the page anew; merging instead would show them twice.
  line.receive(text(undefined, 3000));
  await wake();
  await wake();
  expect(line.entries().map(({ message }) => message.date)).toEqual([1000, 2000, 3000]);
});

describe('the past', () => {
  it('stands in order, each message once, whatever came before it or twice', async () => {
    const asked: number[][] = [];
    // The second page holds nothing new, so one call of `older` goes on to the third. The offset
    // grows by all messages of a page, known or not: 0, 3, 5, 8.
    const pages = [page(6, 5, 4), page(5, 4), page(4, 3, 2), { messages: [text(1)], isLast: true }];
    const line = timeline({
      load: (...place) => {
        asked.push(place);
        return of(pages[place[1]]);
      },
    });
    line.receive(text(6));
    line.receive(text(7));
    await line.open();
    expect(ids(line)).toEqual([4, 5, 6, 7]);
    await line.older();
    expect(ids(line)).toEqual([2, 3, 4, 5, 6, 7]);
    await line.older();
    await line.older();
    expect([ids(line), line.isComplete()]).toEqual([[1, 2, 3, 4, 5, 6, 7], true]);
    expect(asked).toEqual([
      [0, 0],
      [3, 1],
      [5, 2],
      [8, 3],
    ]);
  });

  it('has no gap where a page did not load at first', async () => {
    const asked: number[] = [];
    const pages = [page(6, 5), page(4, 3), { messages: [text(2)], isLast: true }];
    const line = timeline({
      load: (_, number) => {
        asked.push(number);
        // The second request fails before page and offset move on, so the next call asks for page
        // 1 again.
        return asked.length === 2 ? throwError(() => new Error('Lost.')) : of(pages[number]);
      },
    });
    await line.open();
    for (let time = 0; time < 3; time++) await line.older();
    expect([asked, ids(line)]).toEqual([
      [0, 1, 1, 2],
      [2, 3, 4, 5, 6],
    ]);
  });

  it('counts what it does not show', async () => {
    const offsets: number[] = [];
    const line = timeline({
      load: (offset) => {
        offsets.push(offset);
        return of(offset ? { messages: [], isLast: true } : page(3, 2, 1));
      },
      // Message 2 is hidden but still counts for the offset, or the next request would overlap
      // with the first page.
      shows: ({ id }) => id !== 2,
    });
    await line.open();
    await line.older();
    expect([ids(line), offsets]).toEqual([
      [1, 3],
      [0, 3],
    ]);
  });

  it('that did not load is loaded when the guest is back', async () => {
    let answer: Observable<Page<Text>> = throwError(() => new Error('No network'));
    const line = timeline({ load: () => answer });
    await line.open();
    expect(line.state()).toBe('failed');
    answer = of(page(1));
    await wake();
    expect([line.state(), ids(line)]).toEqual(['there', [1]]);
  });

  it('is gone when the backend says no, not when an answer is lost', async () => {
    let error: Error = new Refused();
    const line = timeline({ load: () => throwError(() => error) });
    await line.open();
    expect(line.isGone()).toBe(true);
    // Each opening clears the refusal first, so an ordinary error leaves the conversation failed
    // but not gone.
    error = new Error('Lost.');
    await line.open();
    expect([line.isGone(), line.state()]).toEqual([false, 'failed']);
  });

  it('brings what was missed and what has changed, and begins anew where that is more than a page', async () => {
    let latest = page(2, 1);
    const line = timeline({ load: () => of(latest) });
    await line.open();
    // Message 2 is in both pages, so the list is kept and 3 is added.
    latest = page(3, 2);
    await wake();
    expect(ids(line)).toEqual([1, 2, 3]);
    latest = { messages: [{ ...text(3), msg: 'opened' }], isLast: false };
    await line.refresh();
    expect(line.entries().map(({ message }) => message.msg)).toEqual(['at 1000', 'at 2000', 'opened']);
    // An empty answer leaves the list alone.
    latest = page();
    await wake();
    expect(ids(line)).toEqual([1, 2, 3]);
    // What did not get through is still the guest's to see.
    await line.send(text(undefined, 4000, 'me'), async () => ({ is: 'refused', reply: {} }));
    // Nothing here is listed yet, so the sent messages go and the failed one, without an id,
    // stays. Its date of 4000 puts it before 39.
    latest = page(40, 39);
    await wake();
    expect(ids(line)).toEqual([undefined, 39, 40]);
  });
});

describe('an own message', () => {
  const own = (date: number) => text(undefined, date, 'me');
  const answers: [string, Outcome<{ id?: number }>, string, number?][] = [
    ['accepted', { is: 'accepted', reply: { id: 9 } }, 'sent', 9],
    ['accepted without a name', { is: 'accepted', reply: {} }, 'sent'],
    ['refused', { is: 'refused', reply: { id: 9 } }, 'failed'],
    ['lost', { is: 'lost' }, 'failed'],
  ];
  it.each(answers)('is on its way until it is %s', async (_, outcome, delivery, id) => {
    // The subject holds the answer back, so the entry can be seen while it is still being sent.
    const answer = new Subject<Outcome<{ id?: number }>>();
    const line = timeline();
    const sent = line.send(own(5000), () => firstValueFrom(answer));
    expect(deliveries(line)).toEqual(['sending']);
    answer.next(outcome);
    await sent;
    expect([deliveries(line), ids(line)]).toEqual([[delivery], [id]]);
  });

  it('without an answer is sent again as what is said last; a refused one is not', async () => {
    const outcomes: Outcome<object>[] = [
      { is: 'lost' },
      { is: 'refused', reply: {} },
      { is: 'accepted', reply: {} },
    ];
    const line = timeline();
    const deliver = vi.fn(async () => outcomes.shift()!);
    await line.send(own(5000), deliver);
    await line.send(own(6000), deliver);
    expect(line.entries().map(({ again }) => !!again)).toEqual([true, false]);
    // The lost entry is removed and its message appended with the present date, so the refused one
    // now stands first.
    line.entries()[0].again!();
    await settled();
    expect(line.entries().map(({ delivery, message }) => [delivery, message.date > 6000])).toEqual([
      ['failed', false],
      ['sent', true],
    ]);
    expect(deliver).toHaveBeenCalledTimes(3);
  });

  it('whose answer was lost counts as sent when the conversation has it', async () => {
    const stored: Text[] = [];
    const line = timeline({ load: () => of({ messages: stored, isLast: true }) });
    await line.open();
    // The lost answer sets off a refresh, whose page holds a record with the same sender, type,
    // words and date. It takes the place of the copy.
    stored.push(text(9, 5000, 'me'));
    await line.send(own(5000), async () => ({ is: 'lost' }));
    expect([deliveries(line), ids(line)]).toEqual([['sent'], [9]]);
  });

  it('gives its place to its record, faster than the answer too, and to no other', async () => {
    const line = timeline();
    const refused = async (): Promise<Outcome<object>> => ({ is: 'refused', reply: {} });
    await line.send({ ...own(1000), msg: 'hi' }, refused);
    const answer = new Subject<Outcome<object>>();
    const sent = line.send({ ...own(3000), msg: 'hi' }, () => firstValueFrom(answer));
    const [, { key }] = line.entries();

    // Two copies say "hi", and the one of 3000 is nearest. Once it counts as sent, the later
    // answer changes nothing.
    expect(line.receive({ ...text(7, 3000, 'me'), msg: 'hi' })).toBe(false);
    answer.next({ is: 'accepted', reply: { id: 7 } });
    await sent;
    expect([ids(line), deliveries(line)]).toEqual([
      [undefined, 7],
      ['failed', 'sent'],
    ]);
    expect(line.entries()[1].key).toBe(key);
    // It is 69 seconds from the refused copy, over the limit of 60, and the other copy has its id
    // already. The next one has another sender.
    expect(line.receive({ ...text(8, 70_000, 'me'), msg: 'hi' })).toBe(true);
    expect(line.receive({ ...text(9, 1000, 'mei'), msg: 'hi' })).toBe(true);
  });
});

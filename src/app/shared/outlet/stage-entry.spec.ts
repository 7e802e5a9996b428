/*
 * Turns raw queue records into stage entries and compares the result with tables of expected
 * values, international records through `stageEntry` and China's through `chinaStageEntry`. The
 * records are partial and cast, so each names just the fields its case depends on. The last two
 * tests give one and the same record to both functions, once with far too many singers and once
 * with values of the wrong type.
 */
import { ChinaSongQueueItem, SongQueueItem } from '../../core/records/outlet';
import { chinaStageEntry, stageEntry } from './stage-entry';

const mei = { singeruid: 'mei', singer: 'Mei Lin' };
const arif = { singeruid2: 'arif', singer2: 'Arif' };
const china = { uid: 'mei', name: '林晓雯' };

describe('an entry of the international queue', () => {
  // A row holds the record, then the expected card and look; the fourth value is the kind, left
  // unchecked where it is missing. With `mei` the performers are no longer empty, so "replacesong"
  // turns from "open" to "singers". "constructor" is a name that plain objects inherit, so a
  // careless lookup would take it for a known type.
  const cases: [Partial<SongQueueItem>, string, string, string?][] = [
    [{ type: 'single', ...mei }, 'single', 'singers'],
    [{ type: 'duet', ...mei, ...arif }, 'duet', 'singers'],
    [{ type: 'multi', singers: { mei: { uid: 'mei' } } }, 'group', 'group'],
    [{ type: 'mvp' }, 'group', 'group'],
    [{ type: 'replacesong' }, 'single', 'open', 'express'],
    [{ type: 'replacesong', ...mei }, 'single', 'singers'],
    [{ type: 'challenge' }, 'none', 'open', 'challenge'],
    [{ type: 'challenge', ...mei }, 'none', 'none'],
    [{ type: 'djsong' }, 'single', 'open', 'party'],
    [{ type: 'djsong', ...mei }, 'single', 'singers'],
    [{ type: 'gslot', ...mei }, 'none', 'singers'],
    [{ type: 'svip' }, 'single', 'programme'],
    [{ type: 'luckydraw' }, 'single', 'programme'],
    [{ type: 'firework' }, 'none', 'programme'],
    [{ type: 'concert', ...mei }, 'single', 'none'],
    [{ type: 'not known yet' }, 'none', 'none'],
    [{ type: 'constructor' }, 'none', 'none'],
  ];
  for (const [item, card, look, open] of cases) {
    it(`"${item.type}" ${item.singeruid ? 'with' : 'without'} a singer is ${card} on stage, ${look} in the queue`, () => {
      const entry = stageEntry({ key: '1', ...item } as SongQueueItem);
      // Spreading an undefined `open` adds no key, and `toMatchObject` ignores keys that are not
      // listed.
      expect(entry).toMatchObject({ card, look, ...(open && { kind: open }) });
    });
  }

  // Flags can change the kind only where the look is "singers" and the type does not open a slot.
  // So a "djsong" with `vip` stays "party", while a "duet" with it becomes "express". With both
  // flags set, `gslot` wins over `vip`.
  it.each<[Partial<SongQueueItem>, string | undefined]>([
    [{ type: 'single' }, 'song'],
    [{ type: 'duet' }, 'duet'],
    [{ type: 'duet', vip: 1 }, 'express'],
    [{ type: 'single', gslot: true, vip: 1 }, 'gift'],
    [{ type: 'single', challenge: true }, 'challenge'],
    [{ type: 'djsong', vip: 1 }, 'party'],
    [{ type: 'taptitan', challenge: 1 }, 'taptitan'],
    [{ type: 'not known yet' }, undefined],
  ])('%o is booked as %s', (item, kind) => {
    expect(stageEntry({ key: '1', ...mei, ...item } as SongQueueItem).kind).toBe(kind);
  });

  it('has a singer without an account too, unless the place is open', () => {
    const names = (item: Partial<SongQueueItem>) =>
      stageEntry({ key: '1', singer: 'Table 5', ...item } as SongQueueItem).performers.map(
        ({ name }) => name,
      );
    expect(names({ type: 'single' })).toEqual(['Table 5']);
    expect(names({ type: 'duet', singer2: 'Joan' })).toEqual(['Table 5', 'Joan']);
    // A type that opens a slot needs a uid to count as taken, so the name alone leaves the place
    // free.
    expect(names({ type: 'replacesong' })).toEqual([]);
  });

  it('shows titles before the single title, and the badges of levels that were reached', () => {
    const [first, second] = stageEntry({
      key: '1',
      type: 'duet',
      ...mei,
      ...arif,
      titlepicture: 'one',
      titlearray: ['first', 'second'],
      badgepicture: 'svip 0',
      singer_svip: 0,
      idolbadgepicture: 'idol 2',
      singer_qidol: 2,
      titlepicture2: 'other',
      badgepicture2: 'svip',
    }).performers;
    // The list wins over `titlepicture`, and the SVIP badge drops out because its level is 0.
    expect(first).toMatchObject({ titles: ['first', 'second'], badges: [{ picture: 'idol 2', level: 2 }] });
    // No level is read for the second singer's badges, so the picture alone is enough.
    expect(second).toMatchObject({ titles: ['other'], badges: [{ picture: 'svip' }] });
  });
});

describe('an entry of the China queue', () => {
  // The slot decides the card and the type the look, except that a group slot imposes its own look
  // and a wedding its own card. The singer with an empty uid is filtered out, which leaves the
  // "gslot" row open.
  const cases: [Partial<ChinaSongQueueItem>, string, string, string?][] = [
    [{ type: 'singing', slot: 'single', singers: [china] }, 'single', 'singers'],
    [{ type: 'challenge', slot: 'duet', singers: [china, china] }, 'duet', 'singers'],
    [{ type: 'singing', slot: 'multi', singers: [china] }, 'group', 'group'],
    [{ type: 'mvp', slot: 'mvp', singers: [china] }, 'none', 'group'],
    [{ type: 'express_pass', slot: 'single', singers: [] }, 'single', 'open', 'express'],
    [{ type: 'djsong', slot: 'single' }, 'single', 'open', 'party'],
    [{ type: 'gslot', slot: 'single', singers: [{ uid: '', name: '' }] }, 'single', 'open', 'gift'],
    [{ type: 'svip', slot: 'single', singers: [china] }, 'single', 'programme'],
    [{ type: 'wedding', slot: 'duet', singers: [china, china] }, 'wedding', 'none'],
    [{ type: 'not known yet', slot: 'single', singers: [china] }, 'single', 'none'],
  ];
  for (const [item, card, look, open] of cases) {
    it(`"${item.type}" for ${item.slot} is ${card} on stage, ${look} in the queue`, () => {
      const entry = chinaStageEntry({ key: '1', ...item } as ChinaSongQueueItem);
      expect(entry).toMatchObject({ card, look, ...(open && { kind: open }) });
    });
  }
});

it('an entry has no more singers than an evening', () => {
  const singers = Object.fromEntries(
    Array.from({ length: 5000 }, (_, uid) => [`u${uid}`, { uid: `u${uid}` }]),
  );
  // `stageEntry` reads `singers` just for a group card, hence the type "multi"; `chinaStageEntry`
  // reads them for any slot.
  const item = { key: '1', type: 'multi', slot: 'multi', singers } as never;
  for (const entry of [stageEntry(item), chinaStageEntry(item)]) expect(entry.performers).toHaveLength(30);
});

describe('an odd entry', () => {
  const odd = {
    song: {},
    name: 7,
    singer: [],
    picture: true,
    location: null,
    singers: [null, 'x', { uid: 5 }],
  };

  it.each(['constructor', '__proto__', 'single', 'mvp'])('of the type "%s" is still one', (type) => {
    const item = { key: '1', type, slot: type, singeruid: {}, titlearray: 'x', badge: 4, ...odd } as never;
    for (const entry of [stageEntry(item), chinaStageEntry(item)]) {
      // An object is no text, so the song falls back to an empty string.
      expect(entry.song).toBe('');
      // An entry without performers passes this loop too; it must still be built without an
      // exception.
      for (const { name, titles } of entry.performers) expect([typeof name, titles]).toEqual(['string', []]);
    }
  });
});

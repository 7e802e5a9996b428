/*
 * Checks the rules that decide how many songs a guest may queue and whether one may be booked now.
 * The limits run through a table of cases, each of which overrides a shared default outlet and
 * level table.
 */
import { Franchise } from '../core/records/settings';
import { SvipLevel } from '../core/records/user';
import { mayBook, queueLimit, songsInQueue } from './booking-checks';

const outlets = [{ id: 'MA101', songlimit: 2 }] as Franchise[];
const svipTable = [{ level: 3, songLimit: 4 }] as SvipLevel[];

describe('the checks before a song is booked', () => {
  // With 2 from the outlet and 4 for level 3 the limit is 6. Level 1 is not in the table and adds
  // 1, an empty table adds nothing, and an unknown outlet counts as 0.
  const limits: [string, Partial<Parameters<typeof queueLimit>[0]>, number][] = [
    ['adds what the SVIP level gives', { level: 3 }, 6],
    ['adds one for a level that the table does not know', { level: 1 }, 3],
    ['goes by the outlet alone without a table', { level: 3, svipTable: [] }, 2],
    ['has nothing from an outlet that is not listed', { level: 3, location: 'MA999' }, 4],
  ];
  for (const [does, given, limit] of limits) {
    it(`${does}: ${limit}`, () => {
      expect(queueLimit({ outlets, location: 'MA101', svipTable, ...given })).toBe(limit);
    });
  }

  it('counts every entry of the guest, and no open slot', () => {
    expect(songsInQueue([{ singeruid: 'me' }, { singeruid: 'other' }, {}, { singeruid: 'me' }], 'me')).toBe(
      2,
    );
  });

  it('lets a gift slot pass all but a closed microphone', () => {
    expect(mayBook({ success: 1 }, 'song')).toBe(true);
    expect(mayBook({ success: 0, type: 'busy' }, 'song')).toBe(false);
    expect(mayBook({ success: 0, type: 'busy' }, 'gift')).toBe(true);
    expect(mayBook({ success: 0, type: 'micclose' }, 'gift')).toBe(false);
  });
});

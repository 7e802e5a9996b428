/*
 * Checks how entries from either backend become a result: who is shown, which bonuses stay, how
 * supporters are ordered and how the China bonus is worked out. The functions are pure, so plain
 * objects and two fixed name functions are enough.
 */
import { chinaResultOf, resultOf } from './result';

const names = { singer: () => 'Mei', title: () => 'Moon' };
/**
 * Has no bonus, no recording and no second singer, so each test adds just what it is about.
 */
const sung = { receiveruid: 'u1', name: 'Mei', date: 1, song: '/a/Mei-Moon.mp4', location: '12', sum: 80 };
const asked = { key: 'k1', type: 'single', country: 'malaysia' };

describe('resultOf', () => {
  it.each([
    ['single', ['u1']],
    ['djsong', ['u1']],
    ['duo', ['u1', 'u2']],
    [undefined, []],
  ])('shows the singers of a song of the type %s', (type, uids) => {
    // The second singer is present for each type, which leaves the type alone to decide how many
    // are listed. Without a type nobody is listed, yet first is still set.
    const detail = { singer: [{ ...sung, receiveruid2: 'u2', name2: 'Arif' }] };
    const { singers, first } = resultOf(detail, { ...asked, type }, names);
    expect(singers.map(({ uid }) => uid)).toEqual(uids);
    expect(first?.name).toBe('Mei');
  });

  it('leaves out a bonus without any worth', () => {
    const { bonuses } = resultOf({ singer: [{ ...sung, verified_bonus: { kgem: 5 } }] }, asked, names);
    // The missing kpoint is filled in as 0 and stays beside the 5 kgem, while Q.IDOL goes because
    // its single amount is 0.
    expect(bonuses).toEqual([
      {
        title: 'VERIFIED SINGER',
        amounts: [
          { value: 0, currency: 'kpoint' },
          { value: 5, currency: 'kgem' },
        ],
      },
    ]);
    expect(resultOf({ singer: [sung] }, asked, names).bonuses).toEqual([]);
  });

  it('puts the most generous first, and leaves equals as they came', () => {
    // The uid is the original position, so the expected order 1, 0, 2 shows that the two sums of
    // 10 have not changed places.
    const gifter = [10, 30, 10].map((sum, index) => ({ uid: String(index), name: '', sum }));
    const { supporters } = resultOf({ singer: [sung], gifter }, asked, names);
    expect(supporters.map(({ uid }) => uid)).toEqual(['1', '0', '2']);
  });
});

it('takes the bonus of a China song from what it has brought beyond the original points', () => {
  const record = { date: 1, song: 'x', slot: 'single', total: 1234.5, original: 1200 };
  // 1234.5 less 1200 is 34.5, and these numbers are exact in binary, so toBe can compare them.
  expect(chinaResultOf(record, names).bonuses[0].amounts[0].value).toBe(34.5);
});

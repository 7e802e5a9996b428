/*
 * Checks how `readNumber` settles which country a typed number belongs to. The table fixes single
 * readings, with and without a typed calling code; the second part runs local numbers against all
 * the usual codes, to show that none is taken for another country's.
 */
import { readNumber } from './phone-number';

const usual = ['+60', '+65', '+852', '+66', '+84', '+81', '+86'];

/**
 * `is` joins calling code, number and whole number. Where the chosen code fits, the number keeps
 * its inner spaces and dashes. "12025550123" is dropped because +1 is neither chosen nor usual and
 * no "+" was typed.
 */
const cases = [
  { chosen: '+60', typed: ' 012-345 6001 ', is: '+60 012-345 6001 +60123456001' },
  { chosen: '+60', typed: '+60 12 345 6001', is: '+60 123456001 +60123456001' },
  { chosen: '+65', typed: '60123456001', is: '+60 123456001 +60123456001' },
  { chosen: '+44', typed: '447400123456', is: '+44 7400123456 +447400123456' },
  // With both codes it would be a number: the chosen one counts.
  { chosen: '+852', typed: '65123456', is: '+852 65123456 +85265123456' },
  { chosen: '+60', typed: '+1 202 555 0123', is: '+1 2025550123 +12025550123' },
  { chosen: '+60', typed: '12025550123', is: undefined },
  { chosen: '+60', typed: '12', is: undefined },
  { chosen: '+60', typed: '', is: undefined },
];

for (const { chosen, typed, is } of cases) {
  it(`reads "${typed}" beside ${chosen} as ${is}`, async () => {
    const read = await readNumber(chosen, typed, usual);
    expect(read && `${read.callingCode} ${read.number} ${read.whole}`).toBe(is);
  });
}

/** As guests type them at home. */
const atHome = [
  ['+60', '0123456001'],
  ['+65', '81234501'],
  ['+852', '51234501'],
  ['+66', '0812345678'],
  ['+84', '0912345678'],
  ['+81', '09012345678'],
  ['+86', '13912345601'],
  ['+86', '15012345678'],
  ['+86', '18612345678'],
];

it.each(atHome)('takes %s %s for no number of a third country', async (home, typed) => {
  expect((await readNumber(home, typed, usual))?.callingCode).toBe(home);
  expect((await readNumber('+60', home + typed, usual))?.callingCode).toBe(home);
  // `Number` drops the leading zero: "0123456001" after "60" becomes "60123456001", a number typed
  // with its calling code but without the "+".
  expect((await readNumber('+60', home.slice(1) + Number(typed), usual))?.callingCode).toBe(home);
  // Beside a foreign code the number may be unreadable, but it must not move to a country that
  // wasn't chosen.
  for (const chosen of usual) {
    const read = await readNumber(chosen, typed, usual);
    // Code and number stand on both sides, so that a failure names the pair it came from.
    if (read) expect([chosen, typed, read.callingCode]).toEqual([chosen, typed, chosen]);
  }
});

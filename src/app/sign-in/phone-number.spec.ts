import { readNumber } from './phone-number';

const cases = [
  { chosen: '+60', typed: ' 012-345 6001 ', is: '+60 012-345 6001 +60123456001' },
  { chosen: '+60', typed: '+60 12 345 6001', is: '+60 123456001 +60123456001' },
  { chosen: '+65', typed: '60123456001', is: '+60 123456001 +60123456001' },
  // With both codes it would be a number: the chosen one counts.
  { chosen: '+852', typed: '65123456', is: '+852 65123456 +85265123456' },
  { chosen: '+60', typed: '12', is: undefined },
  { chosen: '+60', typed: '', is: undefined },
];

for (const { chosen, typed, is } of cases) {
  it(`reads "${typed}" beside ${chosen} as ${is}`, async () => {
    const read = await readNumber(chosen, typed);
    expect(read && `${read.callingCode} ${read.number} ${read.whole}`).toBe(is);
  });
}

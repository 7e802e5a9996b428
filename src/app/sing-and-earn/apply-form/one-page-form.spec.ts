/*
 * Checks that an application is changed only when it has a number and was not rejected, and that
 * its values survive the way through draftFrom and onePageFields.
 */
import { draftFrom, onePageFields, pathFor } from './one-page-form';

it.each([
  [undefined, '/api/insertkstaapply', '/user/newKstaApplication'],
  [{ no: 7, status: 'Rejected' }, '/api/insertkstaapply', '/user/newKstaApplication'],
  [{ no: 7, status: 'Pending' }, '/api/updateapplyksta', '/user/updateKstaApplication'],
])('changes what is not over: %o', (last, international, china) => {
  expect(pathFor(last, 'international')).toBe(international);
  expect(pathFor(last, 'china')).toBe(china);
});

it('takes over the last application, and sends the day of birth as a moment', () => {
  // Month 0 is January, and the date is made from local parts, so the expected day does not hang
  // on the machine's time zone.
  const last = { no: 7, bank_holder: 'Mei', dob: new Date(1990, 0, 5).getTime() };
  const draft = draftFrom(last);
  expect(draft).toMatchObject({ name: 'Mei', dob: '1990-01-05', front: '' });
  const fields = { bank_holder: 'Mei', dob: last.dob, no: 7 };
  expect(onePageFields(draft, '', 'malaysia', 'international', last)).toMatchObject(fields);
  expect(onePageFields(draft, '', 'china', 'china')).toMatchObject({ bank_holder: undefined, no: null });
});

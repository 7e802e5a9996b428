/*
 * Checks accountChanges with one case: empty fields drop out of the result, but the empty
 * Instagram link becomes null because the account had one.
 */
import { accountChanges } from './account-changes';

const draft = {
  picture: 'p',
  name: 'Mei',
  about: '',
  gender: 'F',
  dob: '1990-05-17',
  job: '',
  hobbies: [],
  instagram: '',
  facebook: '',
};

it('what is cleared is not sent, but for a link that there was', () => {
  const account = { email: 'mei@karvio.example', mobileIsoCode: '(+852)', mobileNumber: '+85291234567' };
  // No fbLink is expected, since the account never had one, and "(+852)" loses its brackets and
  // plus.
  expect(accountChanges({ ...account, igLink: 'mei', description: 'old' }, draft)).toEqual({
    ...account,
    mobileIsoCode: '852',
    firstName: 'Mei',
    thumbnail: 'p',
    gender: 'F',
    dob: '1990-05-17',
    igLink: null,
  });
});

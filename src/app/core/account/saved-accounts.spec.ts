/*
 * Checks the saved accounts against the real `localStorage`, which the tests also read and fill
 * directly to see what `list` hides: the stored form without `uid`, and entries that cannot be
 * read.
 */
import { SavedAccount, SavedAccounts } from './saved-accounts';

const key = 'K_LOGIN_HISTORY';
const account = (uid: string, changes: Partial<SavedAccount> = {}): SavedAccount => ({
  uid,
  username: `Name of ${uid}`,
  thumbnail: '',
  accessToken: `app ${uid}`,
  refreshToken: `app refresh ${uid}`,
  SSOaccessToken: `account ${uid}`,
  SSOrefreshToken: `account refresh ${uid}`,
  isGuest: false,
  lastLogin: 1,
  ...changes,
});

describe('the accounts saved on a phone', () => {
  const saved = new SavedAccounts();

  it('are listed with the last used first, each as its last sign-in left it', () => {
    saved.remember(account('7'));
    saved.remember(account('8', { lastLogin: 2 }));
    const again = account('7', { username: 'Mei', SSOrefreshToken: 'other', isGuest: true, lastLogin: 3 });
    saved.remember(again);
    expect(saved.list()).toEqual([again, account('8', { lastLogin: 2 })]);
    expect(JSON.parse(localStorage.getItem(key)!)['8']).not.toHaveProperty('uid');
    // Entry 6 is a string, so `list` leaves it out, while `forget` works on the raw record and
    // must keep it.
    localStorage.setItem(key, JSON.stringify({ ...JSON.parse(localStorage.getItem(key)!), 6: 'unreadable' }));
    saved.forget('7');
    expect(saved.list().map(({ uid }) => uid)).toEqual(['8']);
    expect(JSON.parse(localStorage.getItem(key)!)['6']).toBe('unreadable');
  });

  it('go on with the new pair once their refresh token is spent', () => {
    saved.remember(account('7'));
    saved.remember(account('8'));
    saved.renew('account refresh 8', 'new', 'new refresh');
    saved.renew('of nobody', 'x', 'x');
    // Both have the same `lastLogin`, so the sort keeps the order of the keys, 7 before 8.
    expect(saved.list().map(({ SSOrefreshToken }) => SSOrefreshToken)).toEqual([
      'account refresh 7',
      'new refresh',
    ]);
  });

  // From text that does not parse, through JSON that is no record, to a record without a readable
  // entry. After each, `remember` must still work.
  for (const broken of ['', 'null', '{"7":', '[1]', '"text"', '{"7":"text","8":null}']) {
    it(`count as none when ${JSON.stringify(broken)} is stored`, () => {
      localStorage.setItem(key, broken);
      expect(saved.list()).toEqual([]);
      saved.remember(account('9'));
      expect(saved.list()).toEqual([account('9')]);
    });
  }
});

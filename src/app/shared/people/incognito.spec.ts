import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { TokenService } from '../../core/account/token.service';
import { Backend } from '../../core/http/backend';
import { DataService } from '../../core/session/data.service';
import { Incognito } from './incognito';

it('who hides from others stays hidden after a sign-out, and nobody else of this phone with them', async () => {
  const tokens = { uid: '', session: 0, onLogout: vi.fn() };
  const send = vi.fn(async () => ({ is: 'accepted' }));
  TestBed.configureTestingModule({
    providers: [
      ...appProviders,
      { provide: TokenService, useValue: tokens },
      { provide: Backend, useValue: { send } },
    ],
  });
  const store = TestBed.inject(DataService);
  const signIn = (uid: string) => {
    store.forgetUser();
    tokens.uid = uid;
    store.updateUser({ uid });
  };
  // An earlier version has kept no name beside it.
  localStorage.setItem('kincognito', 'yes');
  signIn('me');
  const incognito = TestBed.inject(Incognito);
  const isHidden = () => [incognito.isOn(), incognito.record().incognito];
  expect(isHidden()).toEqual([true, true]);
  signIn('friend');
  expect(isHidden()).toEqual([false, false]);
  signIn('me');
  expect(isHidden()).toEqual([true, true]);
  await incognito.goIncognito(false);
  expect(isHidden()).toEqual([false, false]);
  expect(localStorage.getItem('kincognito')).toBe('false');
});

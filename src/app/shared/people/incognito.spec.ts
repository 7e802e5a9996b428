/*
 * Checks that the choice to hide belongs to one uid and survives in the phone's storage. The first
 * test signs in two guests in turn on one phone; the second starts from a stored choice that names
 * nobody.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../testing/app-providers';
import { TokenService } from '../../core/account/token.service';
import { Backend } from '../../core/http/backend';
import { DataService } from '../../core/session/data.service';
import { Incognito } from './incognito';

it('who hides from others stays hidden after a sign-out, and nobody else of this phone with them', async () => {
  TestBed.configureTestingModule({
    providers: [
      ...appProviders,
      { provide: NavController, useValue: { navigateRoot: async () => true } },
      { provide: Backend, useValue: { send: async () => ({ is: 'accepted' }) } },
    ],
  });
  const store = TestBed.inject(DataService);
  const tokens = TestBed.inject(TokenService);
  const signIn = (uid: string) => {
    tokens.logout();
    store.forgetUser();
    // Only the middle part of the token is filled: it holds the uid, by which Incognito tells
    // whose choice is stored.
    tokens.storeToken(`.${btoa(JSON.stringify({ uid }))}.`, 'refresh');
    store.updateUser({ uid });
  };
  signIn('me');
  const incognito = TestBed.inject(Incognito);
  // Asks both ways, because isOn keeps a value for each uid while record reads the storage afresh.
  const isHidden = () => [incognito.isOn(), incognito.record().incognito];
  expect(isHidden()).toEqual([false, false]);
  await incognito.goIncognito(true);
  expect([isHidden(), localStorage.getItem('kincognito')]).toEqual([[true, true], 'true']);
  signIn('friend');
  // The stored chooser is still "me", so the friend reads false and nothing is overwritten; that
  // is why the choice is there again below.
  expect(isHidden()).toEqual([false, false]);
  signIn('me');
  expect(isHidden()).toEqual([true, true]);
});

it('a choice from before the phone kept whose it is holds for the guest who is signed in', () => {
  TestBed.configureTestingModule({ providers: appProviders });
  // Anything but "false" counts as hidden, and the first reading writes it back as "true".
  localStorage.setItem('kincognito', 'yes');
  TestBed.inject(TokenService).storeToken(`.${btoa('{"uid":"me"}')}.`, 'refresh');
  expect(TestBed.inject(Incognito).isOn()).toBe(true);
  expect(localStorage.getItem('kincognito')).toBe('true');
});

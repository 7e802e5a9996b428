/*
 * Checks that a friendship card names the other one of the two, that `past` locks its button, and
 * that `past` and `redeem` together decide the state it shows.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { DataService } from '../../core/session/data.service';
import { FriendshipCard } from './friendship-card';

/**
 * `expire` lies a minute ahead even in the cases that are past: the card goes by its `past` input,
 * not by the clock.
 */
const entry = {
  id: 7,
  contributorid: 'mei',
  contributorname: 'Mei',
  singerid: 'arif',
  singername: 'Arif',
  song: 'songs/Ploy-Moon.mp4',
  expire: Date.now() + 60_000,
};

// The guest is the contributor in the first row and the singer in the others, so both directions
// are covered.
it.each([
  ['mei', 'Arif', false, 0, 'friendship-list.Redeem'],
  ['arif', 'Mei', true, 1, 'friendship-list.Redeemed'],
  ['arif', 'Mei', true, 0, 'friendship-list.Expired'],
])('for %s it is about %s; past: %s, redeemed: %i, it says "%s"', (uid, friend, past, redeem, state) => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideRouter([]), provideTranslateService()],
  });
  // Makes the uid of the row the guest's own, from which the card works out the friend.
  TestBed.inject(DataService).updateUser({ uid });
  const card = TestBed.createComponent(FriendshipCard);
  card.componentRef.setInput('entry', { ...entry, redeem });
  card.componentRef.setInput('past', past);
  card.detectChanges();
  const button: HTMLButtonElement = card.nativeElement.querySelector('button');
  expect(button.disabled).toBe(past);
  expect(button.querySelector('strong')?.textContent).toBe(friend);
  expect(button.querySelector('b')?.textContent).toBe(state);
  // Singer and title are both read from the path songs/Ploy-Moon.mp4.
  expect(button.textContent).toContain('Ploy - Moon');
});

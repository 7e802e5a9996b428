/*
 * Checks that the popup names the friend and the chest, for the gifter, for the singer and for a
 * guest without a uid.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { FriendshipPopupPage } from './friendship-popup.page';

const fren = {
  gifter_uid: 'mei',
  gifter_name: 'Mei',
  gifter_picture: 'mei.png',
  singer_uid: 'arif',
  singer_name: 'Arif',
  singer_picture: 'arif.png',
  chest: { chest: 'gold.png', name: 'Gold' },
};

// An empty uid matches neither of the two, and the gifter is named.
it.each([
  ['mei', 'Arif'],
  ['arif', 'Mei'],
  ['', 'Mei'],
])('the friend of "%s" is %s', (userid, name) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'English' })] });
  // The popup passes the friend's name as the parameter `name`, so the text needs a place for it.
  const texts = { friendship: { 'you and': 'You and {{name}}', Gold: 'Gold' } };
  TestBed.inject(TranslateService).setTranslation('English', texts);
  const popup = TestBed.createComponent(FriendshipPopupPage);
  // All three inputs are required: reading one that is not set throws, so they come before the
  // first detectChanges.
  Object.entries({ fren, userid, user: {} }).forEach(([input, value]) =>
    popup.componentRef.setInput(input, value),
  );
  popup.detectChanges();
  const text = popup.nativeElement.querySelector('p').textContent;
  expect(text).toContain(name);
  expect(text).toContain('Gold');
});

/*
 * Checks that closing the preview while its photo is still being stored leaves the conversation
 * untouched.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { Photos } from '../../core/photos/photos';
import { Conversation } from './conversation';
import { PhotoPreview } from './photo-preview';

it('a photo that the guest cancels while it is being stored is not sent', async () => {
  let store = (_: { link: string }) => {};
  // The promise runs its callback at once, so store is already the resolver here and the test
  // decides when storing ends.
  const stored = new Promise<{ link: string }>((resolve) => (store = resolve));
  const write = vi.fn();
  // It has no photos, because a cancelled send returns before it needs them.
  const conversation = {
    text: signal('look!'),
    rests: signal(false),
    me: signal({ uid: 'mei' }),
    write,
  };
  TestBed.configureTestingModule({
    providers: [
      appProviders,
      { provide: Conversation, useValue: conversation },
      { provide: Photos, useValue: { store: () => stored } },
    ],
  });
  const preview = TestBed.createComponent(PhotoPreview);
  preview.componentRef.setInput('picture', 'data:image/png;base64,');
  await preview.whenStable();
  preview.nativeElement.querySelector('.send').click();
  // Destroying the preview stands for the cancel, and must come before the photo is stored.
  preview.destroy();
  store({ link: 'photo.png' });
  await stored;
  expect([write.mock.calls.length, conversation.text()]).toEqual([0, 'look!']);
});

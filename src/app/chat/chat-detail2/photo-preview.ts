import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { Photos } from '../../core/photos/photos';
import { Composer } from '../../shared/chat/composer';
import { PageHeader } from '../../ui/page-header';
import { Conversation } from './conversation';

/** The photo that the guest is about to send. What stands in the composer of the room is its caption. */
@Component({
  selector: 'app-photo-preview',
  imports: [Composer, PageHeader, TranslatePipe],
  template: `
    <ui-page-header [backLabel]="'swal.Cancel' | translate" (back)="close()" />
    <img [src]="picture()" alt="" />
    @if (isSending()) {
      <progress [value]="share()" [attr.aria-label]="'chat.Send' | translate"></progress>
    }
    <app-composer
      blanks
      keeps
      [(text)]="conversation.text"
      [rests]="isSending() || conversation.rests()"
      (sent)="send($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
    }
    img {
      flex: 1;
      min-height: 0;
      object-fit: contain;
    }
    progress {
      width: 100%;
      height: 4px;
      appearance: none;
    }
    progress::-webkit-progress-bar {
      background: var(--raised);
    }
    progress::-webkit-progress-value {
      background: var(--accent);
    }
  `,
})
export class PhotoPreview {
  protected readonly conversation = inject(Conversation);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogs = inject(Dialogs);
  private readonly photos = inject(Photos);

  readonly picture = input.required<string>();
  protected readonly isSending = signal(false);
  /** So much of it has got out. */
  protected readonly share = signal(0);
  readonly close = injectClose();

  /** Nothing is lost when the photo cannot be stored: the guest may try again. */
  protected async send(msg: string): Promise<void> {
    this.isSending.set(true);
    this.share.set(0);
    const stored = await this.photos
      .store(this.picture(), this.conversation.me().uid, this.share.set)
      .catch(() => undefined);
    // Whoever has cancelled meanwhile does not want it sent.
    if (this.destroyRef.destroyed) return;
    this.isSending.set(false);
    if (!stored) return this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    this.conversation.text.set('');
    this.conversation.photos.set(stored.link, this.picture());
    void this.conversation.write({ type: 'image', msg, picture: stored.link }, false);
    await this.close();
  }
}

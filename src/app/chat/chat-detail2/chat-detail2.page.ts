import { Component, computed, forwardRef, input, signal } from '@angular/core';
import { ChatAddress } from './conversation';
import { Room } from './room';

/**
 * The private conversation of two guests. Another one that is opened over it, as from a notice, comes to the same page by
 * another address, and so does the same one with a greeting: each address has a room of its own.
 */
@Component({
  selector: 'app-chat-detail2',
  imports: [Room],
  providers: [{ provide: ChatAddress, useExisting: forwardRef(() => ChatDetail2Page) }],
  template: `
    @for (one of [address()]; track one) {
      <app-room [text]="text()" [action]="action()" [gift]="gift()" [isShown]="isShown()" />
    }
  `,
  styles: `
    :host {
      background: var(--room);
    }
  `,
})
export class ChatDetail2Page implements ChatAddress {
  readonly id = input<string>();
  readonly text = input<string>();
  readonly action = input<string>();
  readonly gift = input<string>();
  protected readonly address = computed(() =>
    JSON.stringify([this.id(), this.text(), this.action(), this.gift()]),
  );
  protected readonly isShown = signal(false);

  ionViewWillEnter(): void {
    this.isShown.set(true);
  }

  ionViewWillLeave(): void {
    this.isShown.set(false);
  }
}

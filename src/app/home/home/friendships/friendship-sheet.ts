/*
 * Lists the waiting chests from Friendships and leads from a tapped row to the chat with that
 * friend. The list is shared, not copied, so a change to it shows here at once, and the sheet
 * closes itself when the last chest is gone.
 */
import { Component, effect, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../../core/overlays/sheets';
import { ChestChat } from '../../../shared/chat/chest-chat';
import { FriendshipRows } from '../../../shared/rewards/friendship-rows';
import { SheetHead } from '../../../ui/sheet-head';
import { Friendships } from './friendships';

/** The chests that wait, each with the friend in whose chat it opens. */
@Component({
  selector: 'app-friendship-sheet',
  imports: [FriendshipRows, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'friendship.friendship unlocked' | translate" (closed)="close()" />
      <app-friendship-rows
        [chests]="friendships.chests()"
        [tiers]="friendships.tiers()"
        (open)="chat($event)"
      />
    </div>
  `,
  styles: `
    app-friendship-rows {
      max-height: 60vh;
      overflow-y: auto;
    }
  `,
})
export class FriendshipSheet {
  private readonly chats = inject(ChestChat);
  protected readonly close = injectClose();
  protected readonly friendships = inject(Friendships);

  constructor() {
    // It also runs a first time after opening, so a sheet opened without any chests closes again.
    effect(() => {
      if (!this.friendships.chests().length) void this.close();
    });
  }

  protected async chat(uid: string): Promise<void> {
    // Awaited, so that the sheet is closed before the chat puts up its loading cover and changes
    // the page.
    await this.close();
    await this.chats.open(uid);
  }
}

/*
 * Loads the guest's own switches from the backend, stores them all together and tells the rest of
 * the chat about them. Only a successful load sets isLoaded, which the page waits for before it
 * enables the toggles.
 */
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ApiReply, loggable } from '../../core/http/api-reply';
import { soundRecords } from '../../core/records/sound-records';
import { Guest } from '../../core/user/guest';
import { ChatNews } from '../../shared/chat/chat-news';
import { Details, sidesOf } from '../details';
import { RoomSettings } from './room-settings';

@Injectable()
export class InternationalSettings extends RoomSettings {
  private readonly guest = inject(Guest);
  private readonly news = inject(ChatNews);

  /** The switches rest until the backend has told how they stand. */
  async load(): Promise<void> {
    this.hasFailed.set(false);
    const about = { chat_id: this.chatId() };
    const { uid } = await firstValueFrom(this.guest.known$);
    try {
      // The reply is not used, but the call is awaited: if it fails, the second request is not
      // made and the load counts as failed.
      await this.backend.ask('/api/getChatUser', about);
      const { data } = await this.backend.ask<ApiReply<Details[][]>>('/api/selectuserchat', about);
      // The data is a list of lists; flattened, its first record with a user1 is the conversation.
      const [row] = soundRecords<Details>(data?.flat(), 'user1');
      if (!row || !uid) throw new Error('There is no such conversation.');
      // The record holds both sides, and only the guest's own may fill the switches. That is why
      // the uid is needed.
      this.value.set(sidesOf(row, uid).own);
      this.isLoaded.set(true);
      // The list may hold older values, so it is told after a load, too.
      this.publish();
    } catch (error) {
      console.warn('The settings of the conversation did not load.', loggable(error));
      // Those that are known already stay as they are.
      this.hasFailed.set(!this.isLoaded());
    }
  }

  protected async store(): Promise<boolean> {
    // All switches go in one request, so it needs no name of the one that changed.
    const wish = { ...this.value(), chatid: this.chatId() };
    return (
      (await this.backend.send('/api/updatechatpin', wish, { verdict: 'optional', repeats: true })).is ===
      'accepted'
    );
  }

  protected publish(): void {
    this.news.tell(this.chatId(), this.value());
  }
}

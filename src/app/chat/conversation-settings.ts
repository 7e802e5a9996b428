import { Injectable, inject, signal } from '@angular/core';
import { TokenService } from '../core/account/token.service';

/** What a guest has set for a conversation. */
export interface ConversationFlags {
  block: boolean;
  mute: boolean;
}

/** The settings of the conversations that were opened or listed, so that room, list and settings agree. */
@Injectable({ providedIn: 'root' })
export class ConversationSettings {
  private readonly all = signal<Readonly<Record<string, ConversationFlags>>>({});

  constructor() {
    inject(TokenService).onLogout(() => this.all.set({}));
  }

  of(chatId: number | string): ConversationFlags | undefined {
    return this.all()[chatId];
  }

  set(chatId: number | string, flags: ConversationFlags): void {
    this.all.update((all) => ({ ...all, [chatId]: flags }));
  }
}

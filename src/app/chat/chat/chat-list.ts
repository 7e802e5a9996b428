import { Signal, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filter } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { LoadingState } from '../../core/http/loading';
import { missedInView } from '../../core/missed';
import { Dialogs } from '../../core/overlays/dialogs';
import { ChatChanges, ChatNews } from '../../shared/chat/chat-news';
import { ListedChat } from './listed-chat';

/** The guest's conversations, for as long as the tab lives. */
export abstract class ChatList {
  protected readonly backend = inject(Backend);
  protected readonly dialogs = inject(Dialogs);
  protected readonly edition = inject(Edition);
  private readonly router = inject(Router);

  /** Tells an answer for an earlier list that it is too late. */
  protected round = 0;

  readonly keyword = signal('');
  abstract readonly rows: Signal<ListedChat[]>;
  abstract readonly state: Signal<LoadingState>;
  /** There are no more to be loaded or shown. */
  abstract readonly isComplete: Signal<boolean>;

  constructor() {
    inject(ChatNews)
      .told$.pipe(takeUntilDestroyed())
      .subscribe(({ chatId, changes }) => {
        if (this.rowOf(chatId)) this.change(chatId, changes);
        // The first word of a conversation: only the backend knows how to list it.
        else if (changes.date) void this.again();
      });
    missedInView()
      .pipe(filter(() => this.state() !== 'loading'))
      .subscribe(() => void this.refresh());
  }

  /** Shows or loads the next ones. */
  abstract more(): Promise<void>;
  /** Loads all anew. */
  abstract again(): Promise<void>;
  /** Looks for what is new, and keeps all that is shown. */
  protected abstract refresh(): Promise<void>;
  abstract open(chat: ListedChat): void;
  abstract pin(chat: ListedChat): Promise<void>;
  protected abstract delete(chat: ListedChat): Promise<void>;
  protected abstract rowOf(chatId: number | string): object | undefined;
  protected abstract change(chatId: number | string, changes: ChatChanges): void;

  async remove(chat: ListedChat): Promise<void> {
    const isSure = await this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Confirmation',
      text: 'swal.Are you sure you want to delete this message',
      yes: 'chat.delete',
      grave: true,
    });
    if (isSure) await this.delete(chat);
  }

  /** Whether the backend has changed a conversation; the guest is told when it has not. */
  protected async isDone(path: string, wish: object): Promise<boolean> {
    const { is } = await this.backend.send(path, wish, { repeats: true });
    if (is !== 'accepted') this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    return is === 'accepted';
  }

  /** The guest reads what comes there as it comes. */
  protected isOnScreen(chatId: number | string): boolean {
    const { pathname, searchParams } = new URL(this.router.url, location.origin);
    const isRoom = /^\/(china-)?chat-detail/.test(pathname);
    return isRoom && [pathname.split('/')[2], searchParams.get('id')].includes(String(chatId));
  }
}

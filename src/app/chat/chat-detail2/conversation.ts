import { Signal, computed, inject, signal } from '@angular/core';
import { Clock } from '../../core/clock';
import { Backend, Outcome } from '../../core/http/backend';
import { Edition } from '../../core/edition';
import { sameId } from '../../core/session/session-store';
import { ChatNews } from '../../shared/chat/chat-news';
import { Timeline } from '../../shared/chat/timeline';
import { ChatMessage, Partner, lastLineOf } from '../chat-message';

/** Which conversation the page was opened for. */
export abstract class ChatAddress {
  abstract readonly id: Signal<string | undefined>;
}

/** What the guest puts into a message; the conversation knows the rest. */
export type MessageDraft = Pick<ChatMessage, 'type' | 'msg' | 'picture'>;

/** One private conversation, for as long as its page lives. The editions differ in how they speak with the backend. */
export abstract class Conversation {
  protected readonly backend = inject(Backend);
  protected readonly clock = inject(Clock);
  protected readonly edition = inject(Edition);
  protected readonly news = inject(ChatNews);

  readonly id = inject(ChatAddress).id() ?? '';
  readonly me = this.edition.user.signal;
  abstract readonly timeline: Timeline<ChatMessage>;
  abstract readonly partner: Signal<Partner | undefined>;
  /** The guest has blocked the other one: nothing can be sent. */
  abstract readonly isBlocked: Signal<boolean>;
  /** China's backend finds the conversation by the partner. */
  readonly rests = computed(() => this.isBlocked() || (this.edition.is('china') && !this.partner()));

  /** What stands in the composer, which is also the caption of a photo. */
  readonly text = signal('');
  /** Photos that the guest has just sent, by their addresses: nobody has to load them back. */
  readonly photos = new Map<string, string>();
  /** The message that the next one answers. */
  readonly quoted = signal<ChatMessage | undefined>(undefined);

  /** The time by which what can expire is judged. */
  readonly now: Signal<number> = this.clock.now;

  abstract openSettings(): void;

  /** The page is shown, for the first time or again: much may have happened meanwhile. */
  async enter(): Promise<void> {
    await this.timeline.refresh();
    if (this.timeline.state() === 'there') this.news.tell(this.id, { unread: 0 });
  }

  isOwn({ sendby }: Pick<ChatMessage, 'sendby'>): boolean {
    return sameId(sendby, this.me().uid);
  }

  /**
   * Shows the message at once, and resolves with what has become of it. Abroad only what the guest has typed has a copy of
   * the message that it answers.
   */
  async write(draft: MessageDraft, isTyped = true): Promise<Outcome<object>> {
    const quoted = this.quoted();
    this.quoted.set(undefined);
    const message: ChatMessage = {
      ...draft,
      date: Date.now(),
      sendby: this.me().uid ?? '',
      receiver: this.partner()?.uid,
      reply_id: quoted?.chatcontent_id,
      reply: quoted && (isTyped || this.edition.is('china')) ? quoteOf(quoted) : undefined,
    };
    return this.timeline.send(this.complete(message), async (own) => {
      const outcome = await this.store(own);
      if (outcome.is === 'accepted') this.news.tell(this.id, lastLineOf(own));
      return outcome;
    });
  }

  /** Shows what has been sent in another way. */
  add(draft: Omit<ChatMessage, 'date' | 'sendby'>): void {
    const message = {
      ...draft,
      // The backend's own record of it is dated by its clock.
      date: this.now(),
      sendby: this.me().uid ?? '',
      receiver: this.partner()?.uid,
    };
    this.timeline.add(this.complete(message));
    this.news.tell(this.id, lastLineOf(message));
  }

  /** What the edition's backend wants to know besides. */
  protected abstract complete(message: ChatMessage): ChatMessage;
  protected abstract store(message: ChatMessage): Promise<Outcome<object>>;
}

const quoteOf = ({ date, picture, msg, sendby }: ChatMessage) => ({ date, picture, msg, sendby });

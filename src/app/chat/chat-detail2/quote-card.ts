/*
 * Shows the writer, the text and, if there is one, the picture of a quoted message. Whether the
 * quote is the guest's own decides both the name above it and the colour of its edge, which the
 * host passes down as --tone. Long text is cut after two lines by the styles. The button has no
 * handler of its own: a click bubbles up to whoever places the card.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Quote, messageText } from '../chat-message';
import { Conversation } from './conversation';

/** A message that another one answers, in short. */
@Component({
  selector: 'app-quote',
  imports: [TranslatePipe],
  template: `
    <button type="button">
      <span>
        <strong>{{ isOwn() ? ('tabs.You' | translate) : conversation.partner()?.name }}</strong>
        <span class="text">{{ text() }}</span>
      </span>
      @if (quote().picture; as picture) {
        <img [src]="picture" alt="" />
      }
    </button>
  `,
  styles: `
    :host {
      display: block;
      flex: 1;
      min-width: 0;
    }
    button {
      display: flex;
      align-items: center;
      gap: 10px;
      width: 100%;
      min-height: var(--touch);
      padding: 6px 8px 6px 12px;
      border-left: 3px solid var(--tone);
      border-radius: 8px;
      background: #ffffff12;
      text-align: start;
      font-size: 0.875rem;
    }
    button > span {
      flex: 1;
      min-width: 0;
    }
    strong {
      display: block;
      color: var(--tone);
    }
    .text {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      color: var(--text-2);
    }
    img {
      width: 40px;
      height: 40px;
      border-radius: 8px;
      object-fit: cover;
    }
  `,
  host: { '[style.--tone]': 'isOwn() ? "var(--done)" : "var(--accent)"' },
})
export class QuoteCard {
  protected readonly conversation = inject(Conversation);
  readonly quote = input.required<Quote>();
  /**
   * Asks the conversation, as RoomMessage does for whole messages, so a quote and its original are
   * judged by the same rule.
   */
  protected readonly isOwn = computed(() => this.conversation.isOwn(this.quote()));
  protected readonly text = computed(() => messageText(this.quote()));
}

/*
 * Introduces the partner with picture, name, description, hobbies and a button to follow them.
 * Everything hangs on conversation.partner(), so the card stays empty until there is one. An empty
 * portrait falls back to the picture, and a missing description or an empty list of hobbies leaves
 * no gap. Hobbies are tracked by their position, so the same one may stand twice in the list.
 */
import { Component, inject } from '@angular/core';
import { Languages } from '../../core/texts/languages';
import { FollowButton } from '../../shared/people/follow-button';
import { hobbyText } from '../../shared/people/hobbies';
import { Picture } from '../../ui/picture';
import { Conversation } from './conversation';

/** Who the other one is, for a conversation that has not begun. */
@Component({
  selector: 'app-partner-card',
  imports: [FollowButton, Picture],
  template: `
    @if (conversation.partner(); as partner) {
      <ui-picture [src]="partner.portrait || partner.picture" [name]="partner.name" />
      <h2>{{ partner.name }}</h2>
      @if (partner.description) {
        <p class="second">{{ partner.description }}</p>
      }
      @if (partner.hobbies.length) {
        <ul>
          @for (hobby of partner.hobbies; track $index) {
            <li>{{ hobbyText(hobby, language()) }}</li>
          }
        </ul>
      }
      <app-follow-button [person]="partner" />
    }
  `,
  styles: `
    :host {
      --size: 96px;
      display: grid;
      justify-items: center;
      gap: 12px;
      margin-block: auto;
      padding: 24px;
      text-align: center;
    }
    ul {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 8px;
    }
    li {
      padding: 4px 12px;
      border-radius: 999px;
      background: var(--card);
      font-size: 0.875rem;
    }
  `,
})
export class PartnerCard {
  protected readonly conversation = inject(Conversation);
  protected readonly language = inject(Languages).current;
  /**
   * The template can reach members of the class but not imports, so the function is held here.
   */
  protected readonly hobbyText = hobbyText;
}

/*
 * Draws one public chat as a row with picture, name, date and a line about its last message. The
 * line is worked out from the talk alone and is either a ready text or a translation key, so the
 * template translates only where there is no text.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Languages } from '../../core/texts/languages';
import { dateLabel } from '../../shared/chat/date-label';
import { Picture } from '../../ui/picture';
import { LastTalk } from './public-talks';

/**
 * Types whose msg is shown as it stands.
 */
const written = ['text', 'bigtext'];

/** A public chat among the conversations, with the last that was said there. */
@Component({
  selector: 'app-public-row',
  imports: [Picture, TranslatePipe],
  template: `
    <button type="button">
      <ui-picture [src]="picture()" [name]="name()" />
      <span class="what public">
        <span class="head">
          <strong class="one-line">{{ name() }}<ng-content /></strong>
          <time>{{ date() }}</time>
        </span>
        @if (talk(); as talk) {
          <span class="line">{{ talk.name }}</span>
        }
        <span class="line">{{ line().text ?? (line().key! | translate) }}</span>
      </span>
    </button>
  `,
  styleUrl: './row.css',
})
export class PublicRow {
  private readonly language = inject(Languages).current;
  /** Undefined until it is known: nobody may have said anything. */
  readonly talk = input<LastTalk>();
  readonly picture = input<string>();
  readonly name = input('');

  protected readonly date = computed(() => dateLabel(this.talk()?.date, 'row', this.language()));
  protected readonly line = computed((): { text?: string; key?: string } => {
    const talk = this.talk();
    // The no-break space keeps the line at its height, so the row does not jump once the talk is
    // known.
    if (!talk) return { text: '\u00a0' };
    const { type, msg } = talk;
    // A talk without a type is treated as text. An empty object, known but with nothing said, thus
    // ends at the key for a chat not yet started.
    if (!type || written.includes(type))
      return msg ? { text: msg } : { key: 'chat.No one start conversation yet!' };
    // For the other types msg only decides the label: with one it is a picture, without one a
    // gift.
    return { key: msg ? 'chat.Picture' : 'chat.Gifting!' };
  });
}

/*
 * Draws one conversation of the list as a button, from a single ListedChat input. The template
 * reads that row directly, except for the last line, which a computed value turns into text. Taps
 * are left to the parent, as the button has no handler of its own.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { pin, volumeMute } from 'ionicons/icons';
import { DayPipe } from '../../core/texts/day';
import { Emblems } from '../../ui/emblems';
import { Picture } from '../../ui/picture';
import { ListedChat } from './listed-chat';

/** One conversation in the list. */
@Component({
  selector: 'app-chat-row',
  imports: [DayPipe, Emblems, IonIcon, Picture, TranslatePipe],
  template: `
    @let row = this.chat();
    <button type="button">
      <ui-picture [src]="row.picture" [name]="row.name" />
      <span class="what">
        <span class="head">
          <strong class="one-line">{{ row.name }}</strong>
          @if (row.badge; as badge) {
            <img class="badge" [src]="badge" alt="" />
          }
          <time>{{ row.date | day: 'figures' }}</time>
        </span>
        <ui-emblems [emblems]="row.levels" />
        <span class="foot">
          <span class="line" [class.new]="row.unread > 0">{{ preview() }}</span>
          @if (row.isMuted) {
            <ion-icon name="volume-mute" role="img" [attr.aria-label]="'chatinfo.mute' | translate" />
          }
          @if (row.isPinned) {
            <ion-icon name="pin" role="img" [attr.aria-label]="'chat.pin' | translate" />
          }
          @if (row.unread > 0) {
            <b class="figures">{{ row.unread > 99 ? 99 : row.unread }}</b>
          }
        </span>
      </span>
    </button>
  `,
  styleUrl: './row.css',
})
export class ChatRow {
  private readonly translate = inject(TranslateService);
  readonly chat = input.required<ListedChat>();

  /**
   * A preview is either ready text or a translation key with an optional ending. The translator
   * gives back the key itself when it knows no translation; then the part up to the first dot is
   * cut off. So an unknown 'chat.Wait. Now' becomes 'Wait. Now', and a key without a dot stays
   * whole, because indexOf gives -1 and the slice begins at 0.
   */
  protected readonly preview = computed(() => {
    const { preview } = this.chat();
    if ('text' in preview) return preview.text;
    const text: string = this.translate.instant(preview.key);
    // What somebody wrote has no translation.
    return (text === preview.key ? text.slice(text.indexOf('.') + 1) : text) + (preview.after ?? '');
  });

  constructor() {
    // Ionicons finds an icon by its name only after it is registered; volumeMute also answers to
    // the volume-mute of the template.
    addIcons({ pin, volumeMute });
  }
}

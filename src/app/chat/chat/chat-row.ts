import { DatePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { pin, volumeMute } from 'ionicons/icons';
import { Picture } from '../../ui/picture';
import { ListedChat } from './listed-chat';

/** One conversation in the list. */
@Component({
  selector: 'app-chat-row',
  imports: [DatePipe, IonIcon, Picture, TranslatePipe],
  template: `
    @let chat = this.chat();
    <button type="button">
      <ui-picture [src]="chat.picture" [name]="chat.name" />
      <span class="what">
        <span class="head">
          <strong>{{ chat.name }}</strong>
          @if (chat.badge; as badge) {
            <img class="badge" [src]="badge" alt="" />
          }
          @for (one of chat.levels; track $index) {
            <span class="level figures"><img [src]="one.badge" alt="" />{{ one.level }}</span>
          }
          <time>{{ chat.date | date: 'dd/MM/yyyy' }}</time>
        </span>
        <span class="foot">
          <span class="line" [class.new]="chat.unread > 0">{{ preview() }}</span>
          @if (chat.isMuted) {
            <ion-icon name="volume-mute" role="img" [attr.aria-label]="'chatinfo.mute' | translate" />
          }
          @if (chat.isPinned) {
            <ion-icon name="pin" role="img" [attr.aria-label]="'chat.pin' | translate" />
          }
          @if (chat.unread > 0) {
            <b class="figures">{{ chat.unread > 99 ? 99 : chat.unread }}</b>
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

  protected readonly preview = computed(() => {
    const { preview } = this.chat();
    if ('text' in preview) return preview.text;
    const text: string = this.translate.instant(preview.key);
    // What somebody wrote has no translation.
    return (text === preview.key ? text.slice(text.indexOf('.') + 1) : text) + (preview.after ?? '');
  });

  constructor() {
    addIcons({ pin, volumeMute });
  }
}

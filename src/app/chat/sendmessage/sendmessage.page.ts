import { Component, inject, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { repeat } from 'ionicons/icons';
import { injectClose } from '../../core/overlays/sheets';
import { Composer } from '../../shared/chat/composer';
import { Picture } from '../../ui/picture';
import { SheetHead } from '../../ui/sheet-head';
import { FirstMessage } from './first-message';
import { Hints } from './hints';

/** Invites the guest to write to somebody, with a line to begin with for who wants one. */
@Component({
  selector: 'app-sendmessage',
  imports: [Composer, IonIcon, Picture, SheetHead, TranslatePipe],
  providers: [FirstMessage, Hints],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="name() ?? ''" (closed)="close()" />
      <ui-picture [src]="picture()" [name]="name()" />
      <p>{{ 'sendmessage.Take the initiative and start the conversation' | translate }}</p>
      <app-composer keeps [(text)]="message" [rests]="isSending()" (sent)="sendMessage($event)" />
      @if (hint(); as hint) {
        <section>
          <p class="second small-text">{{ "sendmessage.We've curated conversations for you" | translate }}</p>
          <p class="hint">{{ hint }}</p>
          <button type="button" class="link" (click)="draw()">
            <ion-icon name="repeat" aria-hidden="true" />
            {{ 'sendmessage.New conversation' | translate }}
          </button>
          <button type="button" class="spot" [disabled]="isSending()" (click)="sendMessage(hint)">
            {{ 'sendmessage.Send now' | translate }}
          </button>
        </section>
      } @else if (hints.all().length) {
        <button type="button" class="link" (click)="draw()">
          {{ "sendmessage.Don't know how to start chatting" | translate }}
        </button>
      }
    </div>
  `,
  styleUrl: './sendmessage.page.css',
})
export class SendmessagePage {
  private readonly first = inject(FirstMessage);
  protected readonly hints = inject(Hints);
  /** With whether something was sent. */
  readonly close = injectClose<boolean>();

  /** The conversation with the one who is shown. */
  readonly chatid = input<number | string>();
  readonly picture = input<string>();
  readonly name = input<string>();
  /** Of the guest whose result is shown, who is not the one to be written to. */
  readonly uid = input<string>();

  protected readonly message = signal('');
  protected readonly hint = signal('');
  protected readonly isSending = signal(false);

  constructor() {
    addIcons({ repeat });
  }

  protected draw(): void {
    this.hint.set(this.hints.draw());
  }

  /** What does not get through stays to be sent again. */
  protected async sendMessage(text: string): Promise<void> {
    this.isSending.set(true);
    const isSent = await this.first.send(String(this.chatid() ?? ''), text);
    this.isSending.set(false);
    if (isSent) await this.close(true);
  }
}

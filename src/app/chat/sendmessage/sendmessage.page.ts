import { Component, computed, inject, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { repeat } from 'ionicons/icons';
import { injectClose } from '../../core/overlays/sheets';
import { Composer } from '../../shared/chat/composer';
import { Picture } from '../../ui/picture';
import { SheetHead } from '../../ui/sheet-head';
import { FirstMessage } from './first-message';
import { hintsAt } from './hints';

const greetings = {
  sendmessage: 'sendmessage.Take the initiative and start the conversation',
  honorresult: 'honorresult.Now there is only one step away from starting your friendship',
};
const lines = { sendmessage: 'chatMessages2', honorresult: 'chatMessages' };

/** Invites the guest to write to somebody, with a line to begin with for who wants one. */
@Component({
  selector: 'app-sendmessage',
  imports: [Composer, IonIcon, Picture, SheetHead, TranslatePipe],
  providers: [FirstMessage],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="name() ?? ''" (closed)="close()" />
      <ui-picture [src]="picture()" [name]="name()" />
      <p>{{ greeting() | translate }}</p>
      <app-composer keeps [(text)]="message" [rests]="isSending()" (sent)="sendMessage($event)" />
      @if (hint(); as hint) {
        <section>
          <p class="second small-text">{{ page() + ".We've curated conversations for you" | translate }}</p>
          <p class="hint">{{ hint }}</p>
          <button type="button" class="link" (click)="draw()">
            <ion-icon name="repeat" aria-hidden="true" />
            {{ page() + '.New conversation' | translate }}
          </button>
          <button type="button" class="spot" [disabled]="isSending()" (click)="sendMessage(hint)">
            {{ page() + '.Send now' | translate }}
          </button>
        </section>
      } @else if (hints().length) {
        <button type="button" class="link" (click)="draw()">
          {{ page() + ".Don't know how to start chatting" | translate }}
        </button>
      }
    </div>
  `,
  styleUrl: './sendmessage.page.css',
})
export class SendmessagePage {
  private readonly first = inject(FirstMessage);
  /** With whether something was sent. */
  readonly close = injectClose<boolean>();

  /** The conversation with the one who is shown. */
  readonly chatid = input<number | string>();
  readonly picture = input<string>();
  readonly name = input<string>();
  /** Of the guest whose result is shown, who is not the one to be written to. */
  readonly uid = input<string>();

  /** The page that it is opened by, if that has words and first lines of its own. */
  readonly from = input('');
  protected readonly page = computed(() => (this.from() === 'honorresult' ? 'honorresult' : 'sendmessage'));
  protected readonly greeting = computed(() => greetings[this.page()]);
  protected readonly hints = hintsAt(computed(() => lines[this.page()]));

  protected readonly message = signal('');
  protected readonly hint = signal('');
  protected readonly isSending = signal(false);

  constructor() {
    addIcons({ repeat });
  }

  protected draw(): void {
    const hints = this.hints();
    this.hint.set(hints[Math.floor(Math.random() * hints.length)] ?? '');
  }

  /** What does not get through stays to be sent again. */
  protected async sendMessage(text: string): Promise<void> {
    this.isSending.set(true);
    const isSent = await this.first.send(String(this.chatid() ?? ''), text);
    this.isSending.set(false);
    if (isSent) await this.close(true);
  }
}

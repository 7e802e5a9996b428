import {
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  input,
  model,
  output,
  viewChild,
} from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { send } from 'ionicons/icons';
import { Press } from '../../ui/press';

/**
 * Where the guest writes. Sending leaves the keyboard open. Buttons marked `before` and `after` stand beside the
 * field, anything else stands above it, and what is marked `below` under it.
 */
@Component({
  selector: 'app-composer',
  imports: [IonFooter, IonIcon, Press, TranslatePipe],
  template: `
    <ion-footer class="ion-no-border">
      <ng-content />
      <div class="row">
        <ng-content select="[before]" />
        <textarea
          #field
          rows="1"
          enterkeyhint="send"
          autocomplete="off"
          [placeholder]="hint() | translate"
          [attr.aria-label]="hint() | translate"
          [value]="text()"
          [disabled]="locked()"
          (input)="text.set(field.value)"
          (focus)="begun.emit()"
          (keydown.enter)="enter($event)"
        ></textarea>
        <ng-content select="[after]" />
        <button
          type="button"
          class="round send"
          [attr.aria-label]="'chat.Send' | translate"
          [hidden]="yields() && !text()"
          [disabled]="!canSend()"
          (uiPress)="submit()"
        >
          @if (counter() === undefined) {
            <ion-icon name="send" aria-hidden="true" />
          } @else {
            <b class="figures">{{ counter() }}</b>
          }
        </button>
      </div>
      <ng-content select="[below]" />
    </ion-footer>
  `,
  styleUrl: './composer.css',
})
export class Composer {
  readonly text = model('');
  readonly hint = input('chat-detail2.Message');
  /** Nobody may write here. */
  readonly locked = input(false);
  /** Nothing can be sent now. */
  readonly rests = input(false);
  /** Hands over any text, also blanks or none: the page knows what can be sent. */
  readonly blanks = input(false, { transform: booleanAttribute });
  /** The text stays until the page takes it away; otherwise the field is empty at once. */
  readonly keeps = input(false, { transform: booleanAttribute });
  /** Without a text, the room of the send button is for the buttons beside it. */
  readonly yields = input(false, { transform: booleanAttribute });
  /** Seconds until the next one, in place of the sign. */
  readonly counter = input<number>();
  readonly sent = output<string>();
  /** The guest is going to write. */
  readonly begun = output();

  protected readonly canSend = computed(
    () => !this.rests() && !this.locked() && (this.blanks() || this.text().replaceAll(' ', '') !== ''),
  );
  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');

  constructor() {
    addIcons({ send });
  }

  focus(): void {
    this.field().nativeElement.focus();
  }

  protected enter(key: Event): void {
    // In the middle of a composed word, Enter only accepts the word.
    if ((key as KeyboardEvent).isComposing) return;
    key.preventDefault();
    this.submit();
  }

  protected submit(): void {
    if (!this.canSend()) return;
    const text = this.text();
    if (!this.keeps()) this.text.set('');
    this.sent.emit(text);
  }
}

/*
 * Shows an input bound to the text of ScreenText, with a button for a plain line and, where
 * allowed, a second one for big text at a price. Sending, the countdown and the return of failed
 * words happen in ScreenText; the sheet only reads its signals and calls send(). The edition
 * decides on the length limit, on when the buttons rest and on whether unsent words outlive the
 * sheet.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  computed,
  inject,
  viewChild,
} from '@angular/core';
import { FormField, form, maxLength } from '@angular/forms/signals';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { send } from 'ionicons/icons';
import { Edition } from '../../../core/edition';
import { shortNumber } from '../../../core/texts/figures';
import { isOn } from '../../../core/is-on';
import { injectClose } from '../../../core/overlays/sheets';
import { DataService } from '../../../core/session/data.service';
import { Guest } from '../../../core/user/guest';
import { Field } from '../../../ui/field';
import { Gem } from '../../../ui/gem';
import { SheetHead } from '../../../ui/sheet-head';
import { ScreenText } from './screen-text';

/**
 * In characters, and for the international edition only: 20 fit, a 21st breaks the rule.
 */
const longest = 20;

/** A line for the outlet's screen. The sheet stays open for the next one. */
@Component({
  selector: 'app-text-sheet',
  imports: [Field, FormField, Gem, IonIcon, SheetHead, TranslatePipe],
  template: `
    <form class="sheet" novalidate (submit)="submit($event)">
      <ui-sheet-head [heading]="'home2.Write on screen' | translate" (closed)="close()" />
      <div class="line">
        <ui-field>
          <input
            #line
            enterkeyhint="send"
            autocomplete="off"
            [formField]="field"
            [attr.aria-label]="'home2.write something on the screen' | translate"
            [placeholder]="
              (screen.sending() ? 'home2.continue after countdown' : 'home2.write something on the screen')
                | translate
            "
          />
        </ui-field>
        <button
          type="submit"
          class="spot"
          [attr.aria-label]="'home2.Send' | translate"
          [disabled]="international ? rests() : screen.sending()"
          (pointerdown)="$event.preventDefault()"
        >
          @if (screen.sending()) {
            <span class="figures">{{ screen.rest() || '…' }}</span>
          } @else {
            <ion-icon name="send" aria-hidden="true" />
          }
        </button>
      </div>
      @if (big(); as big) {
        <button
          type="button"
          class="quiet"
          [disabled]="rests()"
          (pointerdown)="$event.preventDefault()"
          (click)="screen.send('BIGTEXT')"
        >
          {{ 'home2.BIG' | translate }}
          <span class="price figures"><ui-gem /> {{ big.price }}</span>
        </button>
      }
    </form>
  `,
  styles: `
    .line {
      display: flex;
      align-items: end;
      gap: 10px;
    }
    ui-field {
      flex: 1;
      min-width: 0;
    }
    .spot {
      flex: none;
      width: 56px;
      padding: 0;
      font-size: 1.25rem;
    }
    .price {
      display: inline-flex;
      align-items: center;
      gap: 4px;
    }
  `,
})
export class TextSheet {
  private readonly guest = inject(Guest);
  protected readonly international = inject(Edition).is('international');
  /**
   * A required query throws when read before the view exists, so it is first read after a render.
   */
  private readonly line = viewChild.required<ElementRef<HTMLInputElement>>('line');
  private readonly outlet = inject(DataService).SSOoutletInfo.signal;
  protected readonly close = injectClose();
  protected readonly screen = inject(ScreenText);

  /**
   * Built on the service's own signal rather than a copy, so the input empties when a line is sent
   * and fills again when a fault returns the words.
   */
  protected readonly field = form(this.screen.text, (path) => {
    if (this.international) maxLength(path, longest);
  });
  /**
   * True for blank words too. The plain button uses this only in the international edition;
   * elsewhere it can be pressed with an empty field, which lets send() answer that there is
   * nothing to send.
   */
  protected readonly rests = computed(() => this.screen.sending() || !this.screen.text().trim());
  /** For a price, the words fill the whole screen. */
  protected readonly big = computed(() => {
    // Undefined leaves the big button out of the template.
    if (!this.international || !isOn(this.guest.country().show_mega_text)) return undefined;
    return { price: shortNumber(Number(this.outlet().features?.MEGATEXT?.[1]?.value) || 0) };
  });

  constructor() {
    addIcons({ send });
    // The text belongs to the service and would otherwise still be there when the sheet is opened
    // again, as it is in the other editions.
    if (this.international) inject(DestroyRef).onDestroy(() => this.screen.text.set(''));
    // The sheet takes the focus itself once it has opened.
    afterNextRender(() => setTimeout(() => this.line().nativeElement.focus(), 100));
  }

  protected submit(event: Event): void {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    // The promise is not awaited, as progress and faults reach the guest through the service's
    // signals and dialogs.
    void this.screen.send();
  }
}

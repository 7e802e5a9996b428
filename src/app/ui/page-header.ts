/*
 * Lays out the top of a page and reports the wish to go back, without navigating itself. The
 * button and byBackButton both end in the same output, so a page handles the way back in one
 * place. Whether scrolled is set decides between a head that takes its own room and one that lies
 * over the content, with a background that follows the scrolling.
 */
import { Component, booleanAttribute, computed, input, output } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronBack } from 'ionicons/icons';
import { byBackButton } from '../core/overlays/by-back-button';

/** The head of a page: the way back on the left, the title in the middle, actions on the right. */
@Component({
  selector: 'ui-page-header',
  host: {
    '[class.first]': '!canGoBack()',
    '[class.over]': 'scrolled() !== undefined',
    '[style.--shade]': 'shade()',
  },
  imports: [IonHeader, IonToolbar, IonIcon, TranslatePipe],
  template: `
    <ion-header class="ion-no-border">
      <ion-toolbar>
        <div class="bar" [class.wide]="wide()">
          <button
            type="button"
            class="back"
            [attr.aria-label]="backLabel() || ('ui.Back' | translate)"
            (click)="back.emit()"
          >
            <ion-icon name="chevron-back" aria-hidden="true" />
            @if (backLabel()) {
              <span>{{ backLabel() }}</span>
            }
          </button>
          @if (heading()) {
            <h1 [class.unseen]="wide()">{{ heading() }}</h1>
          }
          <div class="actions"><ng-content /></div>
        </div>
      </ion-toolbar>
    </ion-header>
  `,
  styles: `
    ion-toolbar {
      --padding-end: 0;
    }
    .bar {
      display: grid;
      grid-template-columns: minmax(44px, 1fr) auto minmax(max-content, 1fr);
      align-items: center;
      column-gap: 8px;
      min-height: 52px;
      padding-inline: 0 16px;
    }
    .back {
      display: inline-flex;
      align-items: center;
      gap: 2px;
      min-width: 44px;
      min-height: 44px;
      justify-self: start;
      font-weight: 600;
      color: var(--text-2);
    }
    :host(.first) .back {
      visibility: hidden;
    }
    :host(.over) {
      position: absolute;
      inset: 0 0 auto;
      z-index: 1;
      --ion-toolbar-background: color-mix(in srgb, var(--room) var(--shade), transparent);
    }
    :host(.over) .back {
      margin-left: 8px;
      border-radius: 50%;
      background: color-mix(in srgb, var(--room) 55%, transparent);
      color: var(--text);
    }
    ion-icon {
      font-size: 1.375rem;
      padding-left: 8px;
      min-width: 32px;
    }
    h1 {
      font-size: 1.0625rem;
      text-align: center;
    }
    .actions {
      grid-column: 3;
      display: flex;
      justify-content: flex-end;
    }
    .wide {
      grid-template-columns: auto minmax(0, 1fr);
      column-gap: 0;
      padding-right: var(--side);
    }
    .wide .actions {
      grid-column: 2;
      display: block;
    }
  `,
})
export class PageHeader {
  /**
   * Left empty, no h1 is drawn at all.
   */
  readonly heading = input('');
  /**
   * Stands beside the arrow and is also what is read out; when empty, only the arrow shows and the
   * translated ui.Back is read out.
   */
  readonly backLabel = input('');
  /** What stands in the head, such as a search field, takes all of it. The heading is only read out. */
  readonly wide = input(false, { transform: booleanAttribute });
  /**
   * The page must listen to this, or the button does nothing.
   */
  readonly back = output();
  /** Lies over the content, and darkens with how far that is scrolled, in px. */
  readonly scrolled = input<number>();
  /**
   * One percent for each 3.7 px: 185 px give 50%, and from 370 px on it stays at 100%. A scrolled
   * of 0 still lies over the content, fully clear, whereas undefined turns that off.
   */
  protected readonly shade = computed(() => `${Math.min((this.scrolled() ?? 0) / 3.7, 100)}%`);
  /** Off where the way begins; the head keeps its room. */
  readonly canGoBack = input(true);

  constructor() {
    addIcons({ chevronBack });
    // Receives the signal itself rather than its present value, so a later change of canGoBack can
    // be seen there, too. The arrow is hidden by the same input through the class first.
    byBackButton(() => this.back.emit(), this.canGoBack);
  }
}

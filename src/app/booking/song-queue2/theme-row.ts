/*
 * Lays the themes out as a row of picture buttons and reports which one was tapped. The list, the
 * choice and the loading state all come from the parent, and the row never changes them itself.
 * Dimming follows ownership alone, while the badge puts the choice first: a chosen theme gets the
 * tick even if it is not owned.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmark, lockClosed } from 'ionicons/icons';
import { LoadingState } from '../../core/http/loading';
import { Placeholder } from '../../ui/placeholder';
import { Theme } from './theme';

/** The stage backgrounds, side by side; those that the guest does not own yet are dim. */
@Component({
  selector: 'app-theme-row',
  imports: [IonIcon, Placeholder, TranslatePipe],
  template: `
    <h2>
      {{ 'song-queue2.Select Theme' | translate }}
      <span class="second" aria-live="polite">{{ chosen()?.name }}</span>
    </h2>
    <div class="row" role="group">
      @for (theme of themes(); track theme.no) {
        @let isChosen = theme.no === chosen()?.no;
        <button
          type="button"
          [class.locked]="theme.owned <= 0"
          [attr.aria-pressed]="isChosen"
          [attr.aria-label]="theme.name"
          [disabled]="disabled()"
          (click)="choose.emit(theme)"
        >
          <img [src]="theme.thumbnail" alt="" loading="lazy" decoding="async" />
          @if (isChosen) {
            <span class="badge done"><ion-icon name="checkmark" aria-hidden="true" /></span>
          } @else if (theme.owned <= 0) {
            <span class="badge"><ion-icon name="lock-closed" aria-hidden="true" /></span>
          }
        </button>
      }
      @if (state() === 'loading') {
        @for (place of [1, 2, 3, 4]; track place) {
          <span class="coming"></span>
        }
      }
    </div>
    @if (state() === 'failed') {
      <ui-placeholder state="failed" (again)="again.emit()" />
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
    h2 {
      display: flex;
      align-items: baseline;
      justify-content: space-between;
      gap: 12px;
    }
    .second {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
      font: 600 0.875rem var(--body);
    }
    .row {
      display: grid;
      grid: auto / auto-flow 92px;
      gap: 10px;
      margin: 8px calc(-1 * var(--side)) 0;
      padding: 4px var(--side);
      overflow-x: auto;
      overflow-anchor: none;
      scrollbar-width: none;
    }
    button,
    .coming {
      position: relative;
      height: 68px;
      border-radius: var(--corner-s);
      background: var(--raised);
    }
    [aria-pressed='true'] {
      outline: 2px solid var(--accent);
      outline-offset: 2px;
      animation: chosen var(--move);
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
      border-radius: inherit;
    }
    .locked img {
      opacity: 0.4;
    }
    .badge {
      position: absolute;
      inset: 0;
      display: grid;
      place-items: center;
      width: 28px;
      height: 28px;
      margin: auto;
      border-radius: 50%;
      background: #0b0912b3;
    }
    .done {
      background: var(--done);
      color: #04170e;
    }
    @keyframes chosen {
      50% {
        scale: 1.06;
      }
    }
  `,
})
export class ThemeRow {
  /**
   * May be undefined while loading, which draws no buttons. The buttons are tracked by number, so
   * numbers have to be unique, and a theme replaced by a changed copy, as after a purchase, keeps
   * its button.
   */
  readonly themes = input<Theme[]>();
  /**
   * Compared by number and not by object, so a copy with another owned or price is still marked as
   * the choice.
   */
  readonly chosen = input<Theme>();
  readonly disabled = input(false);
  /**
   * While loading, four blank tiles follow whatever themes are there; after a failure the
   * placeholder with its retry stands below the row. Neither state hides themes that were passed
   * in.
   */
  readonly state = input.required<LoadingState>();
  /**
   * Sent for dim themes too, and for the one already chosen. The row does not judge ownership:
   * Themes.selectTheme chooses an owned theme and opens the sale for another.
   */
  readonly choose = output<Theme>();
  /**
   * Passed on from the failure placeholder; loading again is up to the parent.
   */
  readonly again = output();

  constructor() {
    addIcons({ checkmark, lockClosed });
  }
}

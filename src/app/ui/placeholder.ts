/*
 * Draws one of three views, chosen by `state` alone: pulsing rows, a failure with a button, or an
 * icon with a word and the projected content. It loads nothing itself: the button only emits
 * `again`, and the parent has to start the new attempt and set the state back to 'loading'.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cloudOfflineOutline, micOutline } from 'ionicons/icons';

/**
 * What stands where a list or a page will be: the shape of its rows while it loads, a way to try again when that has
 * failed, and a word of what to do next when there is nothing. What is projected stands below that word.
 */
@Component({
  selector: 'ui-placeholder',
  imports: [IonIcon, TranslatePipe],
  template: `
    @let now = state();
    @switch (now) {
      @case ('loading') {
        <div class="rows" role="progressbar" [attr.aria-label]="'ui.Loading' | translate">
          @for (row of [].constructor(rows()); track $index) {
            <div class="row"><i></i><b></b></div>
          }
        </div>
      }
      @case ('failed') {
        <div class="word" role="alert">
          <span [class.stage]="rows() > 2"><ion-icon name="cloud-offline-outline" aria-hidden="true" /></span>
          <p>{{ 'ui.This did not load' | translate }}</p>
          <button type="button" class="quiet" (click)="again.emit()">{{ 'ui.Try again' | translate }}</button>
        </div>
      }
      @case ('there') {
        <div class="word">
          <span [class.stage]="rows() > 2"><ion-icon [name]="icon()" aria-hidden="true" /></span>
          <p>{{ nothing() | translate }}</p>
          <ng-content />
        </div>
      }
      @default never;
    }
  `,
  styles: `
    .row {
      display: flex;
      align-items: center;
      gap: 14px;
      min-height: 68px;
    }
    .row i,
    .row b {
      border-radius: var(--corner-s);
      background: var(--raised);
      animation: breathe 1.4s ease-in-out infinite alternate;
    }
    .row i {
      width: 46px;
      height: 46px;
    }
    .row b {
      flex: 1;
      max-width: 62%;
      height: 16px;
    }
    .row:nth-child(even) b {
      max-width: 44%;
    }
    .word {
      display: grid;
      justify-items: center;
      gap: 14px;
      padding: 40px 12px;
      text-align: center;
      color: var(--text-2);
    }
    /* An empty stage; the icon stands where the singer would. */
    .stage {
      position: relative;
      display: grid;
      place-items: end center;
      width: 200px;
      height: 116px;
      padding-bottom: 20px;
      background: radial-gradient(closest-side, #ff9db866, #e92b6326 55%, transparent) 50% 100% / 150px 36px
        no-repeat;
    }
    .stage::before {
      content: '';
      position: absolute;
      inset: 0 0 18px;
      background: conic-gradient(
        from 154deg at 50% -30px,
        transparent,
        #ff9db85c 10deg 42deg,
        transparent 52deg
      );
      mask-image: linear-gradient(transparent, #000 30%, #0003);
    }
    ion-icon {
      position: relative;
      font-size: 40px;
      color: var(--text);
    }
    p {
      max-width: 32ch;
      text-wrap: balance;
    }
    @keyframes breathe {
      to {
        opacity: 0.5;
      }
    }
  `,
})
export class Placeholder {
  readonly state = input.required<'loading' | 'failed' | 'there'>();
  /** Text for an empty list, as a translation key. */
  readonly nothing = input('ui.Nothing here yet');
  /**
   * Used for 'there' only; a failure has its own cloud. The name must be known to ionicons: the
   * default is registered in the constructor, and any other has to be registered elsewhere.
   */
  readonly icon = input('mic-outline');
  /** So many rows stand for those that come. */
  readonly rows = input(5);
  /**
   * Carries no value, and comes only from the button of the 'failed' view.
   */
  readonly again = output();

  constructor() {
    // Registered under their names with hyphens, so `micOutline` answers to 'mic-outline'.
    addIcons({ cloudOfflineOutline, micOutline });
  }
}

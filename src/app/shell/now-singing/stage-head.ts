/*
 * One button for both ways: each tap calls the same method of the stage, which holds the size. The
 * parent says whether the remote control is open, and this goes into aria-expanded. The styles
 * take their cue from that attribute, so what is read out and what is seen agree.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown } from 'ionicons/icons';
import { Beat } from '../../ui/beat';
import { GuestOnStage } from './guest-on-stage';

/** The button that opens the remote control, and makes it small. */
@Component({
  selector: 'app-stage-head',
  imports: [Beat, IonIcon, TranslatePipe],
  template: `
    <button type="button" [attr.aria-expanded]="isOpen()" (click)="stage.minimization()">
      <ui-beat />
      <span>{{ (stage.isMine('called') ? 'tabs.YOUR TURN' : 'tabs.Singing In Process') | translate }}</span>
      <ion-icon name="chevron-down" aria-hidden="true" />
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
      height: 55px;
      padding-inline: var(--side);
      font: 700 0.875rem/1.2 var(--heading);
      text-align: start;
    }
    /* Clear of the button that rises out of the tabs. */
    [aria-expanded='false'] {
      padding-bottom: 8px;
    }
    span {
      flex: 1;
    }
    ion-icon {
      font-size: 1.5rem;
      color: var(--text-2);
    }
    [aria-expanded='false'] ion-icon {
      rotate: 180deg;
    }
  `,
})
export class StageHead {
  protected readonly stage = inject(GuestOnStage);
  /**
   * Only for display; it does not decide what a tap does. The chevron points down when open and is
   * turned by 180 degrees when closed.
   */
  readonly isOpen = input.required<boolean>();

  constructor() {
    // The template finds it as chevron-down; without this the icon would stay blank.
    addIcons({ chevronDown });
  }
}

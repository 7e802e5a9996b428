import { Component, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonPopover } from '@ionic/angular/ion-popover';
import { addIcons } from 'ionicons';
import { ellipsisHorizontal } from 'ionicons/icons';

/** What else can be done on a page, behind a button in its head: a button for each deed. A tap on one closes the menu. */
@Component({
  selector: 'ui-page-menu',
  imports: [IonIcon, IonPopover],
  template: `
    <button type="button" class="round" [attr.aria-label]="label()" (click)="tap.set($event)">
      <ion-icon name="ellipsis-horizontal" aria-hidden="true" />
    </button>
    <ion-popover
      #menu
      alignment="end"
      [arrow]="false"
      [event]="tap()"
      [dismissOnSelect]="true"
      [isOpen]="!!tap()"
      (didDismiss)="tap.set(undefined)"
    >
      <ng-template>
<<<<<<< HEAD
        <div class="choices"><ng-content /></div>
=======
        <!-- At once: a page that the choice leaves behind is not drawn again, and the menu would stay. -->
        <div class="choices" (click)="menu.dismiss()"><ng-content /></div>
>>>>>>> q-social
      </ng-template>
    </ion-popover>
  `,
})
export class PageMenu {
  readonly label = input.required<string>();
  /** The tap that has opened it. */
  protected readonly tap = signal<Event | undefined>(undefined);

  constructor() {
    addIcons({ ellipsisHorizontal });
  }
}

import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/** An icon of the first screen: its room is there at once, and its shape when a tap would act already. */
@Component({
  selector: 'ui-first-icon',
  imports: [IonIcon],
  template: `
    @defer {
      <ion-icon [icon]="icon()" />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
      width: 1em;
      height: 1em;
      font-size: 1.125rem;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class FirstIcon {
  readonly icon = input.required<string>();
}

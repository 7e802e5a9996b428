import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Places } from '../../core/navigation/places';
import { PageHeader } from '../../ui/page-header';

/** Holds the place of a page that is still to be made. */
@Component({
  selector: 'app-receive-success',
  imports: [IonContent, PageHeader],
  template: `
    <ui-page-header heading="receive-success" (back)="places.back()" />
    <ion-content />
  `,
})
export class ChinaReceiveSuccessPage {
  protected readonly places = inject(Places);
}

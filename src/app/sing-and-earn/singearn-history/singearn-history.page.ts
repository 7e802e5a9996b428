/*
 * Frames the history with a header and picks one of two lists by edition: pages worded by the
 * backend for China, or the list built from single entries elsewhere.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { newspaperOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { PageHeader } from '../../ui/page-header';
import { PointHistory } from './point-history';
import { PointPages } from './point-pages';

/** Where the guest's points came from, and where they went. */
@Component({
  selector: 'app-singearn-history',
  imports: [IonContent, PageHeader, PointHistory, PointPages, TranslatePipe],
  template: `
    <ui-page-header [heading]="'singearn.History' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        @if (isChina) {
          <app-point-pages />
        } @else {
          <app-point-history />
        }
      </div>
    </ion-content>
  `,
})
export class SingearnHistoryPage {
  /**
   * Has to stay above the next two fields, whose initialisers read it. isChina is a plain value
   * taken once, so the list is not swapped while the page is open.
   */
  private readonly edition = inject(Edition);
  protected readonly isChina = this.edition.is('china');
  protected readonly back = injectClose(this.edition.tab('singearn'));

  constructor() {
    addIcons({ newspaperOutline });
  }
}

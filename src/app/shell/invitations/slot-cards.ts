import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, hourglassOutline } from 'ionicons/icons';
import { Picture } from '../../ui/picture';
import { SlotOffers } from './slot-offers';

/** Above the tabs: a slot offered to the guest, and what became of the one that they have offered. */
@Component({
  selector: 'app-slot-cards',
  imports: [IonIcon, Picture, TranslatePipe],
  templateUrl: './slot-cards.html',
  styleUrl: './slot-cards.css',
  providers: [SlotOffers],
})
export class SlotCards {
  protected readonly offers = inject(SlotOffers);

  constructor() {
    addIcons({ checkmarkCircle, hourglassOutline });
  }
}

import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { play } from 'ionicons/icons';
import { isOn } from '../../../core/is-on';
import { NameLine } from '../../../ui/name-line';
import { Picture } from '../../../ui/picture';
import { Guest } from '../../../core/user/guest';
import { Places } from '../../../core/navigation/places';
import { Standing } from '../../../shared/people/standing';

/** Who the guest is here. What it holds stands at its end: each edition has doors of its own there. */
@Component({
  selector: 'app-guest-card',
  imports: [IonIcon, NameLine, Picture, TranslatePipe],
  templateUrl: './guest-card.html',
  styleUrl: './guest-card.css',
})
export class GuestCard {
  protected readonly user = inject(Guest).user;
  protected readonly places = inject(Places);
  protected readonly standing = inject(Standing);
  protected readonly isOn = isOn;

  constructor() {
    addIcons({ play });
  }
}

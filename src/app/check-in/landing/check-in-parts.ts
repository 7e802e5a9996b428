import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountOffer } from '../../ui/account-offer';
import { OutletCompany } from './outlet-company';
import { GuestHead } from './guest-head';

/** What the one template of both check-in pages is made of. */
export const checkInParts = [AccountOffer, OutletCompany, GuestHead, IonContent, IonIcon, TranslatePipe];

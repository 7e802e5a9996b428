import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { Company } from './company';
import { GuestHead } from './guest-head';
import { GuestReward } from './guest-reward';

/** What the one template of both check-in pages is made of. */
export const checkInParts = [Company, GuestHead, GuestReward, IonContent, IonIcon, TranslatePipe];

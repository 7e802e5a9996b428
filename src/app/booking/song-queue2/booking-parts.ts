import { DecimalPipe } from '@angular/common';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { SlotNote } from '../../shared/songs/slot-note';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Segment } from '../../ui/segment';
import { StageLight } from '../../ui/stage-light';
import { CheckoutBar } from './checkout-bar';
import { ChosenSong } from './chosen-song';
import { PartnerBox } from './partner-box';
import { ThemeRow } from './theme-row';

/** What the one template of both booking pages is made of. */
export const bookingParts = [
  CheckoutBar,
  ChosenSong,
  DecimalPipe,
  Gem,
  IonContent,
  IonIcon,
  PageHeader,
  PartnerBox,
  Segment,
  SlotNote,
  StageLight,
  ThemeRow,
  TranslatePipe,
];

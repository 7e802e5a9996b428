import { DecimalPipe } from '@angular/common';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { Sheets } from '../../core/overlays/sheets';
import { SlotNote } from '../../shared/songs/slot-note';
import { SongPreview } from '../../shared/songs/song-preview';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Segment } from '../../ui/segment';
import { StageLight } from '../../ui/stage-light';
import { BookingQuestion } from './booking-question';
import { CheckoutBar } from './checkout-bar';
import { ChosenSong } from './chosen-song';
import { PartnerBox } from './partner-box';
import { QueueWatch } from './queue-watch';
import { ThemeRow } from './theme-row';

/** What the one template of the booking pages is made of. */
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

/** What each of them provides. */
export const bookingServices = [BookingQuestion, QueueWatch, Sheets, SongPreview];

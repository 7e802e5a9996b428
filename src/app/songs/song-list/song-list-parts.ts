import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { SlotNote } from '../../shared/songs/slot-note';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';
import { ConcertPhotos } from '../concert-photos';
import { SongRows } from '../song-rows';
import { SongTiles } from '../song-tiles';
import { SongResults } from './song-results';

/** What the template that both editions share is made of. */
export const songListParts = [
  ConcertPhotos,
  IonContent,
  PageHeader,
  Placeholder,
  SearchField,
  SlotNote,
  SongResults,
  SongRows,
  SongTiles,
  TranslatePipe,
];

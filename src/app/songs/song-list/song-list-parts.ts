import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { PageHeader } from '../../ui/page-header';
import { SearchField } from '../../ui/search-field';
import { SongRows } from '../song-rows';
import { SongTiles } from '../song-tiles';
import { SongResults } from './song-results';

/** What the template that both editions share is made of. */
export const songListParts = [
  IonContent,
  PageHeader,
  SearchField,
  SongResults,
  SongRows,
  SongTiles,
  TranslatePipe,
];

import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { BestOfToday } from './boards/best-of-today';
import { Boards } from './boards/boards';
import { FloatingButtons } from './floating/floating-buttons';
import { GiftSlots } from './floating/gift-slots';
import { Friendships } from './friendships/friendships';
import { Balances } from './guest-card/balances';
import { GuestCard } from './guest-card/guest-card';
import { HomeHead } from './head/home-head';
import { Table } from './head/table';
import { HomeQueue } from './queue/home-queue';
import { QuickLinks } from './links/quick-links';
import { Missions } from './missions/missions';
import { Outlet } from './outlet';
import { Rounds } from '../../core/http/rounds';
import { Sheets } from '../../core/overlays/sheets';
import { giving } from '../../shared/gifts/giving';
import { slotActions } from './slot-actions/slot-actions';
import { StageAndQueue } from './stage-and-queue';
import { ScreenText } from './screen/screen-text';
import { Steady } from './steady';
import { Wishes } from './screen/wishes';
import { StageDoors } from './stage/stage-doors';

/** What the Home tabs of both editions are made of. */
export const homeParts = [
  Balances,
  Boards,
  FloatingButtons,
  GuestCard,
  HomeHead,
  IonContent,
  IonRefresher,
  IonRefresherContent,
  QuickLinks,
  StageAndQueue,
  Steady,
];

/** What these parts know. All of it belongs to one visit, and ends with the page. */
export const homeFeeds = [
  BestOfToday,
  Friendships,
  ...giving,
  GiftSlots,
  HomeQueue,
  Missions,
  Outlet,
  Rounds,
  ScreenText,
  Sheets,
  slotActions,
  StageDoors,
  Table,
  Wishes,
];

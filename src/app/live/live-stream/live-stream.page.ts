/*
 * Lays the outlet's chat over the video of the stage. It shares the sticker shop and the chat
 * contract with the chat page, but fills `OutletChat` with `FilmChat`, which hears fewer kinds of
 * live messages. Abroad an effect watches the queue and leaves the page once nobody sings, though
 * only while the page is in front.
 */
import { DecimalPipe } from '@angular/common';
import { Component, effect, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { MessageList } from '../../shared/chat/message-list';
import { MessageRow } from '../../shared/chat/message-row';
import { publicLine } from '../../shared/chat/public-line';
import { PublicTalk } from '../../shared/chat/public-talk';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { Gem } from '../../ui/gem';
import { FilmChat, OutletChat } from '../outlet-chat';
import { StageHead } from '../stage-head';
import { StageVideo } from '../stage-video';
import { Stickers } from '../stickers';
import { TableHere } from '../table-here';
import { TalkBar } from '../talk-bar';

/** The stage as a film, with the outlet's chat over it. Abroad it is there as long as somebody sings. */
@Component({
  selector: 'app-live-stream',
  imports: [
    DecimalPipe,
    Gem,
    IonIcon,
    MessageList,
    MessageRow,
    PublicTalk,
    StageHead,
    StageVideo,
    TalkBar,
    TranslatePipe,
  ],
  providers: [Stickers, TableHere, publicLine, { provide: OutletChat, useClass: FilmChat }],
  templateUrl: './live-stream.page.html',
  styleUrl: './live-stream.page.css',
})
export class LiveStreamPage {
  protected readonly chat = inject(OutletChat);
  private readonly edition = inject(Edition);
  private readonly places = inject(Places);
  protected readonly isChina = this.edition.is('china');

  /** Null until the queue is known. */
  protected readonly onStage = toSignal(inject(OutletQueue).onStage, { initialValue: null });
  protected readonly gems = this.edition.store.kgemBalance.signal;
  protected readonly showsStickers = signal(false);
  /** Another page may lie over this one, and is not the one to be closed. */
  private readonly isInView = signal(false);

  constructor() {
    addIcons({ close });
    // The strict comparison matters: null is the queue not yet known and must not close the page,
    // undefined is the queue saying that nobody sings. Since `isInView` is a signal, a show that
    // ended under another page closes this one when the guest returns to it.
    effect(() => {
      if (!this.isChina && this.onStage() === undefined && this.isInView()) void this.back();
    });
  }

  ionViewWillEnter(): void {
    this.showsStickers.set(false);
  }

  /**
   * Set after the transition, not before it, so that the effect does not go back while the page is
   * still sliding in.
   */
  ionViewDidEnter(): void {
    this.isInView.set(true);
  }

  ionViewWillLeave(): void {
    this.isInView.set(false);
  }

  protected give(): void {
    const song = this.onStage();
    if (!song) return;
    const { key, type } = song;
    // The two editions open different pages; only the one abroad is told a singer, the first
    // performer.
    if (this.isChina) void this.places.open('gift', { key, type });
    else void this.places.open('gifts2', { key, uid: song.performers[0]?.uid, type });
  }

  protected back(): Promise<void> {
    return this.places.back();
  }
}

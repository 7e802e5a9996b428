/*
 * Shows the chat of the outlet beside the song that is on stage, and leads to gifts and stickers
 * from there. The chat, the sticker shop and the table are provided by the page itself, so they
 * live as long as it does. Whatever asks for `OutletChat` below it, the sticker shop included,
 * gets the same `ScreenChat`; a bought sticker therefore appears in the very timeline the page
 * displays.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { DataService } from '../../core/session/data.service';
import { shortNumber } from '../../core/texts/figures';
import { Guest } from '../../core/user/guest';
import { MessageList } from '../../shared/chat/message-list';
import { MessageRow } from '../../shared/chat/message-row';
import { publicLine } from '../../shared/chat/public-line';
import { PublicTalk } from '../../shared/chat/public-talk';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { StageScores } from '../../shared/outlet/stage-scores';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Press } from '../../ui/press';
import { OutletChat, ScreenChat } from '../outlet-chat';
import { StageHead } from '../stage-head';
import { Stickers } from '../stickers';
import { TableHere } from '../table-here';
import { TalkBar } from '../talk-bar';

/** What the guests of an outlet write to each other about the show; the outlet's screen shows it, too. */
@Component({
  selector: 'app-home-singing',
  imports: [Gem, MessageList, MessageRow, PageHeader, Press, PublicTalk, StageHead, TalkBar, TranslatePipe],
  providers: [StageScores, Stickers, TableHere, publicLine, { provide: OutletChat, useClass: ScreenChat }],
  templateUrl: './home-singing.page.html',
  styleUrl: './home-singing.page.css',
})
export class HomeSingingPage {
  protected readonly chat = inject(OutletChat);
  private readonly edition = inject(Edition);
  protected readonly guest = inject(Guest);
  private readonly places = inject(Places);
  protected readonly scores = inject(StageScores);
  protected readonly stickers = inject(Stickers);
  protected readonly isChina = this.edition.is('china');

  protected readonly onStage = toSignal(inject(OutletQueue).onStage);
  protected readonly showsStickers = signal(false);
  /** For a price, the words fill the outlet's screen. */
  private readonly record = inject(DataService).SSOoutletInfo.signal;
  /**
   * Undefined means that no big text is offered, which differs from a price of nothing: where the
   * record holds no usable number, `Number` gives NaN and the 0 steps in.
   */
  protected readonly bigPrice = computed(() => {
    if (this.isChina || !isOn(this.guest.country().show_mega_text)) return undefined;
    return shortNumber(Number(this.record().features?.MEGATEXT?.[1]?.value) || 0);
  });

  /**
   * Ionic can keep a page alive under another one, so returning does not build it anew and an open
   * sticker drawer has to be shut here.
   */
  ionViewWillEnter(): void {
    this.showsStickers.set(false);
  }

  /** Whoever sings now is meant, not who did when the button was drawn. */
  protected give(): void {
    const song = this.onStage();
    // Empty both before the queue is known and while nobody sings.
    if (!song) return;
    this.showsStickers.set(false);
    // Abroad the gift is addressed to the first performer alone; in China the page of gifts gets
    // only the song.
    const uid = this.isChina ? undefined : song.performers[0]?.uid;
    void this.places.open('gift', { key: song.key, uid, type: song.type });
  }

  protected back(): Promise<void> {
    return this.places.back();
  }
}

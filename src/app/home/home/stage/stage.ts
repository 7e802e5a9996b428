/*
 * Turns the queue's current entry into what the stage shows and which deeds it offers. The entry
 * comes from HomeQueue, is filtered by edition, and then feeds one computed set of flags that also
 * depends on the guest's right to chat and on whether wishes are open. LuckyDraw and StageScores
 * are provided here, so they live and end with each stage.
 */
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  chatbubbleEllipses,
  chevronForward,
  create,
  flagOutline,
  gift,
  sparkles,
  ticket,
} from 'ionicons/icons';
import { Edition } from '../../../core/edition';
import { Beat } from '../../../ui/beat';
import { BattlePanel } from '../battle/battle-panel';
import { isEvent } from '../../../shared/outlet/emblems';
import { GiftStrip } from './gift-strip';
import { Guest } from '../../../core/user/guest';
import { HomeQueue } from '../queue/home-queue';
import { LuckyDraw } from './lucky-draw';
import { SlotActions } from '../slot-actions/slot-actions';
import { StageDoors } from './stage-doors';
import { StageLive } from './stage-live';
import { StageScores } from '../../../shared/outlet/stage-scores';
import { StageSingers } from './stage-singers';
import { Wishes } from '../screen/wishes';

/** Who is on stage, and what a guest can do for them. */
@Component({
  selector: 'app-stage',
  imports: [BattlePanel, Beat, GiftStrip, IonIcon, TranslatePipe, StageLive, StageSingers],
  providers: [LuckyDraw, StageScores],
  templateUrl: './stage.html',
  styleUrl: './stage.css',
})
export class Stage {
  private readonly guest = inject(Guest);
  protected readonly international = inject(Edition).is('international');
  protected readonly actions = inject(SlotActions);
  protected readonly doors = inject(StageDoors);
  private readonly queue = inject(HomeQueue);
  protected readonly wishes = inject(Wishes);
  protected readonly draw = inject(LuckyDraw);

  /**
   * Abroad an event counts as an empty stage, which also turns every offer off. In China events
   * stay.
   */
  protected readonly entry = computed(() => {
    const entry = this.queue.onStage();
    return this.international && entry && isEvent(entry) ? undefined : entry;
  });
  protected readonly isEvent = isEvent;

  /**
   * A China duet with two performers gets support and write but no chat, which for duets is
   * international only. A China single without performers, such as an advertisement, loses support
   * and gifts but keeps chat and write.
   */
  protected readonly offers = computed(() => {
    const entry = this.entry();
    const card = entry?.card;
    const one = card === 'single';
    // In China a gift needs somebody who gets it.
    const takesGifts = this.international || !!entry?.performers.length;
    // The guest's right to chat is asked only abroad; in China writing depends on the card alone.
    const writes = this.international ? this.guest.chats() : true;
    return {
      support: takesGifts && (one || card === 'duet' || card === 'group'),
      gifts: takesGifts && !!entry && !isEvent(entry) && entry.type !== 'taptitan',
      wish: this.international && one && this.wishes.open(),
      chat: writes && (one || (this.international && card === 'duet')),
      write: writes && (one || card === 'duet'),
    };
  });

  constructor() {
    addIcons({ chatbubbleEllipses, chevronForward, create, flagOutline, gift, sparkles, ticket });
  }
}

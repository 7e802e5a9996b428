/*
 * Offers up to four recommended gifts and gives the tapped one to the whole stage. The catalogue
 * is narrowed by the guest's SVIP level, then passed through the tier counters for display. When a
 * gift is given, the component hands itself over as the `GiftStage`, which supplies the song, the
 * recipient, the target element and the words of thanks.
 */
import { Component, ElementRef, computed, effect, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Edition } from '../../../core/edition';
import { loading } from '../../../core/http/loading';
import { GiftItem } from '../../../core/records/gifts';
import { GiftCatalogue } from '../../../shared/gifts/gift-catalogue';
import { GiftStage, Giving } from '../../../shared/gifts/giving';
import { Recipient, wholeStage } from '../../../shared/gifts/recipients';
import { recommended } from './recommended';
import { TierCounters } from '../../../shared/gifts/tier-counters';
import { GiftTile } from '../../../ui/gift-tile';
import { Missions } from '../missions/missions';
import { HomeQueue } from '../queue/home-queue';

/** A few gifts under the stage, one tap away. They go to everybody who sings. */
@Component({
  selector: 'app-gift-strip',
  imports: [GiftTile],
  template: `
    @for (gift of gifts(); track gift.no) {
      <button
        uiGiftTile
        [picture]="gift.thumbnail"
        [price]="gift.kc"
        [combo]="counters.mark(gift)"
        (click)="give(gift, $event)"
      >
        {{ gift.name }}
      </button>
    } @empty {
      @if (loaded.state() === 'loading') {
        <i></i>
      }
    }
  `,
  styles: `
    :host {
      --card: #0b09124d;
      --zoom: 1.4;
      --price-size: clamp(0.75rem, 3.8vw, 0.9375rem);
      display: grid;
      grid-template-columns: repeat(4, 1fr);
      gap: 8px;
      padding-bottom: 12px;
    }
    :host:empty {
      display: none;
    }
    /* Keeps the room for those to come. */
    i {
      height: 85px;
    }
  `,
})
export class GiftStrip implements GiftStage {
  protected readonly counters = inject(TierCounters);
  private readonly edition = inject(Edition);
  private readonly giving = inject(Giving);
  private readonly missions = inject(Missions);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly translate = inject(TranslateService);
  private readonly user = this.edition.user.signal;
  private readonly isChina = this.edition.is('china');

  /** Of the page: it tells who sings also when the strip has gone with its song. */
  private readonly entry = inject(HomeQueue).onStage;

  private readonly catalogue = inject(GiftCatalogue);
  protected readonly loaded = loading(() => this.catalogue.fresh());
  private readonly level = computed(() => this.user().svip_level);
  /**
   * Kept apart from `gifts`, because equal prices are ordered by chance: a change in the counters
   * must not draw again and shuffle the tiles under the guest's finger. Until the catalogue is
   * there, the list is empty.
   */
  private readonly chosen = computed(() => recommended(this.loaded.value() ?? [], this.level()));
  protected readonly gifts = computed(() => this.chosen().map((gift) => this.counters.shown(gift)));

  readonly letsStopAsking = true;

  constructor() {
    // Reads the key on stage, so the counters begin at the start and again whenever another entry
    // takes the stage.
    effect(() => this.counters.begin(this.song()));
  }

  song = () => this.entry()?.key ?? '';
  recipient = () => wholeStage(this.entry());
  /**
   * Looked up at each call, since the strip may have left its section by then; the result is
   * undefined in that case.
   */
  target = () => this.host.closest('section')?.querySelector('ui-picture');

  thanks({ name }: Recipient) {
    // Only a duet outside China is thanked as both. Without a recipient's name the plain message
    // is used, even for a duet.
    const isDuet = !this.isChina && this.entry()?.card === 'duet';
    const singername = isDuet ? this.translate.instant('gifts2.Both') : name;
    const message = name ? this.translate.instant('gifts2.Gifted', { singername }) : 'swal.Gift Sent';
    const position = this.isChina ? ('bottom' as const) : ('top' as const);
    return { message, position, lasts: 2000, icon: 'gift', color: 'purple' };
  }

  protected async give(gift: GiftItem, { currentTarget }: Event): Promise<void> {
    // The browser clears `currentTarget` once the event has been handled, so it is taken in the
    // parameters, before anything is awaited.
    const end = await this.giving.give(gift, this, currentTarget as Element);
    if (end === 'sent') this.missions.look();
  }
}

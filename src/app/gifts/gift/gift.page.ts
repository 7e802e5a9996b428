/*
 * Brings together what can be given and for whom, and carries out a tapped gift. The catalogue and
 * the extras load side by side and become one list of sections, lucky ones first. The song on
 * stage supplies the entry, singers, choice and marks from which recipient, foot and bursts are
 * computed. For the giving itself the page passes itself to `Giving` as the `GiftStage`, and the
 * result decides whether it goes home, refreshes the stage or stays as it is.
 */
import { Component, computed, effect, inject, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Observable, catchError, combineLatest, defer, map, of } from 'rxjs';
import { Edition, byEdition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { stillHere } from '../../core/navigation/still-here';
import { Sheets } from '../../core/overlays/sheets';
import { GiftItem, LuckyGiftSection } from '../../core/records/gifts';
import { soundRecords } from '../../core/records/sound-records';
import { inLanguage } from '../../core/texts/by-language';
import { Languages } from '../../core/texts/languages';
import { GiftCatalogue, isLocked } from '../../shared/gifts/gift-catalogue';
import { GiftStage, Giving, giving } from '../../shared/gifts/giving';
import { Recipient, everybody, recipientOf } from '../../shared/gifts/recipients';
import { TierCounters } from '../../shared/gifts/tier-counters';
import { StageScores } from '../../shared/outlet/stage-scores';
import { CalmTap } from '../../ui/calm-tap';
import { GiftTile } from '../../ui/gift-tile';
import { Placeholder } from '../../ui/placeholder';
import { SectionChips } from '../../ui/section-chips';
import { GiftCounter } from '../gift-counter';
import { GiftShelf } from '../gift-shelf';
import { LuckyGifts } from './lucky-gifts';
import { PersonalGift, withPersonal } from './personal-gifts';
import { ChinaSongOnStage, InternationalSongOnStage, SongOnStage } from './song-on-stage';

/** All gifts of the outlet, for whoever is on stage. */
@Component({
  selector: 'app-gift',
  imports: [CalmTap, GiftCounter, GiftShelf, GiftTile, Placeholder, SectionChips, TranslatePipe],
  providers: [
    ...giving,
    LuckyGifts,
    Sheets,
    StageScores,
    byEdition(SongOnStage, { international: InternationalSongOnStage, china: ChinaSongOnStage }),
  ],
  templateUrl: './gift.page.html',
})
export class GiftPage implements GiftStage {
  private readonly edition = inject(Edition);
  private readonly backend = inject(Backend);
  private readonly catalogue = inject(GiftCatalogue);
  private readonly counters = inject(TierCounters);
  private readonly giving = inject(Giving);
  protected readonly lucky = inject(LuckyGifts);
  private readonly languages = inject(Languages);
  private readonly translate = inject(TranslateService);
  private readonly places = inject(Places);
  private readonly isHere = stillHere(inject(Router));
  protected readonly stage = inject(SongOnStage);

  private readonly isChina = this.edition.is('china');
  protected readonly gems = this.edition.store.kgemBalance.signal;
  private readonly user = this.edition.user.signal;
  private readonly settings = this.edition.store.countrySettings.signal;

  protected readonly gifts = loading(() => this.catalogue.categories());
  /** They stand above the others, so nothing is shown before they are there, or have failed to come. */
  protected readonly extras = loading(() => combineLatest([this.personalGifts(), this.luckyGifts()]));
  /**
   * Empty until the catalogue is there. Extras that are still missing count as no personal gifts,
   * and so do those the country's settings switch off. A category without a name in the current
   * language gets the label for personalized gifts.
   */
  protected readonly categories = computed(() => {
    const [gifts, [personal]] = [this.gifts.value(), this.extras.value() ?? [[]]];
    if (!gifts) return [];
    const offered = isOn(this.settings().showPersonalizedGift) ? personal : [];
    return withPersonal(gifts, offered).map(({ no, name, gift_list }) => ({
      id: String(no),
      label: inLanguage(name, this.languages.current()) || this.translate.instant('gifts2.Personalized Gift'),
      gifts: gift_list,
    }));
  });
  /**
   * The prefix keeps ids apart once both kinds share one list: lucky section 3 becomes `lucky-3`,
   * while category 3 stays `3`.
   */
  protected readonly luckySections = computed(() =>
    (this.extras.value()?.[1] ?? []).map((section) => ({
      ...section,
      id: `lucky-${section.id}`,
      label: section.name,
    })),
  );
  protected readonly sections = computed(() => [...this.luckySections(), ...this.categories()]);
  protected readonly all = computed(() => everybody(this.stage.entry()));
  protected readonly to = computed<Recipient>(() => {
    const entry = this.stage.entry();
    // The queue may lack the names of a group; the marks have them.
    return recipientOf(entry && { ...entry, performers: this.stage.singers() }, this.stage.choice());
  });
  /** Internationally the foot of the page is there for the marks. */
  protected readonly hasFoot = computed(
    () => !!this.stage.entry() && (this.isChina || this.stage.marksShown()),
  );

  /**
   * Reading it before the counter is rendered would throw, so `target` reads it when called and
   * not when the page is built.
   */
  private readonly counter = viewChild.required(GiftCounter);
  protected readonly isOn = isOn;
  readonly letsStopAsking = this.isChina;

  constructor() {
    // Runs again when the key of the song changes, so the counters begin afresh with the next
    // song. An empty stage counts as the key ''.
    effect(() => this.counters.begin(this.song()));
  }

  song = () => this.stage.entry()?.key ?? '';
  recipient = () => this.to();
  target = () => this.counter().face();

  /**
   * A recipient without a name gets the general message instead of a sentence that lacks its
   * beginning.
   */
  thanks({ name }: Recipient) {
    const message = name ? name + this.translate.instant('swal.received your gift') : 'swal.Gift Sent';
    const position = this.isChina ? ('bottom' as const) : ('top' as const);
    return { message, position, lasts: 2000, icon: 'gift', color: 'purple' };
  }

  /** Only the international edition has them. */
  private luckyGifts(): Observable<LuckyGiftSection[]> {
    // An empty list that is emitted, not a stream without values: `combineLatest` waits for a
    // first value from both sides.
    return this.isChina ? of([]) : this.lucky.sections();
  }

  /** The page does not wait long for them. */
  private personalGifts(): Observable<PersonalGift[]> {
    if (this.isChina) return of([]);
    const asking = () => this.backend.ask<ApiReply>('/user/getPersonalizeGift', {}, { patience: 4000 });
    // `defer` puts the request off until somebody subscribes and makes a new one for a repeated
    // load. A failure becomes an empty list, since an error here would end `combineLatest` and
    // take the lucky gifts along.
    return defer(asking).pipe(
      map(({ data }) => soundRecords<PersonalGift>(data, 'no')),
      catchError(() => of([])),
    );
  }

  protected shown = (gift: GiftItem) => this.counters.shown(gift);

  /** The SVIP level that the guest must reach first. */
  protected locked(gift: GiftItem): number | undefined {
    return isLocked(gift, this.user().svip_level) ? gift.svip_level : undefined;
  }

  /**
   * A gift that is still locked carries no mark, whatever the counters say.
   */
  protected combo(gift: GiftItem): string {
    return this.locked(gift) ? '' : this.counters.mark(gift);
  }

  /**
   * Reaching the milestone exactly is enough: with 1500 marks and a burst at 2000, a gift of 500
   * counts and one of 499 does not. Without a next burst no gift does.
   */
  protected bursts(gift: GiftItem): boolean {
    const burst = this.stage.burst();
    return burst !== undefined && this.stage.sum() + gift.kc >= burst;
  }

  protected async give(gift: GiftItem, event: Event): Promise<void> {
    // The browser clears `currentTarget` once the event has been handled, so it has to be read
    // before the wait.
    const end = await this.giving.give(gift, this, event.currentTarget as Element);
    const isOver = end === 'empty stage' || end === 'sold out';
    // Giving takes a while and the guest may have left by now; then nobody is pulled home, and the
    // stage is refreshed as after other results. No result at all changes nothing.
    if (isOver && this.isHere()) await this.places.goHome();
    else if (end) this.stage.refresh();
  }
}

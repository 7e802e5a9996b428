/*
 * Fetches the guest's summary of the year for the country they are in and shows it inside a card
 * that can be sent on as a picture. The answer arrives in `year`; `wrap` replaces a missing one
 * with an empty summary, and song, medal, friends and pictures are all computed from `wrap`, so
 * they follow when the answer comes. Sharing takes the rendered card frame from the page and hands
 * it to `CardPictures`, which draws it and reports to the guest.
 */
import { DecimalPipe } from '@angular/common';
import { Component, ElementRef, computed, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close, shareSocial } from 'ionicons/icons';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Here } from '../../core/session/here';
import { inLanguage } from '../../core/texts/by-language';
import { SongNames } from '../../core/texts/song-names';
import { Guest } from '../../core/user/guest';
import { CardFrame } from '../../shared/cards/card-frame';
import { CardPictures } from '../../shared/cards/card-pictures';
import { drawnPicture } from '../../shared/cards/fresh-picture';
import { Gem } from '../../ui/gem';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { YearSummary, medalOf, returnWholePercent } from './year';

/** The guest's year in songs and gifts, as a card for friends. */
@Component({
  selector: 'app-wrapped',
  imports: [CardFrame, DecimalPipe, Gem, IonContent, IonFooter, IonIcon, Picture, Placeholder, TranslatePipe],
  templateUrl: './wrapped.page.html',
  styleUrl: './wrapped.page.css',
})
export class WrappedPage {
  private readonly backend = inject(Backend);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly names = inject(SongNames);
  private readonly pictures = inject(CardPictures);
  private readonly places = inject(Places);
  protected readonly user = this.guest.user;

  protected readonly year = loading(
    () => this.backend.read<YearSummary | undefined>('/getYearResult', { country: this.here.country }),
    this.guest.uid,
  );
  /**
   * Every field of `YearSummary` is optional, so `{}` is a valid year: the computed values below
   * need no check of their own for an answer that is not there yet.
   */
  protected readonly wrap = computed((): YearSummary => this.year.value() ?? {});
  protected readonly own = drawnPicture(() => this.user().picture);
  protected readonly title = drawnPicture(() => inLanguage(this.user().titleobj, 'English'));
  private readonly gifter = drawnPicture(() => this.wrap().gifterpicture);
  private readonly receiver = drawnPicture(() => this.wrap().receiverpicture);
  /**
   * The dash stands in both for a year without a song and for a song whose title comes out empty.
   */
  protected readonly song = computed(() => this.names.title(this.wrap().song) || '-');
  /**
   * Without a ranking `medalOf` falls back to 0, which lies below first place and gives 'none'.
   */
  protected readonly medal = computed(() => medalOf(this.wrap().ranking));
  /**
   * One row for whoever gave the most and one for whoever received the most. A row without a uid
   * is dropped, so the list holds two, one or no entries, with the giver ahead of the idol.
   */
  protected readonly friends = computed(() => {
    const { gifteruid, giftername, totalgiftergive, receiveruid, receivername, totalreceiverget } =
      this.wrap();
    return [
      {
        label: 'wrapped.Top 1 friend',
        uid: gifteruid,
        name: giftername,
        picture: this.gifter(),
        sum: totalgiftergive,
      },
      {
        label: 'wrapped.Top 1 idol',
        uid: receiveruid,
        name: receivername,
        picture: this.receiver(),
        sum: totalreceiverget,
      },
    ].filter(({ uid }) => uid);
  });
  /**
   * A template reaches only members of its class, hence the imported function is held in a field.
   */
  protected readonly percent = returnWholePercent;

  /**
   * `read: ElementRef` asks for the host element of the frame instead of its component instance,
   * because `CardPictures.share` draws an `HTMLElement`.
   */
  private readonly card = viewChild<CardFrame, ElementRef<HTMLElement>>(CardFrame, { read: ElementRef });

  constructor() {
    addIcons({ close, shareSocial });
  }

  /**
   * The card is looked up at the moment of the call, and nothing is shared while the template has
   * not rendered one. A failed drawing does not reject here: `CardPictures` catches it and ends
   * its waiting notice.
   */
  protected readonly captureElement = oneAtATime(async () => {
    const card = this.card()?.nativeElement;
    if (card) await this.pictures.share(card);
  });

  protected viewProfile(uid: string | undefined): void {
    if (uid) void this.places.open('chat-profile', { uid });
  }

  protected close(): void {
    void this.places.back();
  }
}

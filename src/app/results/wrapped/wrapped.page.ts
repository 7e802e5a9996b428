import { DecimalPipe } from '@angular/common';
import { Component, ElementRef, computed, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close, shareSocial } from 'ionicons/icons';
import { from, switchMap } from 'rxjs';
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
import { freshPicture } from '../../shared/cards/fresh-picture';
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

  /** With the pictures in the page itself: only those can be drawn. */
  protected readonly year = loading(
    () =>
      this.backend
        .read<YearSummary | undefined>('/getYearResult', { country: this.here.country })
        .pipe(switchMap((wrap = {}) => from(this.drawable(wrap)))),
    this.guest.uid,
  );
  protected readonly wrap = computed((): YearSummary => this.year.value()?.wrap ?? {});
  protected readonly song = computed(() => this.names.title(this.wrap().song) || '-');
  protected readonly medal = computed(() => medalOf(this.wrap().ranking));
  protected readonly friends = computed(() => {
    const { gifteruid, giftername, totalgiftergive, receiveruid, receivername, totalreceiverget } =
      this.wrap();
    const { gifter, receiver } = this.year.value() ?? {};
    return [
      {
        label: 'wrapped.Top 1 friend',
        uid: gifteruid,
        name: giftername,
        picture: gifter,
        sum: totalgiftergive,
      },
      {
        label: 'wrapped.Top 1 idol',
        uid: receiveruid,
        name: receivername,
        picture: receiver,
        sum: totalreceiverget,
      },
    ].filter(({ uid }) => uid);
  });
  protected readonly percent = returnWholePercent;

  private readonly card = viewChild<CardFrame, ElementRef<HTMLElement>>(CardFrame, { read: ElementRef });

  constructor() {
    addIcons({ close, shareSocial });
  }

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

  private async drawable(wrap: YearSummary) {
    const { picture, titleobj } = this.guest.user();
    const [own, title, gifter, receiver] = await Promise.all(
      [picture, inLanguage(titleobj, 'English'), wrap.gifterpicture, wrap.receiverpicture].map(freshPicture),
    );
    return { wrap, own, title, gifter, receiver };
  }
}

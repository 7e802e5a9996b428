/*
 * Starts every source of news when the shell creates this component, and stops them together when
 * it is destroyed. The edition and the stored tutorial flag decide which sources run. Some belong
 * to the visit as a whole, others to the known guest and start anew when another guest is known.
 * The services are provided here, so they live as long as the component does.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, switchMap } from 'rxjs';
import { Edition } from '../../core/edition';
import { Sheets } from '../../core/overlays/sheets';
import { sideBySide } from '../../core/side-by-side';
import { Guest } from '../../core/user/guest';
import { storedText } from '../../device/storage';
import { PopUps } from '../../shared/outlet/pop-ups';
import { layOverPages } from '../over-pages';
import { Advertisement } from './advertisement';
import { CountryNotice } from './country-notice';
import { FlashDeals } from './flash-deals';
import { FriendshipList } from './friendship-list';
import { GiftNotice } from './gift-notice';
import { NewFriendships } from './new-friendships';
import { PerformanceResults } from './performance-results';
import { SvipFilm } from './svip-film';
import { WelcomeGifts } from './welcome-gifts';

/** "false" once the guest has seen or skipped it. */
const storedTutorial = storedText('kTutorial');

/**
 * Loaded on demand, so the tutorial's code stays out of the main bundle for guests who have seen
 * it.
 */
const tutorial = () => import('../../info/tutorial/tutorial.page').then((m) => m.TutorialPage);

/** What a visit has to tell the guest by itself: on arrival, after a song, and when somebody gives to them. */
@Component({
  selector: 'app-visit-news',
  imports: [GiftNotice],
  template: `
    @if (isInternational) {
      <app-gift-notice />
    }
  `,
  providers: [
    Advertisement,
    CountryNotice,
    FlashDeals,
    FriendshipList,
    NewFriendships,
    Sheets,
    PerformanceResults,
    WelcomeGifts,
  ],
})
export class VisitNews {
  private readonly destroyRef = inject(DestroyRef);
  private readonly sheets = inject(Sheets);
  protected readonly isInternational = inject(Edition).is('international');

  constructor() {
    // Anything but "false" counts as new, also a phone on which nothing has been stored yet.
    const isNew = storedTutorial.read() !== 'false';
    if (isNew) inject(PopUps).add(() => this.teach(), tutorial);
    if (this.isInternational) layOverPages(SvipFilm);

    // `inject` works only while the constructor runs, and `ofGuest` is called later, whenever a
    // guest becomes known. So these three are fetched beforehand.
    const friendships = inject(NewFriendships);
    const gifts = inject(WelcomeGifts);
    const results = inject(PerformanceResults);
    const ofGuest = (uid: string) =>
      this.isInternational
        ? [gifts.follow(uid), results.follow(uid), friendships.follow(uid)]
        : [friendships.follow(uid)];
    // `switchMap` in the last entry drops the sources of the guest before, so records of two
    // guests are never followed at once.
    const ofVisit = [
      this.isInternational ? inject(CountryNotice).follow() : inject(FriendshipList).follow(),
      // The first evening is long enough without.
      isNew ? EMPTY : inject(Advertisement).follow(),
      this.isInternational ? inject(FlashDeals).follow() : EMPTY,
      inject(Guest).known$.pipe(switchMap(({ uid }) => sideBySide(...ofGuest(uid!)))),
    ];
    sideBySide(...ofVisit)
      .pipe(takeUntilDestroyed())
      .subscribe();
  }

  private async teach(): Promise<void> {
    await this.sheets.open(tutorial, {}, { size: 'page', firm: true });
    // The sheet may also have closed because the shell went away. Then nothing is written, and the
    // tutorial is offered again next time.
    if (!this.destroyRef.destroyed) storedTutorial.write('false');
  }
}

/*
 * Loads a country's prizes from the realtime database, shows them in a carousel and trades honor
 * for one. The carousel's scroll position, divided by the step between two prizes, tells which one
 * is in the middle. A purchase goes in a fixed order: confirm, check the points, create the
 * voucher, then go home and give thanks. A lost or refused request ends in a message instead.
 */
import { Component, ElementRef, afterRenderEffect, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { defer, map } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend, reasonOf } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { Here } from '../../core/session/here';
import { ProductCard } from '../../shared/market/product-card';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { StageLight } from '../../ui/stage-light';
import { Prize, prizesOf, shelfPrize, voucherFor } from './prize';

const thanks = () => import('../honorpurchase/honorpurchase.page').then((m) => m.HonorpurchasePage);

/** Prizes for the honor that a guest has earned by supporting singers. */
@Component({
  selector: 'app-honormarket',
  imports: [IonContent, PageHeader, Placeholder, ProductCard, StageLight, TranslatePipe],
  templateUrl: './honormarket.page.html',
  styleUrl: './honormarket.page.css',
})
export class HonormarketPage {
  private readonly backend = inject(Backend);
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly onceHere = injectOnceHere();
  private readonly places = inject(Places);
  /** Not the page's own: the word of thanks stays when the page is gone. */
  private readonly sheets = inject(Sheets);
  /**
   * Reads edition, so it must stay below that field: initializers run from top to bottom.
   */
  readonly close = injectClose(this.edition.tab('home'));

  /**
   * With defer the path is built at each subscription, not once when the page is created.
   */
  protected readonly prizes = loading(() =>
    defer(() => this.database.getChildren<Prize>(this.here.ofCountry('honorMarket'))).pipe(map(prizesOf)),
  );
  protected readonly shelfPrize = shelfPrize;

  private readonly carousel = viewChild<string, ElementRef<HTMLElement>>('carousel', { read: ElementRef });
  /** The place of the prize that stands in the middle. */
  protected readonly middle = signal(0);

  constructor() {
    // There are others on both sides of the second.
    afterRenderEffect(() => {
      // The query is the only signal read here, so this runs when the carousel appears, not after
      // every render, which would undo the guest's own scrolling.
      const carousel = this.carousel()?.nativeElement;
      if (carousel) carousel.scrollLeft = stepOf(carousel);
    });
  }

  protected look(carousel: HTMLElement): void {
    // Rounds to the nearest prize: with a step of 300, a scroll of 640 gives 2.13 and so place 2,
    // the third prize.
    this.middle.set(Math.round(carousel.scrollLeft / stepOf(carousel)));
  }

  protected readonly purchase = oneAtATime(async (prize: Prize) => {
    const { uid: userid } = this.edition.user.value;
    const { country } = this.here;
    const question = {
      title: 'honormarket.Get this prize?',
      text: 'swal.Please ask our staff for availability',
      yes: 'productdetails.Redeem',
    };
    // Without a user the guest is not even asked.
    if (!userid || !(await this.dialogs.confirm({ icon: 'question', ...question }))) return;

    const uncover = this.dialogs.load('swal.Please wait');
    const asked = { points: prize.hp, userid, country };
    const check = await this.backend.send<{ success?: unknown }>('/api/enufHpoint', asked, {
      verdict: 'ignored',
    });
    // Only a true boolean counts; 1 or "true" would not. Without it no voucher is requested.
    const hasEnough = check.is === 'accepted' && check.reply.success === true;
    const bought = hasEnough
      ? await this.backend.send('/api/newVoucher', voucherFor(prize, country, Date.now()))
      : undefined;
    // Uncovers before any message or the way home, and no path returns between covering and this.
    uncover();
    const last = bought ?? check;
    if (last.is === 'lost') {
      // A voucher request that was sent and then lost may still have gone through, so the guest is
      // told to look in the bag. A lost check bought nothing and gets no such hint.
      const text = last.unsent ? reasonOf(last) : bought && 'productdetails.It may be in your bag already';
      return this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong', text });
    }
    // Catches a check without success as well as a refused voucher request.
    if (bought?.is !== 'accepted') {
      return this.dialogs.message({ icon: 'error', title: 'swal.Opps', text: 'swal.Insufficient points' });
    }
    this.onceHere(async () => {
      await this.places.goHome();
      await this.sheets.open(thanks);
    });
  });
}

/** How far it is from one prize to the next. */
function stepOf({ scrollWidth, clientWidth, childElementCount }: HTMLElement): number {
  // Assumes evenly spaced prizes, the first at scroll 0 and the last at the far end. Five prizes,
  // 1500 wide in a view of 300, give 1200 / 4 = 300. A single prize divides by 1 instead of 0.
  return (scrollWidth - clientWidth) / (childElementCount - 1 || 1);
}

import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { switchMap, take } from 'rxjs';
import { Guest } from '../guest';
import { HomeVisit } from '../home-visit';
import { offerEnd } from './offer-end';

/** How the button of the offer wants to look, and where it leads. */
interface OfferLook {
  title?: string;
  picture?: string;
  full_bg_color?: string;
  path?: string;
}

/** A package that is offered to the guest for some hours. International edition. */
@Injectable()
export class PackageOffer {
  private readonly guest = inject(Guest);
  private readonly visit = inject(HomeVisit);

  private readonly profile = toSignal(
    this.visit.guest$.pipe(
      switchMap(({ uid: userid }) =>
        this.visit.ask<{ topupexpiry?: number }>('/api/getProfile', {
          from: '7',
          userid,
          country: this.visit.country,
        }),
      ),
    ),
  );
  /** Undefined without an offer. */
  readonly end = computed(() =>
    offerEnd(this.guest.user(), this.profile()?.topupexpiry, this.visit.country, this.visit.now()),
  );
  readonly look = toSignal(
    this.visit.value<OfferLook>('countries', this.visit.country, 'floatButton').pipe(take(1)),
  );
}

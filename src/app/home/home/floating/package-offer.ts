import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { switchMap, take } from 'rxjs';
import { Guest } from '../../../core/user/guest';
import { Backend } from '../../../core/http/backend';
import { Rounds } from '../../../core/http/rounds';
import { LiveValues } from '../../../core/realtime/live-values';
import { Here } from '../../../core/session/here';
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
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);
  private readonly now = inject(Rounds).now;

  private readonly profile = toSignal(
    this.guest.known$.pipe(
      switchMap(({ uid: userid }) =>
        this.backend.refresh<{ topupexpiry?: number }>(
          '/api/getProfile',
          {
            from: '7',
            userid,
            country: this.here.country,
          },
          { verdict: 'ignored' },
        ),
      ),
    ),
  );
  /** Undefined without an offer. */
  readonly end = computed(() =>
    offerEnd(this.guest.user(), this.profile()?.topupexpiry, this.here.country, this.now()),
  );
  readonly look = toSignal(inject(LiveValues).ofCountry<OfferLook>('floatButton').pipe(take(1)));
}

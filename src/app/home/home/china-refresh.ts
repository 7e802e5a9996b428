import { Injectable, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { EMPTY, catchError, filter, skip, switchMap } from 'rxjs';
import { Rounds } from '../../core/http/rounds';
import { CountrySettingsLoader } from '../../core/session/country-settings';
import { Here } from '../../core/session/here';
import { Visit } from '../../core/session/visit';
import { ChinaUserLoader } from '../../core/user/china-user-loader';
import { GiftCatalogue } from '../../shared/gifts/gift-catalogue';
import { HomeQueue } from './queue/home-queue';

/**
 * What only the China edition loads with the page: the country's settings, and the gifts for each new song; at a
 * refresh, also what is kept current otherwise.
 */
@Injectable()
export class ChinaRefresh {
  private readonly catalogue = inject(GiftCatalogue);
  private readonly here = inject(Here);
  private readonly user = inject(ChinaUserLoader);
  private readonly visit = inject(Visit);

  constructor() {
    const rounds = inject(Rounds);
    const settings = inject(CountrySettingsLoader);
    rounds.each(() => settings.loadChina()).subscribe();
    rounds.anew(() => this.outlet());
    rounds.anew(() => this.visit.songs());
    rounds.anew(() => this.gifts());

    const queue = inject(HomeQueue);
    // The stage loads the first ones itself.
    toObservable(computed(() => queue.onStage()?.key))
      .pipe(
        filter(Boolean),
        skip(1),
        switchMap(() => this.gifts()),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  private outlet() {
    this.user.loadUser(this.here.country);
    return this.visit.settings();
  }

  /** Those that are shown stay when no others come. */
  private gifts() {
    return this.catalogue.load().pipe(catchError(() => EMPTY));
  }
}

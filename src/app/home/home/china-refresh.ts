import { Injectable, inject } from '@angular/core';
import { EMPTY } from 'rxjs';
import { Rounds } from '../../core/http/rounds';
import { CountrySettingsLoader } from '../../core/session/country-settings';
import { Here } from '../../core/session/here';
import { Visit } from '../../core/session/visit';
import { ChinaUserLoader } from '../../core/user/china-user-loader';

/** What only the China edition loads with the page: the country's settings; at a refresh, also what is kept current otherwise. */
@Injectable()
export class ChinaRefresh {
  private readonly here = inject(Here);
  private readonly user = inject(ChinaUserLoader);
  private readonly visit = inject(Visit);

  constructor() {
    const rounds = inject(Rounds);
    const settings = inject(CountrySettingsLoader);
    rounds.each(() => settings.loadChina()).subscribe();
    rounds.each((round) => (round ? this.outlet() : EMPTY)).subscribe();
    rounds.each((round) => (round ? this.visit.songs() : EMPTY)).subscribe();
  }

  private outlet() {
    this.user.getNewUserInfo(this.here.country);
    return this.visit.settings();
  }
}

import { Injectable, inject } from '@angular/core';
import { Observable, filter, merge, retry, tap, timer } from 'rxjs';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { AppSettings, Country, Franchise } from '../../core/records/settings';
import { Edition } from '../../core/edition';
import { connection$ } from '../../device/network';
import { thisBuild } from '../this-build';

interface GeneralReply extends ApiReply {
  setting?: AppSettings;
  countries?: Country[];
  franchises?: Franchise[];
}

/** The settings that hold everywhere, with all countries and outlets. */
@Injectable({ providedIn: 'root' })
export class GeneralSettings {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);

  /** Asks until there is an answer, ever more rarely: nobody gets in without the list of outlets. */
  load(): Observable<unknown> {
    const { store } = this.edition;
    return this.backend.post<GeneralReply>('/user/getGeneralSettings', thisBuild()).pipe(
      retry({ delay: (_, tries) => merge(timer(tries * 2_000), connection$.pipe(filter(Boolean))) }),
      filter((reply) => accepted(reply)),
      tap(({ setting, countries, franchises }) => {
        if (setting) store.updateAppSettings(setting);
        if (countries) store.updateCountries(countries);
        if (franchises) store.updateFranchises(franchises);
      }),
    );
  }
}

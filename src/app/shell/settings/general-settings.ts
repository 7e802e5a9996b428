import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { EMPTY, Observable, catchError, filter, tap } from 'rxjs';
import { versionAndroid, versioniOS } from '../../../environments/environment';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { AppSettings, Country, Franchise } from '../../core/records/settings';
import { RunningEdition } from '../../core/running-edition';
import { platformName } from '../../device/platform';

interface GeneralReply extends ApiReply {
  setting?: AppSettings;
  countries?: Country[];
  franchises?: Franchise[];
}

/** The settings that hold everywhere, with all countries and outlets. */
@Injectable({ providedIn: 'root' })
export class GeneralSettings {
  private readonly http = inject(HttpClient);
  private readonly edition = inject(RunningEdition);

  /** Never fails: without an answer the store stays as it is. */
  load(): Observable<unknown> {
    const { api, store } = this.edition;
    const app =
      platformName() === 'android'
        ? { version: versionAndroid, type: 'appandroid' }
        : { version: versioniOS, type: 'appios' };
    return this.http.post<GeneralReply>(`${api}/user/getGeneralSettings`, app, { timeout: 30_000 }).pipe(
      filter((reply) => accepted(reply)),
      tap(({ setting, countries, franchises }) => {
        if (setting) store.updateAppSettings(setting);
        if (countries) store.updateCountries(countries);
        if (franchises) store.updateFranchises(franchises);
      }),
      catchError(() => EMPTY),
    );
  }
}

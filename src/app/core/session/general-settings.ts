import { Injectable, inject, signal } from '@angular/core';
import { Observable, Subject, filter, map, merge, retry, tap, timer } from 'rxjs';
import { connection$ } from '../../device/network';
import { Edition } from '../edition';
import { ApiReply, Refused, accepted } from '../http/api-reply';
import { Backend } from '../http/backend';
import { AppSettings, Country, Franchise } from '../records/settings';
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
  private readonly wishes = new Subject<void>();

  /** The last try has failed; the next one comes by itself, or when somebody wants it. */
  readonly hasFailed = signal(false);

  /** Asks until there is an answer, ever more rarely: nobody gets in without the list of outlets. */
  load(): Observable<unknown> {
    const { store } = this.edition;
    return this.backend.post<GeneralReply>('/user/getGeneralSettings', thisBuild()).pipe(
      map((reply) => {
        if (!accepted(reply)) throw new Refused(reply?.message);
        return reply;
      }),
      retry({
        delay: (_, tries) => {
          this.hasFailed.set(true);
          return merge(timer(tries * 2_000), connection$.pipe(filter(Boolean)), this.wishes);
        },
      }),
      tap(({ setting, countries, franchises }) => {
        this.hasFailed.set(false);
        if (setting) store.updateAppSettings(setting);
        if (countries) store.updateCountries(countries);
        if (franchises) store.updateFranchises(franchises);
      }),
    );
  }

  again(): void {
    this.hasFailed.set(false);
    this.wishes.next();
  }
}

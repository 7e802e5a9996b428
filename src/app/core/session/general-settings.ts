import { Injectable, inject, signal } from '@angular/core';
import { Observable, Subject, tap } from 'rxjs';
import { Edition } from '../edition';
import { ApiReply, accepted } from '../http/api-reply';
import { Backend } from '../http/backend';
import { untilThere } from '../http/until-there';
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

  /** Nobody gets in without the list of outlets. */
  load(): Observable<unknown> {
    const { store } = this.edition;
    return this.backend.post<GeneralReply>('/user/getGeneralSettings', thisBuild()).pipe(
      untilThere(
        (reply) => accepted(reply),
        () => {
          this.hasFailed.set(true);
          return this.wishes;
        },
      ),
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

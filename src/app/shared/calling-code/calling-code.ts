import { Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, catchError, from, map } from 'rxjs';
import { realtimeBaseUrl } from '../../../environments/environment';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { ChinaDataService } from '../../core/session/china-data.service';
import { callingCodeOf } from './calling-codes';

/**
 * The calling code of one page, "+60": that of the country where the guest is, until they pick another. Each page
 * provides its own.
 */
@Injectable()
export class CallingCode {
  protected readonly edition = inject(Edition);
  private readonly backend = inject(Backend);
  private readonly chinaData = inject(ChinaDataService);

  protected readonly countries = this.edition.store.countriesInfo.signal;
  /** Two letters for where the guest is, as far as that is known. */
  readonly country = toSignal(this.whereabouts());
  private readonly picked = signal('');
  /** Undefined as long as nobody has picked one, nor knows where the guest is. */
  readonly known = computed(() => this.picked() || callingCodeOf(this.country() ?? ''));
  readonly code = computed(() => this.known() || (this.edition.is('china') ? '+86' : '+60'));
  /** Those of the countries that the app serves: many guests type theirs along. */
  readonly usual = computed(() =>
    this.countries().map(({ country_code }) => callingCodeOf(country_code) ?? ''),
  );

  pick(code: string): void {
    this.picked.set(code);
  }

  private whereabouts(): Observable<string> {
    if (this.edition.is('china')) return this.chinaData.ipDetails.pipe(map(({ country }) => country));
    return from(this.backend.get<{ country: string }>(`${realtimeBaseUrl}/api/getIP`)).pipe(
      map(({ country }) => country),
      catchError(() => EMPTY),
    );
  }
}

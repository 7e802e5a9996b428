import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { apiBaseUrl, realtimeBaseUrl } from '../../../environments/environment';
import { TokenService } from '../../core/account/token.service';
import { isUndecided } from '../../core/http/api-reply';
import { DataService } from '../../core/session/data.service';

const storageKey = 'currentRegion';
const international = '国际版';
const china = '中国版';

/** An answer that takes longer counts as none. */
const limit = { timeout: 5_000 };

/** Which edition runs: what the guest chose, while the backend keeps the choice open. */
@Injectable({ providedIn: 'root' })
export class EditionChoice {
  private readonly http = inject(HttpClient);
  private readonly data = inject(DataService);
  private readonly tokens = inject(TokenService);

  /** Settles the edition for this launch. The international one needs no answer to start. */
  async settle(): Promise<void> {
    const chosen = localStorage.getItem(storageKey) ?? international;
    // A page opened by its address may ask before the answer is here.
    this.data.isInternational = chosen !== china;
    const open = this.isOpen(chosen);
    this.data.isInternational =
      chosen === international || !(await open) || (chosen !== china && (await this.ipCountry()) !== 'CN');
    // The mainland is served by the China edition alone: elsewhere a guest of it starts anew.
    if (!this.data.isInternational) localStorage.setItem('k_country', 'china');
    else if (localStorage.getItem('k_country') === 'china') localStorage.removeItem('k_country');
  }

  private async isOpen(chosen: string): Promise<boolean> {
    const url = `${apiBaseUrl}/setting/versionChecker`;
    try {
      const { checker } = await firstValueFrom(this.http.post<{ checker?: number }>(url, {}, limit));
      if (Number(checker) === 1) return true;
    } catch (error) {
      // A dead spot must not take a signed-in guest out of the edition that the session belongs to.
      if (chosen === china && this.tokens.hasSession && isUndecided(error)) return true;
    }
    localStorage.removeItem(storageKey);
    return false;
  }

  /** The country that the phone's address belongs to; nothing when it cannot be told. */
  async ipCountry(): Promise<string | undefined> {
    try {
      const url = `${realtimeBaseUrl}/api/getIP`;
      return (await firstValueFrom(this.http.get<{ country?: string }>(url, limit))).country;
    } catch {
      return undefined;
    }
  }
}

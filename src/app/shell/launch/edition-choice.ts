import { Injectable, inject } from '@angular/core';
import { apiBaseUrl, realtimeBaseUrl } from '../../../environments/environment';
import { TokenService } from '../../core/account/token.service';
import { storedCountry } from '../../core/edition';
import { isUndecided } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { regions, storedRegion } from '../../core/region';
import { DataService } from '../../core/session/data.service';

const { international, china } = regions;

/** An answer that takes longer counts as none. */
const limit = 5_000;

/** Which edition runs: what the guest chose, while the backend keeps the choice open. */
@Injectable({ providedIn: 'root' })
export class EditionChoice {
  private readonly backend = inject(Backend);
  private readonly data = inject(DataService);
  private readonly tokens = inject(TokenService);

  /**
   * Whether the edition that runs is the right one. If not, the right one is stored, for the app to start anew. The
   * international one needs no answer to start.
   */
  async settle(): Promise<boolean> {
    const chosen = storedRegion.read();
    const open = this.isOpen(chosen);
    const isInternational =
      chosen === international || !(await open) || (chosen !== china && (await this.ipCountry()) !== 'CN');
    // The mainland is served by the China edition alone: elsewhere a guest of it starts anew.
    if (!isInternational) {
      storedRegion.write(china);
      storedCountry.write('china');
    } else if (storedCountry.read() === 'china') storedCountry.forget();
    return isInternational === this.data.isInternational;
  }

  private async isOpen(chosen: string): Promise<boolean> {
    const url = `${apiBaseUrl}/setting/versionChecker`;
    try {
      const { checker } = await this.backend.ask<{ checker?: number }>(url, {}, { patience: limit });
      if (Number(checker) === 1) return true;
    } catch (error) {
      // A dead spot must not take a signed-in guest out of the edition that the session belongs to.
      if (chosen === china && this.tokens.hasSession && isUndecided(error)) return true;
    }
    storedRegion.forget();
    return false;
  }

  /** The country that the phone's address belongs to; nothing when it cannot be told. */
  async ipCountry(): Promise<string | undefined> {
    try {
      const url = `${realtimeBaseUrl}/api/getIP`;
      return (await this.backend.get<{ country?: string }>(url, limit)).country;
    } catch {
      return undefined;
    }
  }
}

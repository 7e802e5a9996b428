import { Injectable, inject } from '@angular/core';
import { answerOf } from '../../core/http/backend';
import { RealtimeDatabase } from '../../core/realtime/database';
import { Here } from '../../core/session/here';

/** What is left of the gifts that an outlet has only a few of. */
@Injectable({ providedIn: 'root' })
export class GiftStock {
  private readonly database = inject(RealtimeDatabase);
  private readonly here = inject(Here);

  /** Takes one. Two guests never get the last one both. */
  async take(gift: string): Promise<'taken' | 'sold out' | 'lost'> {
    const path = this.here.ofCountry('generalIcon', gift, 'outlets', this.here.location, 'stock');
    const change = (left: number | null) => (left && left > 0 ? left - 1 : null);
    try {
      const { committed, value } = await answerOf(this.database.transaction<number>(path, change));
      if (!committed) return 'lost';
      return value === null ? 'sold out' : 'taken';
    } catch {
      return 'lost';
    }
  }
}

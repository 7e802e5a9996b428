import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { answerOf } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { GiftItem } from '../../core/records/gifts';
import { Here } from '../../core/session/here';
import { isConnected } from '../../device/network';

/** What is left of the gifts that an outlet has only a few of. */
@Injectable({ providedIn: 'root' })
export class GiftStock {
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly translate = inject(TranslateService);

  /** Takes one, or tells the guest why not. Two guests never get the last one both. */
  async take({ key = '', name }: Pick<GiftItem, 'key' | 'name'>): Promise<'taken' | 'sold out' | 'lost'> {
    if (!isConnected()) {
      // The database would take it later, for a gift that nobody sends.
      this.dialogs.toast({ message: 'swal.Nothing was sent', color: 'danger' });
      return 'lost';
    }
    const taken = await this.lessOne(key);
    if (taken === 'lost') this.dialogs.toast({ message: 'swal.Something Went Wrong', color: 'danger' });
    if (taken === 'sold out') {
      const text = name + this.translate.instant('swal.Sold out');
      await this.dialogs.message({ icon: 'info', text });
    }
    return taken;
  }

  private async lessOne(gift: string): Promise<'taken' | 'sold out' | 'lost'> {
    const change = (left: number | null) => (left && left > 0 ? left - 1 : null);
    try {
      const path = this.here.ofCountry('generalIcon', gift, 'outlets', this.here.location, 'stock');
      const { committed, value } = await answerOf(this.database.transaction<number>(path, change));
      if (!committed) return 'lost';
      return value === null ? 'sold out' : 'taken';
    } catch {
      return 'lost';
    }
  }
}

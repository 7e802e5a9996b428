import { Injectable, inject } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { dbPath } from '../../core/realtime/database-path';
import { DataService } from '../../core/session/data.service';
import { ResultPages } from '../../core/navigation/result-pages';
import { UnseenRecords } from '../../core/user/unseen-records';
import { setBalances } from '../../core/user/user-record';
import type { PackageVoucher } from './rewards';

/** What the backend writes after a paid top-up; the success page shows it and removes it. */
export interface TopupReceipt {
  seen?: boolean;
  /** The gem balance after the top-up. */
  kgem?: number;
  /** What it adds to the sum that counts toward SVIP levels. */
  point?: number;
  kcash_base?: number;
  kcash_bonus?: number;
  kcash_picture?: string;
  vouchers?: PackageVoucher[];
}

@Injectable({ providedIn: 'root' })
export class TopupReceipts {
  private readonly data = inject(DataService);
  private readonly records = inject(UnseenRecords);
  private readonly pages = inject(ResultPages);
  /** By order id, until their page has opened. */
  private readonly unshown = new Map<string, TopupReceipt>();

  /** Credits each top-up and shows its success page; emits once for each. */
  follow(uid: string): Observable<unknown> {
    const receipts = dbPath('users', uid, 'topupinvoice');
    return this.records.at<TopupReceipt>(receipts, { where: ['seen', false] }).pipe(
      tap(({ key, value }) => {
        this.credit(value);
        this.unshown.set(key, value);
        void this.pages.open('topup-success', { uid, invoiceid: key }, { kind: 'deed' });
      }),
    );
  }

  /** Hands it over once. Another phone of the guest may have removed the record by then. */
  take(invoice: string): TopupReceipt | undefined {
    const receipt = this.unshown.get(invoice);
    this.unshown.delete(invoice);
    return receipt;
  }

  private credit({ kgem, point = 0 }: TopupReceipt): void {
    setBalances(this.data, { kgem_balance: kgem });
    const { svip_total_kgem = 0 } = this.data.userInfo.value;
    this.data.changeUser({ svip_total_kgem: svip_total_kgem + point });
  }
}

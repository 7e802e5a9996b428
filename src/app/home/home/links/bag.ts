/*
 * Adds up the number for the bag from a backend count, renewed with the rounds, and two pass
 * balances from the session data.
 */
import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DataService } from '../../../core/session/data.service';
import { Backend } from '../../../core/http/backend';
import { Rounds } from '../../../core/http/rounds';
import { Here } from '../../../core/session/here';

/** How many things the guest can use here: each voucher, and each kind of pass. International edition. */
@Injectable()
export class Bag {
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);
  private readonly data = inject(DataService);
  private readonly vouchers = toSignal(
    inject(Rounds).each(() =>
      this.backend.refresh<{ total?: number }>(
        '/api/getCountActiveVoucher',
        { country: this.here.country },
        { verdict: 'ignored' },
      ),
    ),
  );
  private readonly expressPasses = this.data.ticketNumber.signal;
  private readonly singingPasses = this.data.singingPass.signal;

  readonly count = computed(() => {
    const vouchers = this.vouchers();
    // Until the first reply there is no count, so the sum is 0 even if the guest holds passes.
    if (!vouchers) return 0;
    // A kind of pass adds one however many there are: 3 vouchers, 5 express passes and no singing
    // pass make 3 + 1 + 0 = 4.
    return (vouchers.total ?? 0) + Number(this.expressPasses() > 0) + Number(this.singingPasses() > 0);
  });
}

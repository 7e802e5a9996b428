import { inject } from '@angular/core';
import { Observable, last } from 'rxjs';
import { Edition } from '../core/edition';
import { ApiReply } from '../core/http/api-reply';
import { Backend } from '../core/http/backend';
import { loading } from '../core/http/loading';
import { Redemption, Voucher } from '../core/records/user';
import { Guest } from '../core/user/guest';
import { UserLoader } from '../core/user/user-loader';

interface BagReply extends ApiReply {
  vouchers?: Voucher[];
  redemptions?: Redemption[];
}

/**
 * Loads what the guest's bag holds into the store, once it is known who that is. The passes of the China edition come
 * with the guest's record.
 */
export function bagLoading() {
  const edition = inject(Edition);
  const backend = inject(Backend);
  const loader = inject(UserLoader);
  const { store } = edition;

  const ofChina = (): Observable<unknown> =>
    backend
      .refreshReply<BagReply>('/user/getRedeemedVoucher', { country: 'china' }, { verdict: 'needed' })
      .pipe(
        store.loadRedemption(({ redemptions }) => redemptions),
        store.loadVouchers(({ vouchers }) => vouchers),
      );
  return loading(
    () => (edition.is('china') ? ofChina() : loader.bag(edition.country()).pipe(last())),
    inject(Guest).uid,
  );
}

/*
 * Supplies the transfer page with receiver, packages and sending for the international edition.
 * The id comes from the address, the person behind it from the backend, and the packages from the
 * realtime database by country. `receiver` stays undefined until the lookup has brought the guest
 * whom the address names, which keeps the page from sending to anybody else.
 */
import { Injectable, Signal, computed, inject } from '@angular/core';
import { from, map } from 'rxjs';
import { Backend, noneIfRefused } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { injectLater } from '../../core/inject-later';
import { Places } from '../../core/navigation/places';
import { RealtimeDatabase } from '../../core/realtime/database';
import { soundRecords } from '../../core/records/sound-records';
import { Here } from '../../core/session/here';
import { sameId } from '../../core/session/session-store';
import { TransferReceiver } from '../../shared/transfers/receivers';
import { TransferDesk, TransferPackage, feeOf, maskString } from './transfer-desk';

/**
 * The shape in the database; `packages` turns `amount` into `kgem` and a missing `processing_fee`
 * into 0.
 */
interface StoredPackage {
  id: number;
  amount: number;
  processing_fee?: number;
}

/** Who gets the gems. */
export abstract class TransferAddress {
  /**
   * An abstract class still exists at run time, so it can serve as the injection token, which an
   * interface could not.
   */
  abstract readonly useruid: Signal<string>;
}

/** The address says who gets the gems, and the backend whose id that is. */
@Injectable()
export class InternationalTransferDesk extends TransferDesk {
  private readonly backend = inject(Backend);
  private readonly database = inject(RealtimeDatabase);
  private readonly here = inject(Here);
  private readonly places = inject(Places);

  private readonly address = injectLater(TransferAddress);
  /**
   * Follows the signal of the address, so a changed id reaches both the lookup and the comparison
   * in `receiver`.
   */
  private readonly uid = computed(() => this.address().useruid());
  override readonly lookup = loading(
    (userid: string) =>
      this.backend
        .read<TransferReceiver>(
          '/api/getProfile',
          { from: '15', userid, country: this.here.country },
          { verdict: 'needed' },
        )
        .pipe(noneIfRefused()),
    this.uid,
  );

  readonly receiver = computed(() => {
    const found = this.lookup.value();
    // The lookup may still hold the guest of an earlier id. Without this comparison gems could go
    // to that guest while the address already names another.
    if (!found || !sameId(found.uid, this.uid())) return undefined;
    const { phone_country = '', phone_number } = found;
    // Country code and number are masked as one text: '+60' and '123456789' become '**********89'.
    // Without a number there is nothing to mask, and the field stays empty.
    return { ...found, phone: phone_number && maskString(phone_country + phone_number) };
  });

  readonly packages = loading(() =>
    from(this.database.get(this.here.ofCountry('transferPackage'))).pipe(
      map((list) =>
        soundRecords<StoredPackage>(list, 'id', 'amount').map(
          ({ id, amount, processing_fee = 0 }): TransferPackage => ({
            id,
            kgem: amount,
            fee: processing_fee,
          }),
        ),
      ),
    ),
  );

  send(pack: TransferPackage, { uid, name, picture }: TransferReceiver, remark: string) {
    // The fee is worked out from the full percentage, while the percentage itself goes out without
    // its decimals: 15 gems at 2.5 give a fee of 0.375 and a percentage of 2.
    const order = {
      amount: pack.kgem,
      processing_fee: feeOf(pack),
      processing_percentage: Math.trunc(pack.fee),
      remark,
      receiveruid: uid,
      country: this.here.country,
      picture,
      name,
    };
    return this.backend.send('/api/p2ptransfer2', order, { cover: true });
  }

  /**
   * The receipt travels with the navigation, not through a stored record as in the Chinese desk.
   */
  conclude({ data }: { data?: object }) {
    return this.places.open('transfer-success', { user: data });
  }
}

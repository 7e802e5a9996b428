/*
 * Supplies the transfer page with receiver, packages and sending for China. The receiver comes
 * from a stored record, not from the address, and the same record later carries the receipt:
 * `conclude` writes it before it opens the success page.
 */
import { Injectable, inject, signal } from '@angular/core';
import { map } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { soundRecords } from '../../core/records/sound-records';
import { TransferReceiver, handedReceiver } from '../../shared/transfers/receivers';
import { TransferDesk, TransferPackage } from './transfer-desk';

/** The page before has stored who gets the gems. */
@Injectable()
export class ChinaTransferDesk extends TransferDesk {
  private readonly backend = inject(Backend);
  private readonly places = inject(Places);

  /**
   * Read once, when the desk is created; a later write to the record does not change who receives
   * this transfer.
   */
  readonly receiver = signal(handed()).asReadonly();
  readonly packages = loading(() =>
    this.backend
      .read<unknown>('/user/getTransferPackages', { country: 'china' }, { verdict: 'needed' })
      .pipe(
        map((list) => soundRecords<TransferPackage>(list, 'id', 'kgem').map((one) => ({ ...one, fee: 0 }))),
      ),
  );

  /**
   * Sends the id of the package without its amount, so the backend has to know what the package is
   * worth.
   */
  send({ id }: TransferPackage, { uid }: TransferReceiver, remark: string) {
    return this.backend.send('/user/p2pTransferKGEM', { id, remark, receiveruid: uid }, { cover: true });
  }

  /**
   * Overwrites the stored receiver with the same person plus amount, remark and time. The reply is
   * not needed for it.
   */
  conclude(_reply: object, { kgem: amount }: TransferPackage, to: TransferReceiver, remark: string) {
    const { name, picture, phone_number, phone_country, phone, uid } = to;
    const sent = { name, picture, phone_number, phone_country, phone, uid, amount, remark, date: Date.now() };
    handedReceiver.write(sent);
    return this.places.open('transfer-success');
  }
}

/**
 * A record without a `uid` counts as no receiver, so callers need to test just for undefined.
 */
function handed(): TransferReceiver | undefined {
  const { uid, ...record } = handedReceiver.read();
  return uid ? { uid, ...record } : undefined;
}

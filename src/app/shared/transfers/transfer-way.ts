/*
 * Two ways lead to the page `transfer-amount`: a receiver the caller already knows, and a scanned
 * code. Both end in `open`, which refuses a missing uid and the guest's own before it navigates.
 * `scan` first turns the code into a uid and, outside the international edition, into the record
 * that the backend has for it. Whatever is refused ends in a toast, and the page stays.
 */
import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { canBeId, receiverOf } from '../../core/scanned-code';
import { Scanner } from '../../core/scanner';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { TransferReceiver, handedReceiver } from './receivers';

/** The one way to the page where gems are sent to somebody. */
@Injectable({ providedIn: 'root' })
export class TransferWay {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly places = inject(Places);
  private readonly scanner = inject(Scanner);

  async open(receiver: Partial<TransferReceiver> | undefined): Promise<void> {
    if (!receiver?.uid) return this.warn('transfer.No user found');
    if (this.isGuest(receiver.uid)) return this.warn('transfer.Transfer to ownself is forbidden!');
    const isChina = this.edition.is('china');
    // Written before the navigation, so that it is there when the page opens. In this edition the
    // address carries no uid; elsewhere the uid is all that is passed on.
    if (isChina) handedReceiver.write(receiver);
    await this.places.open('transfer-amount', isChina ? {} : { useruid: receiver.uid });
  }

  /** Reads who receives from their own code. */
  async scan(): Promise<void> {
    const text = await this.scanner.scan();
    if (!text) return;
    const uid = receiverOf(text);
    // `open` without a receiver gives the "No user found" warning.
    if (!canBeId(uid)) return this.open(undefined);
    // Internationally the page itself looks the receiver up.
    if (this.edition.is('international')) return this.open({ uid });
    const found = await this.backend.send<{ data?: TransferReceiver }>(
      '/user/searchUserByUid',
      { uid },
      { cover: true, verdict: 'optional' },
    );
    if (found.is === 'lost') return this.warn('swal.Something Went Wrong');
    // A reply for another uid, or with no data, counts as nobody found.
    await this.open(sameId(found.reply.data?.uid, uid) ? found.reply.data : undefined);
  }

  isGuest(uid: string): boolean {
    return sameId(uid, this.guest.uid());
  }

  warn(message: string): void {
    this.dialogs.toast({ message, color: 'danger' });
  }
}

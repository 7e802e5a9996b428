/*
 * Loads the guest's delivery addresses and keeps a writable copy, which is adjusted after an
 * accepted change without loading the list again. Adding and choosing the default send their own
 * requests from here. Replacing and removing touch the copy alone, so their caller must have had
 * the change accepted first. The draft of a new address lives here too, and so outlasts the sheet
 * in which it is written.
 */
import { Injectable, inject, linkedSignal, signal } from '@angular/core';
import { map } from 'rxjs';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend, Outcome } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { DeliveryAddress } from '../../core/records/market';
import { soundRecords } from '../../core/records/sound-records';
import { emptyAddress } from './address-fields';

/** The guest's delivery addresses. The page that shows them provides it, and so its sheets have the same. */
@Injectable()
export class AddressBook {
  private readonly backend = inject(Backend);
  private readonly path = inject(Edition).is('china') ? '/user/getAddresses' : '/user/getAddress';

  readonly loaded = loading(() =>
    this.backend
      .read<DeliveryAddress[]>(this.path)
      .pipe(map((list) => soundRecords<DeliveryAddress>(list, 'id').sort((a, b) => a.id - b.id))),
  );
  /**
   * Empty until the list has arrived. A later load puts its result in place of the local changes.
   */
  readonly addresses = linkedSignal(() => this.loaded.value() ?? []);
  /** What the guest has begun to write, until it is sent or thrown away. */
  readonly draft = signal(emptyAddress);

  async add(): Promise<Outcome<ApiReply>> {
    // Read once before the request, so that the address appended below is the one that was sent,
    // even if the draft changes meanwhile.
    const draft = this.draft();
    const outcome = await this.backend.send<ApiReply & { id: number }>('/user/newAddress', draft);
    if (outcome.is === 'accepted') {
      this.addresses.update((addresses) => [...addresses, { ...draft, id: outcome.reply.id }]);
      this.draft.set(emptyAddress);
    }
    // The list shows whether it was kept.
    if (outcome.is === 'lost') this.loaded.again();
    return outcome;
  }

  async makeDefault({ id }: DeliveryAddress): Promise<Outcome<ApiReply>> {
    const outcome = await this.backend.send('/user/setDefaultAddress', { id }, { repeats: true });
    if (outcome.is === 'accepted') {
      // Sets the flag on every address, not just the chosen one, so that the former default loses
      // it: with ids 3, 5 and 8, choosing 5 gives false, true, false.
      this.addresses.update((addresses) =>
        addresses.map((address) => ({ ...address, default_address: address.id === id })),
      );
    }
    return outcome;
  }

  replace(changed: DeliveryAddress): void {
    // Keeps the place in the list. An id that is not there changes nothing.
    this.addresses.update((addresses) => addresses.map((one) => (one.id === changed.id ? changed : one)));
  }

  remove(id: DeliveryAddress['id']): void {
    this.addresses.update((addresses) => addresses.filter((one) => one.id !== id));
  }
}

/*
 * Edits or deletes one delivery address that its opener hands in as input. A writable draft is
 * derived from that input, the form writes into the draft, and saving lays the draft over the
 * original record. Both actions first ask the guest, then go through one shared request step,
 * which closes the page with an AddressChange only when the backend has accepted. The address list
 * applies that change to its own copy, so nothing is loaded again for it.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Backend, reasonOf } from '../../core/http/backend';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { DeliveryAddress } from '../../core/records/market';
import { Form, Submit } from '../../ui/form';
import { Placeholder } from '../../ui/placeholder';
import { SheetHead } from '../../ui/sheet-head';
import { AddressDraft, AddressFields, addressForm } from '../address-list/address-fields';

export type AddressChange =
  { type: 'update'; data: DeliveryAddress } | { type: 'delete'; id: DeliveryAddress['id'] };

/** Changes or deletes an address, and closes with what it has done. */
@Component({
  selector: 'app-address-edit',
  imports: [AddressFields, Form, IonContent, Placeholder, SheetHead, Submit, TranslatePipe],
  template: `
    <ion-content>
      <form class="column" [uiForm]="fields" [send]="save">
        <ui-sheet-head [heading]="'address-list.Add Shipping Address' | translate" (closed)="close()" />
        @if (data()) {
          <app-address-fields [fields]="fields" />
          <div class="foot">
            <button uiSubmit class="spot">{{ 'address-list.Save' | translate }}</button>
            <button type="button" class="quiet" (click)="deleteAddress()">
              {{ 'address-list.Delete' | translate }}
            </button>
          </div>
        } @else {
          <ui-placeholder state="there" nothing="ui.This is no longer here" />
        }
      </form>
    </ion-content>
  `,
  styleUrl: '../address-list/address-sheet.css',
})
export class AddressEditPage {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  readonly close = injectClose<AddressChange>();

  /** An address of the router has none to give. */
  readonly data = input(undefined, {
    // A string, as a route parameter would be, becomes undefined, and the template then shows the
    // placeholder in place of the fields and buttons.
    transform: (address?: DeliveryAddress | string) => (typeof address === 'object' ? address : undefined),
  });
  /**
   * Follows the input and yet can be written by the form. A new input value throws away what was
   * typed over the old one.
   */
  private readonly draft = linkedSignal(() => draftOf(this.data()));
  protected readonly fields = addressForm(this.draft);

  /**
   * Without an address, or when the guest says no, it returns before any request, and the page
   * stays open with the draft untouched.
   */
  protected readonly save = async () => {
    const address = this.data();
    if (
      !address ||
      !(await this.isSure('address-list.Are you sure you want to save the changes', 'address-list.Save'))
    )
      return;
    // The draft comes last so that its five fields win, while the id and whatever else the form
    // does not hold are carried over from the original.
    const data = { ...address, ...this.draft() };
    await this.change('/user/updateAddress', data, { type: 'update', data });
  };

  protected readonly deleteAddress = oneAtATime(async () => {
    // The assertion holds because the delete button is drawn only while data() is set.
    const { id } = this.data()!;
    const question = 'address-list.Are you sure you want to delete this address';
    if (!(await this.isSure(question, 'address-list.Delete', true))) return;
    await this.change('/user/deleteAddress', { id }, { type: 'delete', id });
  });

  private isSure(text: string, yes: string, grave = false): Promise<boolean> {
    return this.dialogs.confirm({ icon: 'warning', title: 'swal.Confirmation', text, yes, grave });
  }

  /**
   * Closes with `done` on acceptance alone. Any other outcome shows its reason and leaves the page
   * open, so the guest can try again without retyping.
   */
  private async change(path: string, body: object, done: AddressChange): Promise<void> {
    const outcome = await this.backend.send(path, body, { repeats: true });
    if (outcome.is === 'accepted') await this.close(done);
    else await this.dialogs.message({ icon: 'error', text: reasonOf(outcome) });
  }
}

/** What it lacks is asked for. */
function draftOf(address: Partial<DeliveryAddress> = {}): AddressDraft {
  // The form works on text, so a postcode that comes as a number is turned into it: 50450 becomes
  // '50450'. With no address at all, the five fields are empty strings, which the form's required
  // rules reject.
  const { recepient_name = '', recepient_phone = '', postcode = '', state = '', full_address = '' } = address;
  return { recepient_name, recepient_phone, postcode: String(postcode), state, full_address };
}

import { Component, WritableSignal, input } from '@angular/core';
import { FieldTree, FormField, form, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Field } from '../../ui/field';

/** What a guest writes of an address. Postcodes may begin with zeros, and so are text. */
export const emptyAddress = {
  recepient_name: '',
  recepient_phone: '',
  postcode: '',
  state: '',
  full_address: '',
};
export type AddressDraft = typeof emptyAddress;

/** All of it is needed. */
export function addressForm(draft: WritableSignal<AddressDraft>): FieldTree<AddressDraft> {
  return form(draft, (path) => {
    required(path.recepient_name, { message: 'swal.Name' });
    required(path.recepient_phone, { message: 'swal.Enter phone no.' });
    required(path.postcode, { message: 'swal.Enter postcode' });
    required(path.state, { message: 'swal.Enter state' });
    required(path.full_address, { message: 'swal.Enter your full address' });
  });
}

/** The fields of an address, inside a form. */
@Component({
  selector: 'app-address-fields',
  imports: [Field, FormField, TranslatePipe],
  templateUrl: './address-fields.html',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 20px;
    }
    .pair {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 12px;
    }
  `,
})
export class AddressFields {
  readonly fields = input.required<FieldTree<AddressDraft>>();
}

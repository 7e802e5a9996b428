/*
 * Writes one more address into the draft of the address book and has the book send it. The form
 * works directly on that shared draft, so the text survives a closed sheet and is there when it
 * opens again. The draft is emptied in two places: by the book after an accepted request, and here
 * when the guest gives up.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { reasonOf } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { Form, Submit } from '../../ui/form';
import { SheetHead } from '../../ui/sheet-head';
import { AddressBook } from './address-book';
import { AddressFields, addressForm, emptyAddress } from './address-fields';

/** A page over the list for one more address. Only its cross throws away what has been written. */
@Component({
  selector: 'app-new-address',
  imports: [AddressFields, Form, IonContent, SheetHead, Submit, TranslatePipe],
  template: `
    <ion-content>
      <form class="column" [uiForm]="fields" [send]="send">
        <ui-sheet-head [heading]="'address-list.Add Shipping Address' | translate" (closed)="giveUp()" />
        <app-address-fields [fields]="fields" />
        <button uiSubmit class="spot foot">{{ 'address-list.Add' | translate }}</button>
      </form>
    </ion-content>
  `,
  styleUrl: './address-sheet.css',
})
export class NewAddress {
  private readonly book = inject(AddressBook);
  private readonly dialogs = inject(Dialogs);
  readonly close = injectClose();

  protected readonly fields = addressForm(this.book.draft);

  protected readonly send = async () => {
    const outcome = await this.book.add();
    // Returns before the toast and the close, so after a failure the sheet stays open with all
    // that was written.
    if (outcome.is !== 'accepted') return this.dialogs.message({ icon: 'error', text: reasonOf(outcome) });
    this.dialogs.toast({ message: 'address-list.Added!', icon: 'checkmark-circle' });
    return this.close();
  };

  protected giveUp(): void {
    // Must be reset here, since closing the sheet leaves the book and its draft alive.
    this.book.draft.set(emptyAddress);
    void this.close();
  }
}

/*
 * Shows the guest's addresses and opens the sheets that add or edit one. The page provides the
 * address book, which holds the list that all of them work on. A new address reaches the list
 * through the book itself, while the editor only returns what it has done and this page applies
 * it. Choosing the default goes straight to the book, with a message if that fails.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add, location } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { reasonOf } from '../../core/http/backend';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { DeliveryAddress } from '../../core/records/market';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { AddressBook } from './address-book';

/** Where the guest has things sent, and which of the places is meant when nothing is said. */
@Component({
  selector: 'app-address-list',
  imports: [IonContent, IonIcon, PageHeader, Placeholder, TranslatePipe],
  templateUrl: './address-list.page.html',
  styleUrl: './address-list.page.css',
  providers: [AddressBook, Sheets],
})
export class AddressListPage {
  private readonly dialogs = inject(Dialogs);
  private readonly sheets = inject(Sheets);
  protected readonly book = inject(AddressBook);
  readonly close = injectClose(inject(Edition).tab('profile'));

  constructor() {
    addIcons({ add, location });
  }

  protected addOne(): void {
    // The result is not awaited, because the new-address sheet adds to the shared book itself.
    void this.sheets.open(() => import('./new-address').then((m) => m.NewAddress), {}, { size: 'page' });
  }

  protected async edit(data: DeliveryAddress): Promise<void> {
    const editor = () => import('../address-edit/address-edit.page').then((m) => m.AddressEditPage);
    // Waits until the editor closes. Its result is an AddressChange that the backend has already
    // accepted, or nothing when the guest just closed it.
    const change = await this.sheets.open(editor, { data }, { size: 'page', firm: true });
    // Only the local copy is changed here. With no change, neither condition holds and the list
    // stays as it is.
    if (change?.type === 'update') this.book.replace(change.data);
    if (change?.type === 'delete') this.book.remove(change.id);
  }

  protected readonly selectThis = oneAtATime(async (address: DeliveryAddress) => {
    const outcome = await this.book.makeDefault(address);
    // On acceptance the book has already moved the default mark, so only the other outcomes need a
    // word.
    if (outcome.is !== 'accepted') await this.dialogs.message({ icon: 'error', text: reasonOf(outcome) });
  });
}

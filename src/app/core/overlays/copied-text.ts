import { Injectable, inject } from '@angular/core';
import { Dialogs } from './dialogs';
import { copyText } from '../../device/clipboard';

/** Copies what the guest may want to paste elsewhere, and says so. */
@Injectable({ providedIn: 'root' })
export class CopiedText {
  private readonly dialogs = inject(Dialogs);

  async copy(text: string): Promise<void> {
    const isCopied = await copyText(text).then(
      () => true,
      () => false,
    );
    if (!isCopied) return;
    const look = { icon: 'checkmark-circle', lasts: 3000, button: 'swal.Dismiss' };
    this.dialogs.toast({ message: 'swal.copied', ...look });
  }
}

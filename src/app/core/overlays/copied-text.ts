import { Injectable, inject } from '@angular/core';
import { copyText } from '../../device/clipboard';
import { Dialogs } from './dialogs';

/** Copies what the guest may want to paste elsewhere, and says so. */
@Injectable({ providedIn: 'root' })
export class CopiedText {
  private readonly dialogs = inject(Dialogs);

  async copy(text: string): Promise<void> {
    const look = { lasts: 3000, button: 'swal.Dismiss' };
    await copyText(text).then(
      () => this.dialogs.toast({ message: 'swal.copied', icon: 'checkmark-circle', ...look }),
      () => this.dialogs.toast({ message: 'swal.Something Went Wrong', ...look }),
    );
  }
}

import { Injectable, inject } from '@angular/core';
import { Photos } from '../core/photos/photos';
import { Dialogs } from '../core/overlays/dialogs';

/** Guild records hold the links of stored pictures, also of one that has not changed and of none. */
@Injectable({ providedIn: 'root' })
export class PictureLinks {
  private readonly dialogs = inject(Dialogs);
  private readonly photos = inject(Photos);

  /** Undefined when it cannot be stored; the guest knows. */
  async of(picture: string, id?: string): Promise<string | undefined> {
    try {
      return (await this.photos.store(picture, id)).link;
    } catch {
      this.dialogs.toast({ message: 'swal.Something Went Wrong' });
      return undefined;
    }
  }
}

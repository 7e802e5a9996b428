import { Injectable, inject, injectAsync } from '@angular/core';
import { accessCodePath } from '../../../environments/environment';
import { Backend } from '../../core/http/backend';

/** The code that some outlets ask for at the door. The backend knows it, the app never does. */
@Injectable({ providedIn: 'root' })
export class AccessCode {
  private readonly backend = inject(Backend);
  private readonly dialogs = injectAsync(() => import('../../core/overlays/dialogs').then((m) => m.Dialogs));

  /** True when the guest typed the code of the outlet. */
  async ask(location: string): Promise<boolean> {
    const accepts = async (code: string) => {
      const outcome = await this.backend.send(accessCodePath, { location, code });
      if (outcome.is === 'lost') throw new Error('Nobody has judged the code.');
      return outcome.is === 'accepted';
    };
    const dialogs = await this.dialogs();
    try {
      const code = await dialogs.ask({
        text: 'swal.Access Code is required',
        placeholder: 'swal.Type your password',
        secret: true,
        accepts,
      });
      return code !== undefined;
    } catch {
      await dialogs.message({
        icon: 'error',
        title: 'swal.Something Went Wrong',
        text: 'swal.Please try again later',
      });
      return false;
    }
  }
}

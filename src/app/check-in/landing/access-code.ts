import { Injectable, inject } from '@angular/core';
import { accessCodePath } from '../../../environments/constants';
import { Backend } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';

/** The code that some outlets ask for at the door. The backend knows it, the app never does. */
@Injectable({ providedIn: 'root' })
export class AccessCode {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);

  /** True when the guest typed the code of the outlet. */
  async ask(location: string): Promise<boolean> {
    const accepts = async (code: string) => {
      const outcome = await this.backend.send(accessCodePath, { location, code });
      if (outcome.is === 'lost') throw new Error('Nobody has judged the code.');
      return outcome.is === 'accepted';
    };
    try {
      const code = await this.dialogs.ask({
        text: 'swal.Access Code is required',
        placeholder: 'swal.Type your password',
        secret: true,
        accepts,
      });
      return code !== undefined;
    } catch {
      await this.dialogs.message({
        icon: 'error',
        title: 'swal.Something Went Wrong',
        text: 'swal.Please try again later',
      });
      return false;
    }
  }
}

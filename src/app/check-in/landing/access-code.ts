import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { accessCodePath } from '../../../environments/environment';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { answerOf } from '../../core/http/answer-of';
import { ApiReply, accepted } from '../../core/http/api-reply';

/** The code that some outlets ask for at the door. The backend knows it, the app never does. */
@Injectable({ providedIn: 'root' })
export class AccessCode {
  private readonly http = inject(HttpClient);
  private readonly edition = inject(Edition);
  private readonly dialogs = inject(Dialogs);

  /** True when the guest typed the code of the outlet. */
  async ask(location: string): Promise<boolean> {
    const accepts = async (code: string) => {
      const reply = this.http.post<ApiReply>(this.edition.api + accessCodePath, { location, code });
      return accepted(await answerOf(reply));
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

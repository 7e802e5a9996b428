import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { TokenService } from '../core/account/token.service';
import { Edition } from '../core/edition';
import { Dialogs } from '../core/overlays/dialogs';
import { answerOf } from '../core/http/answer-of';
import { ApiReply, accepted } from '../core/http/api-reply';

interface NewSession extends ApiReply {
  accessToken: string;
  refreshToken: string;
  error?: string;
}

const reasons: Record<string, string> = {
  'The email address is already in use by another account.':
    'register.The email address is already in use by another account',
};

/** Makes users on the application backend itself, which signs them in with its answer. */
@Injectable({ providedIn: 'root' })
export class AppRegistration {
  private readonly edition = inject(Edition);
  private readonly http = inject(HttpClient);
  private readonly tokens = inject(TokenService);
  private readonly dialogs = inject(Dialogs);

  /** True when the user is signed in; otherwise they have been told why not. */
  async send(path: string, record: () => Promise<object>): Promise<boolean> {
    const uncover = this.dialogs.load('swal.Checking Authentication');
    const reply = await this.post(path, record).catch(() => undefined);
    uncover();
    if (reply && accepted(reply)) {
      this.tokens.storeToken(reply.accessToken, reply.refreshToken);
      return true;
    }
    const title = reasons[reply?.error ?? ''] ?? 'swal.Something Went Wrong';
    void this.dialogs.message({ icon: 'error', title });
    return false;
  }

  private async post(path: string, record: () => Promise<object>): Promise<NewSession> {
    return answerOf(this.http.post<NewSession>(this.edition.api + path, await record()));
  }
}

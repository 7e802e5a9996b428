import { Injectable, inject } from '@angular/core';
import { TokenService } from '../core/account/token.service';
import { Backend, Outcome } from '../core/http/backend';
import { Dialogs } from '../core/overlays/dialogs';

interface NewSession {
  accessToken: string;
  refreshToken: string;
}

const reasons: Record<string, string> = {
  'The email address is already in use by another account.':
    'register.The email address is already in use by another account',
};

/** Makes users on the application backend itself, which signs them in with its answer. Each page provides its own. */
@Injectable()
export class AppRegistration {
  private readonly backend = inject(Backend);
  private readonly tokens = inject(TokenService);
  private readonly dialogs = inject(Dialogs);

  /** Set when an answer was lost: the user may be there all the same. */
  private unanswered = false;

  /**
   * Signs the new user `in`, or tells the guest why not. One that is there by an earlier try, of which nobody heard,
   * `exists`, and can sign in. The record may have to be completed first, which can fail as well.
   */
  async send(path: string, record: () => Promise<object>): Promise<'in' | 'exists' | 'failed'> {
    const uncover = this.dialogs.load('swal.Checking Authentication');
    const outcome = await this.register(path, record).finally(uncover);
    if (outcome.is === 'accepted') {
      this.tokens.storeToken(outcome.reply.accessToken, outcome.reply.refreshToken);
      return 'in';
    }
    if (outcome.is === 'refused' && this.unanswered) {
      const title = 'swal.Your account is ready';
      const text = 'swal.Please sign in';
      void this.dialogs.message({ icon: 'success', title, text });
      return 'exists';
    }
    const title = outcome.is === 'refused' && reasons[String(outcome.reply.error)];
    void this.dialogs.message({ icon: 'error', title: title || 'swal.Something Went Wrong' });
    return 'failed';
  }

  private async register(path: string, record: () => Promise<object>): Promise<Outcome<NewSession>> {
    const body = await record().catch(() => undefined);
    if (!body) return { is: 'lost' };
    const outcome = await this.backend.send<NewSession>(path, body);
    if (outcome.is !== 'lost') return outcome;
    this.unanswered = true;
    return this.backend.send<NewSession>(path, body, { patience: 10_000 });
  }
}

import { Injectable, inject } from '@angular/core';
import { TokenService } from '../account/token.service';
import { Dialogs } from '../overlays/dialogs';

/** The way out of a session that pages offer. What serves the user ends by itself, with the tokens. */
@Injectable({ providedIn: 'root' })
export class SignOut {
  private readonly dialogs = inject(Dialogs);
  private readonly tokens = inject(TokenService);

  /** Asks first; true when the user has left. */
  async ask(): Promise<boolean> {
    const isSure = await this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Log Out',
      text: 'swal.Are you sure you want to quit',
      yes: 'swal.Log Out',
    });
    if (isSure) this.now();
    return isSure;
  }

  now(): void {
    this.tokens.logout();
  }
}

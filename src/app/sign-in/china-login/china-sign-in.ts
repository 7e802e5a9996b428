import { Injectable, inject, signal } from '@angular/core';
import { TokenService } from '../../core/account/token.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { DataService } from '../../core/session/data.service';

/** What a sign-in is answered with: a token pair, or that nobody has this number. */
export interface SignInReply extends ApiReply {
  accessToken?: string;
  refreshToken?: string;
  userExists?: 0 | 1;
}

/** What all ways into the China edition share. Its backend signs people in by itself. */
@Injectable({ providedIn: 'root' })
export class ChinaSignIn {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly tokens = inject(TokenService);

  /** From a request to its answer, and from a sign-in until the guest is led on. */
  readonly busy = signal(false);

  constructor() {
    inject(DataService).guestLoading$.subscribe((word) => {
      if (word === 'guest_loading_hide') this.busy.set(false);
    });
  }

  /** The guest waits under a cover, but not for ever. Undefined when no answer came. */
  async ask(path: string, body: object, waiting = 'swal.Please wait'): Promise<SignInReply | undefined> {
    this.busy.set(true);
    // Puts the keyboard away; the cover would bring it back over what comes next.
    (document.activeElement as HTMLElement | null)?.blur();
    const uncover = this.dialogs.load(waiting);
    const reply = await this.backend.ask<SignInReply | null>(path, body).catch(() => undefined);
    uncover();
    this.busy.set(false);
    return reply === null ? {} : reply;
  }

  /** Stores the tokens of an accepted sign-in; the start-up road goes on from there. */
  enter(reply: SignInReply): boolean {
    const { accessToken, refreshToken } = reply;
    if (!accepted(reply) || !accessToken || !refreshToken) return false;
    this.busy.set(true);
    this.tokens.storeToken(accessToken, refreshToken);
    return true;
  }

  tellFailure(): Promise<void> {
    const title = 'swal.Something Went Wrong';
    const text = 'swal.Please try again later';
    return this.dialogs.message({ icon: 'error', title, text });
  }
}

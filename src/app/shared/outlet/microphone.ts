/*
 * Asks the backend whether an outlet's microphone is open and holds the message for a guest who
 * finds it closed; the two are separate, so the caller decides when to tell.
 */
import { Injectable, inject } from '@angular/core';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Dialogs } from '../../core/overlays/dialogs';
import { Switch } from '../../core/records/settings';
import { Here } from '../../core/session/here';

/** The outlet closes it when no more songs are taken. International edition. */
@Injectable({ providedIn: 'root' })
export class Microphone {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);

  /** Rejects without an answer. */
  async isOpen(location = this.here.location): Promise<boolean> {
    type Check = ApiReply<{ open?: Switch }> | null;
    const check = await this.backend.ask<Check>('/user/checkMic', { location }, { here: true });
    // A null reply, or one without `open`, hands undefined to isOn and so counts as closed.
    return isOn(check?.data?.open);
  }

  tellOff(): Promise<void> {
    return this.dialogs.message({ icon: 'warning', title: 'OffMic.Off Mic', text: 'OffMic.T1' });
  }
}

/*
 * Sends the guest's line by one of two ways, to the room in the China edition and through the SSO
 * service elsewhere, and reduces each answer to one Sent word. That word decides between a notice
 * of success and a fault, which may put the words back into the field. The sending signal guards
 * the whole run and is let go only at its end, while rest counts down the pause.
 */
import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { lastValueFrom, tap } from 'rxjs';
import { SsoService } from '../../../core/account/sso.service';
import { Edition } from '../../../core/edition';
import { Backend, outcomeOf } from '../../../core/http/backend';
import { isOn } from '../../../core/is-on';
import { Dialogs } from '../../../core/overlays/dialogs';
import { Switch } from '../../../core/records/settings';
import { secondsLeft } from '../../../core/seconds-left';
import { Here } from '../../../core/session/here';
import { Guest } from '../../../core/user/guest';
import { lacksGems, tooFewGems } from './lacks-gems';

const pauseSeconds = 3;

/**
 * A request that was lost is 'unsent' if it surely never left, and 'perhaps' if it may have
 * arrived all the same.
 */
type Sent = 'yes' | 'no' | 'perhaps' | 'unsent' | 'sensitive' | 'unpaid';

/**
 * Has no entry for 'yes', since tell() returns before it looks here.
 */
const faults = {
  no: 'swal.Something Went Wrong',
  perhaps: 'home2.Your words may be on the screen already',
  unsent: 'swal.Nothing was sent',
  sensitive: 'swal.Unable to send, sensitive words involved',
  unpaid: tooFewGems,
};

/** What a guest writes onto the outlet's screen, line after line. */
@Injectable()
export class ScreenText {
  private readonly backend = inject(Backend);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly isChina = inject(Edition).is('china');
  private readonly sso = inject(SsoService);

  readonly text = signal('');
  /** A line is under way, or the pause after it. */
  readonly sending = signal(false);
  /** Seconds until the next line. */
  readonly rest = signal(0);

  async send(messageType: 'TEXT' | 'BIGTEXT' = 'TEXT'): Promise<void> {
    const text = this.text().trim();
    // A second call during a run is dropped before the field is touched, so words typed meanwhile
    // stay.
    if (this.sending()) return;
    if (!text) return this.isChina ? this.dialogs.message({ text: 'swal.Nothing to send' }) : undefined;
    this.sending.set(true);
    // Emptied before the answer comes, so that the guest can already write the next line.
    this.text.set('');
    if (this.isChina) {
      // Whichever comes first, the answer or the end of the pause, frees the field.
      await Promise.race([this.toRoom(text).then((sent) => this.tell(sent, text)), this.pause()]);
    } else {
      // Here the answer is awaited first, and only a line that went through costs a pause; after a
      // fault the guest may try again at once.
      const sent = await this.toScreen(text, messageType);
      this.tell(sent, text);
      if (sent === 'yes') await this.pause();
    }
    this.sending.set(false);
  }

  private tell(sent: Sent, text: string): void {
    if (sent === 'yes') return this.dialogs.done('home2.On its way to the screen');
    // An answer may come after the guest has begun a new line, which must not be overwritten.
    // Words refused as sensitive are not given back.
    if (sent !== 'sensitive' && !this.text()) this.text.set(text);
    this.dialogs.toast({ message: faults[sent], lasts: 3000 });
  }

  private async toScreen(messagePayload: string, messageType: string): Promise<Sent> {
    const message = { outletCode: this.here.location, messageType, messagePayload };
    return this.sso.sendText(message).then(
      ({ status }) => (status === 'SUCCESS' ? 'yes' : 'no'),
      (error) => {
        // A lost request has no refusal to read, so it is sorted out before the message is
        // searched for missing gems.
        const outcome = outcomeOf(error);
        if (outcome.is === 'lost') return outcome.unsent ? 'unsent' : 'perhaps';
        return lacksGems(error.error?.message) ? 'unpaid' : 'no';
      },
    );
  }

  private async toRoom(msg: string): Promise<Sent> {
    const about = { type: 'text', date: Date.now(), sendby: this.guest.uid(), chattype: 'normal' };
    const message = { msg, ...about, guildId: null };
    const outcome = await this.backend.send<{ sensitive?: Switch }>('/user/newPublicMessage', message, {
      here: true,
      verdict: 'optional',
    });
    if (outcome.is === 'accepted') return 'yes';
    if (outcome.is === 'lost') return outcome.unsent ? 'unsent' : 'perhaps';
    // Only a refusal gets this far, and its reply tells sensitive words from other reasons.
    return isOn(outcome.reply.sensitive) ? 'sensitive' : 'no';
  }

  private async pause(): Promise<void> {
    const seconds = secondsLeft(pauseSeconds).pipe(tap(this.rest.set), takeUntilDestroyed(this.destroyRef));
    // If the owner is destroyed before a first number has come, the stream ends empty, and
    // lastValueFrom would reject without a default.
    await lastValueFrom(seconds, { defaultValue: 0 });
  }
}

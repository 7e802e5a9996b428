import { Injectable, inject } from '@angular/core';
import { Observable, merge, tap } from 'rxjs';
import { PushData, askForPush, receivedPush$, registerForPush, tappedPush$ } from '../../device/push';
import { PushMessages } from './push-messages';

/** The push notices of the China edition. */
@Injectable({ providedIn: 'root' })
export class ChinaPush {
  private readonly messages = inject(PushMessages);

  /** Registers the phone, and tells the user what comes while this is subscribed. */
  follow(uid: string): Observable<unknown> {
    const register = () => askForPush().then(registerForPush);
    register().catch((error) => console.warn('The push service refused.', error));
    return merge(
      receivedPush$.pipe(tap((notice) => this.received(notice, uid))),
      tappedPush$.pipe(tap((notice) => this.tapped(notice, uid))),
    );
  }

  private received(notice: PushData, uid: string): void {
    if (notice.type === 'redirectchat') this.messages.tell(notice, uid);
    if (notice.type === 'invitation') this.messages.tellOfInvitation();
  }

  /** The toast says what the notice was about, also where it opens nothing. */
  private tapped(notice: PushData, uid: string): void {
    if (notice.type === 'redirectchat') this.messages.tell(notice, uid, 10_000);
    if (notice.redirect === 'true') void this.messages.open(notice.path);
  }
}

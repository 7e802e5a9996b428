import { Injectable, inject } from '@angular/core';
import { Subscription, merge, tap } from 'rxjs';
import { TokenService } from '../../core/account/token.service';
import {
  PushData,
  askForPush,
  receivedPush$,
  registerForPush,
  subscribeTopic,
  tappedPush$,
  unsubscribeTopic,
} from '../../device/push';
import { PushMessages } from './push-messages';

/** Whose notices reach this phone; kept, since a session may end before the app knows its user again. */
const userKey = 'push_user';

/** The push notices of the China edition. */
@Injectable({ providedIn: 'root' })
export class ChinaPush {
  private readonly messages = inject(PushMessages);
  private following = Subscription.EMPTY;

  constructor() {
    const tokens = inject(TokenService);
    tokens.onLogout(() => this.leaveUser());
    // A session that is over at launch has ended before this was there.
    if (!tokens.hasSession) void this.leaveUser();
  }

  async install(uid: string): Promise<void> {
    if (localStorage.getItem(userKey) !== uid) void this.leaveUser();
    localStorage.setItem(userKey, uid);
    this.following.unsubscribe();
    this.following = merge(
      receivedPush$.pipe(tap((notice) => this.received(notice, uid))),
      tappedPush$.pipe(tap((notice) => this.tapped(notice, uid))),
    ).subscribe();
    await askForPush().then(registerForPush).catch(report);
  }

  subscribe(topic: string): Promise<void> {
    return subscribeTopic(topic).catch(report);
  }

  private async leaveUser(): Promise<void> {
    this.following.unsubscribe();
    const uid = localStorage.getItem(userKey);
    localStorage.removeItem(userKey);
    if (uid) await unsubscribeTopic(uid).catch(report);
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

const report = (error: unknown) => console.warn('The push service refused.', error);

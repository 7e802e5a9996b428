import { Injectable, inject, signal } from '@angular/core';
import { TokenService } from '../core/account/token.service';
import { storedText } from '../device/storage';
import { Edition } from '../core/edition';
import { FcmService } from '../core/notices/fcm.service';

/** "false" where a guest of the China edition wants no notices of the country's chat. */
const subscribed = storedText('globalSubscribe', 'true');

/** The notices of the country's chat. China keeps it when they are muted, elsewhere they are back at the next launch. */
@Injectable({ providedIn: 'root' })
export class NewsNotices {
  private readonly edition = inject(Edition);
  private readonly fcm = inject(FcmService);

  readonly isMuted = signal(this.edition.is('china') && subscribed.read() === 'false');

  constructor() {
    // Elsewhere the next guest has muted nothing yet.
    if (this.edition.is('international')) inject(TokenService).onLogout(() => this.isMuted.set(false));
  }

  mute(isMuted: boolean): void {
    this.isMuted.set(isMuted);
    if (this.edition.is('china')) subscribed.write(String(!isMuted));
    if (isMuted) void this.fcm.fcmUnsubscribe('globalSubscribe');
    else void this.fcm.fcmSubscribe('globalSubscribe', `global${this.edition.country()}`);
  }
}

import { Injectable, inject, signal } from '@angular/core';
import { TokenService } from '../core/account/token.service';
import { Edition } from '../core/edition';
import { FcmService, storedNews } from '../core/notices/fcm.service';

/** The notices of the country's chat. China keeps it when they are muted, elsewhere they are back at the next launch. */
@Injectable({ providedIn: 'root' })
export class NewsNotices {
  private readonly edition = inject(Edition);
  private readonly fcm = inject(FcmService);

  readonly isMuted = signal(this.edition.is('china') && storedNews.read() === 'false');

  constructor() {
    // Elsewhere the next guest has muted nothing yet.
    if (this.edition.is('international')) inject(TokenService).onLogout(() => this.isMuted.set(false));
  }

  mute(isMuted: boolean): void {
    this.isMuted.set(isMuted);
    if (this.edition.is('china')) storedNews.write(String(!isMuted));
    if (isMuted) void this.fcm.fcmUnsubscribe('globalSubscribe');
    else void this.fcm.fcmSubscribe('globalSubscribe', `global${this.edition.country()}`);
  }
}

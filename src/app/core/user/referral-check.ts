import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Edition } from '../edition';
import { answerOf } from '../http/answer-of';
import { ApiReply } from '../http/api-reply';

type Found = ApiReply<{ shortenuid?: string }>;

/** Asks the backend who stands behind a referral code. */
@Injectable({ providedIn: 'root' })
export class ReferralCheck {
  private readonly edition = inject(Edition);
  private readonly http = inject(HttpClient);

  /** The short id of the referring user; undefined for an unknown code. Rejects when there is no answer. */
  async find(code: string): Promise<string | undefined> {
    const [path, body] = this.edition.is('china')
      ? ['/user/checkReferralShortUid', { qruid: code }]
      : ['/api/checkshortuid', { data: code }];
    const reply = await answerOf(this.http.post<Found | null>(this.edition.api + path, body));
    return reply?.data?.shortenuid;
  }
}

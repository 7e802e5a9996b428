import { Injectable, inject } from '@angular/core';
import { Edition } from '../edition';
import { ApiReply } from '../http/api-reply';
import { Backend } from '../http/backend';
import { canBeId } from '../scanned-code';

type Found = ApiReply<{ shortenuid?: string }>;

/** Asks the backend who stands behind a referral code. */
@Injectable({ providedIn: 'root' })
export class ReferralCheck {
  private readonly edition = inject(Edition);
  private readonly backend = inject(Backend);

  /** The short id of the referring user; undefined for an unknown code. Rejects when there is no answer. */
  async find(code: string): Promise<string | undefined> {
    if (!canBeId(code)) return undefined;
    const [path, body] = this.edition.is('china')
      ? ['/user/checkReferralShortUid', { qruid: code }]
      : ['/api/checkshortuid', { data: code }];
    const reply = await this.backend.ask<Found | null>(path, body);
    return reply?.data?.shortenuid;
  }
}

import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { UserInfo } from '../../core/records/user';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';

export interface PhoneNumber {
  /** "+60" */
  phone_country: string;
  phone_number: string;
}

export type Channel = 'sms' | 'whatsapp';

/** `taken`: the number belongs to another account. `lost`: nobody knows. */
export type CodeResult = 'done' | 'refused' | 'taken' | 'lost';

type Reply = ApiReply & { exists?: 0 | 1 };

/** Gives the signed-in user a phone number. The backend makes the one-time code, sends it and checks it. */
export abstract class NumberBinding {
  protected readonly backend = inject(Backend);
  private readonly country = inject(Edition).country();
  /** Set when an answer was lost: the number may be bound all the same. */
  private unanswered = false;

  abstract sendCode(phone: PhoneNumber, channel: Channel): Promise<CodeResult>;
  protected abstract readonly bindPath: string;
  /** Where the user's record is asked for. */
  protected abstract readonly recordPath: string;
  /** Everybody knows the number from now on. */
  protected abstract publish(phone: PhoneNumber): void;

  async bind(phone: PhoneNumber, pin_code: string): Promise<CodeResult> {
    let result = await this.ask(this.bindPath, { ...phone, pin_code });
    this.unanswered ||= result === 'lost';
    // A code is good for one use: one that has done its work is refused the next time.
    if (result !== 'done' && this.unanswered && (await this.isBound(phone))) result = 'done';
    if (result === 'done') this.publish(phone);
    return result;
  }

  protected async ask(path: string, body: object, verdict?: 'optional'): Promise<CodeResult> {
    const outcome = await this.backend.send<Reply>(path, body, { verdict });
    if (outcome.is === 'lost') return 'lost';
    if (outcome.reply.exists === 1) return 'taken';
    return outcome.is === 'accepted' ? 'done' : 'refused';
  }

  private async isBound({ phone_number }: PhoneNumber): Promise<boolean> {
    const request = this.backend.ask<ApiReply<UserInfo>>(this.recordPath, { country: this.country });
    const record = await request.catch(() => undefined);
    return record?.data?.phone_number === phone_number;
  }
}

@Injectable()
export class InternationalBinding extends NumberBinding {
  protected readonly bindPath = '/api/updateUserPhone';
  protected readonly recordPath = '/api/getUserInfo2';
  private readonly store = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  /** Goes with every code that the page asks for, and into the user's realtime record. */
  private readonly referral = String(Math.floor(Math.random() * 1e9)).slice(0, 5);

  async sendCode({ phone_country, phone_number }: PhoneNumber, channel: Channel): Promise<CodeResult> {
    const country_code = phone_country;
    const free = await this.isFree({ phone_number, country_code });
    if (free !== 'done') return free;
    const path = channel === 'whatsapp' ? '/api/whatsappOtp' : '/api/smsprovide';
    const request = { phone: phone_country + phone_number, country_code, code: this.referral };
    // Only a refusal is marked in this answer.
    return this.ask(path, request, 'optional');
  }

  /** Only a 0 says that nobody has the number. */
  private async isFree(phone: object): Promise<CodeResult> {
    const asked = await this.backend.send<Reply>('/api/checkIfPhoneExists', phone, { verdict: 'ignored' });
    if (asked.is !== 'accepted') return asked.is;
    return asked.reply.exists === 0 ? 'done' : 'taken';
  }

  protected publish(phone: PhoneNumber): void {
    // Check-in sends a user without a number back here.
    this.store.changeUser({ ...phone });
    void this.mark(this.store.userInfo.value.uid, phone);
  }

  /** The number is bound already: nobody waits for the realtime record. */
  private async mark(uid = '', phone: PhoneNumber): Promise<void> {
    try {
      const fields = { ...phone, phoneVerified: true, referral: this.referral };
      await this.database.update(dbPath('users', uid), fields);
    } catch {
      console.warn('The realtime record did not get the phone number.');
    }
  }
}

@Injectable()
export class ChinaBinding extends NumberBinding {
  protected readonly bindPath = '/user/updateNewNumber';
  protected readonly recordPath = '/user/getUserInfo';
  private readonly store = inject(ChinaDataService);

  sendCode(phone: PhoneNumber, type: Channel): Promise<CodeResult> {
    return this.ask('/user/sendNewNumberCode', { type, ...phone });
  }

  protected publish(phone: PhoneNumber): void {
    // An empty record is still to be loaded, and will have the number.
    if (this.store.newUserInfo.value.uid) this.store.changeUser({ ...phone, phoneverified: 1 });
  }
}

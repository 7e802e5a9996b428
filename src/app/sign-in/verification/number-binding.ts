import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { apiBaseUrl, chinaApiBaseUrl } from '../../../environments/environment';
import { answerOf } from '../../core/http/answer-of';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';

export interface PhoneNumber {
  /** "+60" */
  phone_country: string;
  phone_number: string;
}

export type Channel = 'sms' | 'whatsapp';

/** `taken`: the number belongs to another account. */
export type Outcome = 'done' | 'refused' | 'taken';

type Reply = ApiReply & { exists?: 0 | 1 };

/**
 * Gives the signed-in user a phone number. The backend makes the one-time code, sends it and checks it. Both
 * steps reject when there is no answer.
 */
export abstract class NumberBinding {
  private readonly http = inject(HttpClient);

  abstract sendCode(phone: PhoneNumber, channel: Channel): Promise<Outcome>;
  abstract bind(phone: PhoneNumber, code: string): Promise<Outcome>;

  protected async ask(url: string, body: object): Promise<Reply> {
    return (await answerOf(this.http.post<Reply | null>(url, body))) ?? {};
  }
}

@Injectable()
export class InternationalBinding extends NumberBinding {
  private readonly store = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  /** Goes with every code that the page asks for, and into the user's realtime record. */
  private readonly referral = String(Math.floor(Math.random() * 1e9)).slice(0, 5);

  async sendCode({ phone_country, phone_number }: PhoneNumber, channel: Channel): Promise<Outcome> {
    const country_code = phone_country;
    const number = { phone_number, country_code };
    const { exists } = await this.ask(`${apiBaseUrl}/api/checkIfPhoneExists`, number);
    if (exists !== 0) return 'taken';
    const path = channel === 'whatsapp' ? '/api/whatsappOtp' : '/api/smsprovide';
    const request = { phone: phone_country + phone_number, country_code, code: this.referral };
    const { success } = await this.ask(apiBaseUrl + path, request);
    // Only a refusal is marked in this answer.
    return success === 0 || success === false ? 'refused' : 'done';
  }

  async bind(phone: PhoneNumber, pin_code: string): Promise<Outcome> {
    const outcome = outcomeOf(await this.ask(`${apiBaseUrl}/api/updateUserPhone`, { ...phone, pin_code }));
    if (outcome === 'done') {
      const user = this.store.userInfo.value;
      // Check-in sends a user without a number back here.
      this.store.updateUser({ ...user, ...phone });
      void this.mark(user.uid, phone);
    }
    return outcome;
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
  private readonly store = inject(ChinaDataService);

  async sendCode(phone: PhoneNumber, type: Channel): Promise<Outcome> {
    return outcomeOf(await this.ask(`${chinaApiBaseUrl}/user/sendNewNumberCode`, { type, ...phone }));
  }

  async bind(phone: PhoneNumber, pin_code: string): Promise<Outcome> {
    const outcome = outcomeOf(
      await this.ask(`${chinaApiBaseUrl}/user/updateNewNumber`, { pin_code, ...phone }),
    );
    if (outcome === 'done') {
      const { userInfo, newUserInfo } = this.store;
      this.store.updateUser({ ...userInfo.value, ...phone });
      // An empty record is still to be loaded, and will have the number.
      if (newUserInfo.value.uid) {
        this.store.updateNewUser({ ...newUserInfo.value, ...phone, phoneverified: 1 });
      }
    }
    return outcome;
  }
}

function outcomeOf(reply: Reply): Outcome {
  if (accepted(reply)) return 'done';
  return reply.exists === 1 ? 'taken' : 'refused';
}

/*
 * Tells whether a ban or a missing approval keeps the guest from singing, and words the messages
 * for both. The ban is read from the user's record and the need for approval from the outlet's
 * settings; isApproved alone asks the backend. It also shows its own refusal, whereas isBanned
 * stays silent and leaves tellBan to the caller.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Dialogs } from '../../core/overlays/dialogs';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { UserInfo } from '../../core/records/user';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { dayText } from '../../core/texts/day';
import { Languages } from '../../core/texts/languages';
import { localeOf } from '../../core/texts/locale';
import { SingerStatus, singAnswer } from './sing-answer';

/**
 * Refusals takes its keys from here, so an answer added to these titles needs a text below as
 * well.
 */
const titles = { notApproved: 'swal.No Permission', limitReached: 'swal.Limit Reached' };

/** What an outlet says to a guest who may not sing. */
type Refusals = Record<keyof typeof titles, string>;

const refusals: Refusals = {
  notApproved: 'swal.Please get approval from our KARVIO staff',
  limitReached: 'swal.You have reached your singing limit',
};

/**
 * The whole sentence is the translation key, so it has to stay the same, letter for letter, as in
 * the translations. The date is put right behind it.
 */
const chinaBan =
  "tabs.You'te temporarily banned from singing because you may have violated our terms of service. You'll be able to sing again after: ";

/** What can keep a guest from the stage: a ban, and outlets that approve their singers. */
@Injectable({ providedIn: 'root' })
export class SingingRights {
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly dialogs = inject(Dialogs);
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);
  private readonly translate = inject(TranslateService);
  private readonly china = inject(ChinaDataService);

  get user(): UserInfo {
    return this.edition.user.value;
  }

  /** China's record loses the mark when the ban ends. */
  isBanned(): boolean {
    const { ban, ban_till = 0 } = this.user;
    // Abroad the mark alone is not enough: ban_till, in milliseconds like Date.now(), must still
    // lie ahead, and a missing one counts as 0, long past.
    return isOn(ban) && (this.edition.is('china') || ban_till > Date.now());
  }

  /** The outlet where the guest is approves its singers. */
  approvesSingers(): boolean {
    // While there are no settings, isOn gets undefined and the outlet counts as one that needs no
    // approval.
    const outlet = this.edition.is('china') ? this.china.outletSettings.value : this.here.outlet();
    return isOn(outlet?.singer_verify);
  }

  /** Asks the outlet, and tells a guest who may not sing why. Without an answer the guest may ask again. */
  async isApproved(location: string | null | undefined, words: Partial<Refusals> = {}): Promise<boolean> {
    const [path, body] = this.edition.is('china')
      ? ['/user/checkVerifiedSingerStatus', { location, country: 'china' }]
      : ['/user/checksingstatus', { location }];
    try {
      const reply = await this.backend.ask<ApiReply<SingerStatus> | null>(path, body);
      // A reply without data is read as an empty status, which means 'yes' in China and 'unclear'
      // abroad.
      const answer = singAnswer(reply?.data ?? {}, this.edition.name);
      if (answer === 'notApproved' || answer === 'limitReached') {
        // The caller's words replace the usual ones key by key: with limitReached alone given,
        // notApproved keeps its text.
        const text = { ...refusals, ...words }[answer];
        // Not awaited, so the caller has its answer while the message is still open.
        void this.dialogs.message({ icon: 'error', title: titles[answer], text });
      }
      // 'unclear' gives false too, but opens no message.
      return answer === 'yes';
    } catch {
      this.dialogs.toast({ message: 'swal.Something Went Wrong' });
      return false;
    }
  }

  tellBan(): void {
    const till = new Date(this.user.ban_till ?? 0);
    const inFull = new Intl.DateTimeFormat(localeOf(this.languages.current()), {
      dateStyle: 'full',
      timeStyle: 'long',
    });
    const [title, text, date] = this.edition.is('china')
      ? ['tabs.Temporarily Banned!', chinaBan, inFull.format(till)]
      : ['swal.ban1', 'swal.ban2', dayText(till, 'time', this.languages.current())];
    // The text is translated before the date joins it, since both together would match no key.
    void this.dialogs.message({ icon: 'warning', title, text: this.translate.instant(text) + date });
  }
}

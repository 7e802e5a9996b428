/*
 * Leads the guest through reporting a message: a question whether to go on, a choice of reasons,
 * then the request and a word on how it went. Turning back at either dialog ends it with nothing
 * sent. The edition decides under which field names the reason travels, while the steps are the
 * same for both.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Backend, reasonOf } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { OldMessage } from './old-line';

/**
 * Translation keys, which serve both as the values of the choice and as the source of its labels.
 */
const reasons = [
  'swal.Fake Account',
  'swal.Fake Name',
  'swal.Harassment or bullying',
  'swal.Posting inappropriate things',
  'swal.Pretending to be someone',
];

/** Tells the house of a message that should not stand there. */
@Injectable({ providedIn: 'root' })
export class Reports {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly translate = inject(TranslateService);

  async report({ sendby, name = '', picture }: OldMessage): Promise<void> {
    const text: string = this.translate.instant('swal.Are you sure you want to report', { name });
    const title = 'swal.Report this message';
    const isSure = await this.dialogs.confirm({
      picture,
      title,
      text,
      no: 'swal.cancel',
      yes: 'chatinfo.report',
    });
    if (!isSure) return;
    // Only the label is translated. The value stays the key, so that the chosen one can be looked
    // up again below.
    const choices = reasons.map((value) => ({ value, label: this.translate.instant(value) as string }));
    const chosen = await this.dialogs.choose({ title: 'swal.Select your reason', choices });
    if (!chosen) return;
    // What is sent is the reason in the guest's current language, not its key.
    const reason = this.translate.instant(chosen) as string;
    // This `picture` is an empty list in the report; the sender's picture from the message is used
    // in the first dialog only.
    const about = { userid: sendby, picture: [] };
    // China takes the reason as `report_category`, other editions as `remark`. The second text
    // field of each form is left empty.
    const report = this.edition.is('china')
      ? { ...about, report_category: reason, report_description: '' }
      : { ...about, remark: reason, remark2: '' };
    const body = { ...report, country: this.edition.country() };
    const outcome = await this.backend.send('/user/reportUser', body, { verdict: 'optional', repeats: true });
    if (outcome.is === 'accepted')
      await this.dialogs.message({ icon: 'success', title: 'swal.Report user successfully' });
    else this.dialogs.toast({ message: reasonOf(outcome) });
  }
}

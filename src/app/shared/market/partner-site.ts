/*
 * Leads to the partner's shop in three steps that must keep their order: consent, a request with
 * the phone number, then the address from the reply. Consent is stored on the device, so later
 * calls skip the sheet.
 */
import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { openUrl } from '../../device/browser';
import { storedText } from '../../device/storage';
import { Terms } from '../terms/terms';

const consent = storedText('prestoAgree');

/** The partner's shop, which learns the guest's phone number: only with their consent. */
@Injectable({ providedIn: 'root' })
export class PartnerSite {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly sheets = inject(Sheets);
  private readonly terms = inject(Terms);

  /** China's market has a request of its own for it. */
  readonly open = oneAtATime(async (from: 'earning' | 'market') => {
    if (consent.read() !== 'true') {
      const answer = await this.sheets.open(() => import('./partner-consent').then((m) => m.PartnerConsent));
      if (answer === 'terms') await this.terms.open('policy');
      // Closing the sheet and reading the terms both end here with nothing stored or sent, so the
      // next call asks again.
      if (answer !== 'confirm') return;
      consent.write('true');
    }
    // Without the defaults, a missing part would put the word undefined into the number.
    const { phone_country = '', phone_number = '' } = this.edition.user.value;
    const isOwn = from === 'market' && this.edition.is('china');
    const path = isOwn ? '/user/redirectRudozaWebsite' : '/redirectRudozaWebsite';
    const body = { mobile: phone_country + phone_number };
    const outcome = await this.backend.send<{ url?: string; data?: string }>(path, body, { cover: true });
    // No acceptance, no address and an empty one all end in the toast below.
    const address = outcome.is === 'accepted' && (outcome.reply.url ?? outcome.reply.data);
    if (address) await openUrl(address);
    else this.dialogs.toast({ message: 'swal.Something Went Wrong' });
  });
}

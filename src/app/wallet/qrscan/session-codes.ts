/*
 * Begins a booked session from a scanned code. `start` checks that the code is meant for this
 * guest, asks for consent, has the backend accept the agreement, and then tells the guest which
 * coach is starting. The order matters: nothing is sent before the guest has agreed, and the coach
 * is looked up only once the session has begun.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { SsoService } from '../../core/account/sso.service';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { VisitCode } from '../../core/scanned-code';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { tellUnpaid } from '../../shared/payments/tell-unpaid';

/** The code that a coach shows: whoever has booked the session scans it to begin. */
@Injectable({ providedIn: 'root' })
export class SessionCodes {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly sso = inject(SsoService);
  private readonly translate = inject(TranslateService);

  async start({ id, sender, angel_id = '' }: VisitCode['fields']): Promise<void> {
    // The code names the guest it is for in `sender`. Anyone else's scan ends here, without a
    // question or a request.
    if (!sameId(sender, this.guest.uid())) return;
    const isSure = await this.dialogs.confirm({
      icon: 'warning',
      title: 'angel.Start Vocal Coach Session',
      text: 'angel.Are you sure',
      yes: 'angel.Start',
    });
    if (!isSure) return;
    const begun = await this.backend.send(
      '/updateAngelsAgreementDeductKgemFirst',
      { appointmentId: id, agreementType: 'angel', status: 'accepted', scanQr: 'true' },
      { cover: true },
    );
    // Refused and lost both end here; `tellUnpaid` gets the whole outcome and can tell them apart.
    if (begun.is !== 'accepted') {
      tellUnpaid(begun, this.dialogs);
      return;
    }
    const country = this.edition.country();
    // The session has begun by now, so a failed lookup must not look like a failed start: it is
    // swallowed and costs just the toast with the name.
    const coach = await this.sso.getPlayerInfo(String(angel_id), country).catch(() => undefined);
    if (coach?.status === 'SUCCESS') {
      const message = this.translate.instant('angel.Starting', { name: coach.data.firstName });
      this.dialogs.toast({ message, color: 'success' });
    }
  }
}

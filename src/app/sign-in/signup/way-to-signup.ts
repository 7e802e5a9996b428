import { Injectable, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Edition } from '../../core/edition';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { routeUrl } from '../../core/navigation/route-url';

/** Leads whoever has proven a number that nobody has yet to their new account. */
@Injectable({ providedIn: 'root' })
export class WayToSignup {
  private readonly edition = inject(Edition);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly sheets = inject(Sheets);

  /** Asks who sent the guest, where the edition wants to know; closing that question leaves them where they are. */
  readonly take = oneAtATime(async (country_code: string, phone_number: string) => {
    const china = this.edition.is('china');
    const asks = china || !!this.edition.store.appSettings.value.enableReferral;
    const sheet = () => import('../referral/referral-sheet').then((m) => m.ReferralSheet);
    const referrer = asks ? await this.sheets.open(sheet, { needsCode: !china }) : '';
    if (referrer === undefined) return;
    const query = { country_code, phone_number: phone_number.trim(), referralid: referrer || undefined };
    const url = routeUrl(this.edition.path('signup'), query);
    const uncover = this.dialogs.load('swal.Please wait');
    if (asks) await this.nav.navigateForward(url);
    else await this.nav.navigateRoot(url, { animated: true, animationDirection: 'forward' });
    await uncover();
  });
}

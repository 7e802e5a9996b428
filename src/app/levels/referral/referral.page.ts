/*
 * Lets the guest copy their referral code or show it as a QR picture, and lists the friends who
 * joined with it. The code comes from a request or from the guest's own record, depending on the
 * edition. Everything about the friends lies in Referees, which is provided here and so lives and
 * ends with the page. Opening a friend's entry is what loads their missions.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown, gift, people } from 'ionicons/icons';
import { of } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { CopiedText } from '../../core/overlays/copied-text';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { ReferralMission } from '../../core/records/people';
import { Guest } from '../../core/user/guest';
import { qrPicture } from '../../device/qr-picture';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { Referees, isMissionClaimable } from './referees';

/** The guest's own code for friends, and how far each of them has come. */
@Component({
  selector: 'app-referral',
  imports: [IonContent, IonIcon, PageHeader, Picture, Placeholder, TranslatePipe],
  templateUrl: './referral.page.html',
  styleUrl: './referral.page.css',
  providers: [Referees, Sheets],
})
export class ReferralPage {
  private readonly backend = inject(Backend);
  private readonly copied = inject(CopiedText);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly sheets = inject(Sheets);
  protected readonly referees = inject(Referees);
  protected readonly back = injectClose(this.edition.tab('profile'));

  /** China's user record has it. */
  private readonly code = loading(
    (data) =>
      this.edition.is('china')
        ? of(undefined)
        : this.backend.read<{ shortenuid: string }>('/api/getshortuid', { data }, { verdict: 'needed' }),
    this.guest.uid,
  );
  /**
   * The loaded code goes first, then the one in the user record. In China the loading yields
   * undefined, so the record decides; until either is there, the code is empty.
   */
  protected readonly short_id = computed(
    () => this.code.value()?.shortenuid ?? this.guest.user().shortenuid ?? '',
  );

  protected readonly scrolled = signal(0);
  /** One referee's missions are open at a time. */
  protected readonly open = signal('');
  /**
   * A template reaches only members of its class, hence the field for an imported function.
   */
  protected readonly isClaimable = isMissionClaimable;

  constructor() {
    addIcons({ chevronDown, gift, people });
  }

  protected copy(): void {
    void this.copied.copy(this.short_id());
  }

  /** International phones read a record, those of the China edition the bare code. */
  protected async showCode(): Promise<void> {
    // Read once, so that the picture and the letters below it agree even if the code changes while
    // the picture is made.
    const short_id = this.short_id();
    // For a code AB12 the international text is {"short_id":"AB12","type":"referralCode"}.
    const text = this.edition.is('china') ? short_id : JSON.stringify({ short_id, type: 'referralCode' });
    const picture = await qrPicture(text);
    await this.sheets.open(() => import('./code-sheet').then((m) => m.CodeSheet), {
      picture,
      code: short_id,
    });
  }

  protected toggle(uid: string): void {
    // A tap on the open referee closes it, and a tap on another one moves the opening there, as a
    // single uid is kept.
    this.open.update((open) => (open === uid ? '' : uid));
    // Closing asks nothing. Each opening asks anew, while missions loaded before stay visible in
    // the meantime.
    if (this.open()) void this.referees.viewTask(uid);
  }

  protected progressOf({ type, amount, amounthit }: ReferralMission): string {
    // Capped at the goal: 5 reached of 3 reads '3/3', not '5/3'.
    return type === 'none' ? 'Free' : `${Math.min(amounthit, amount)}/${amount}`;
  }
}

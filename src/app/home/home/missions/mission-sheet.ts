import { Component, ElementRef, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cart, checkmark, flag, gift, heart, mic } from 'ionicons/icons';
import { Edition } from '../../../core/edition';
import { Dialogs } from '../../../core/overlays/dialogs';
import { CalmTap } from '../../../ui/calm-tap';
import { Places } from '../../../core/navigation/places';
import { Sheets } from '../sheets';
import { ReferralMission } from '../../../core/records/people';
import { buttonText, nextStep } from './mission';
import { Missions } from './missions';

const icons: Record<string, string> = { sing: 'mic', gift: 'gift', receivegift: 'heart', topup: 'cart' };

/** The missions of a new guest, with how far each has come. */
@Component({
  selector: 'app-mission-sheet',
  imports: [CalmTap, IonIcon, TranslatePipe],
  templateUrl: './mission-sheet.html',
  styleUrl: './mission-sheet.css',
})
export class MissionSheet {
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);
  protected readonly missions = inject(Missions);
  protected readonly modals = inject(ModalController);
  protected readonly textOf = buttonText;
  /** A reward is being fetched. */
  protected readonly busy = signal(false);

  constructor() {
    addIcons({ cart, checkmark, flag, gift, heart, mic });
  }

  protected iconOf({ type }: ReferralMission): string {
    return icons[type] ?? 'flag';
  }

  protected done({ amount, amounthit }: ReferralMission): number {
    return Math.min(amount, amounthit);
  }

  protected async act(mission: ReferralMission): Promise<void> {
    const step = nextStep(mission, this.edition.name);
    if (step === 'claimed') await this.tellClaimed();
    else if (step === 'redeem' || step === 'show') await this.fetch(mission, step === 'redeem');
    else if (step) {
      await this.modals.dismiss();
      await this.places.open(step.route, step.query);
    }
  }

  private async fetch(mission: ReferralMission, wrapped: boolean): Promise<void> {
    this.busy.set(true);
    const rewards = await this.missions.redeem(mission);
    this.busy.set(false);
    if (!rewards) return;
    if (!rewards.length) return mission.amounthit >= mission.amount ? this.tellClaimed() : undefined;
    // While the answer was out, the guest may have closed this sheet, or another may have come to lie over it.
    await this.host.closest('ion-modal')?.dismiss();
    await this.sheets.open('rewards', { rewards, wrapped });
    this.missions.load().subscribe();
  }

  private tellClaimed(): Promise<void> {
    return this.dialogs.message({ icon: 'info', title: 'referral.You already claimed this reward' });
  }
}

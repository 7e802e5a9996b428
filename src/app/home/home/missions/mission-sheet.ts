/*
 * Lists the missions and carries out the next step of the one that is tapped. nextStep() decides
 * what that is: say that the reward is already claimed, fetch it, or leave for the page where the
 * mission can be done. After a fetch the sheet gives way to the rewards, and the missions are
 * loaded again.
 */
import { Component, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cart, checkmark, flag, gift, heart, mic } from 'ionicons/icons';
import { Edition } from '../../../core/edition';
import { reasonOf } from '../../../core/http/backend';
import { Places } from '../../../core/navigation/places';
import { Dialogs } from '../../../core/overlays/dialogs';
import { injectClose } from '../../../core/overlays/sheets';
import { ReferralMission } from '../../../core/records/people';
import { soundRecords } from '../../../core/records/sound-records';
import { Reward } from '../../../shared/rewards/reward-sheet';
import { injectRewardView } from '../../../shared/rewards/reward-view';
import { CalmTap } from '../../../ui/calm-tap';
import { SheetHead } from '../../../ui/sheet-head';
import { buttonText, nextStep } from './mission';
import { Missions } from './missions';

/**
 * Icons by mission type; a type that is not listed gets the flag. Each name here has to be
 * registered in the constructor.
 */
const icons: Record<string, string> = { sing: 'mic', gift: 'gift', receivegift: 'heart', topup: 'cart' };

/** The missions of a new guest, with how far each has come. */
@Component({
  selector: 'app-mission-sheet',
  imports: [CalmTap, IonIcon, SheetHead, TranslatePipe],
  templateUrl: './mission-sheet.html',
  styleUrl: './mission-sheet.css',
})
export class MissionSheet {
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly places = inject(Places);
  private readonly showRewards = injectRewardView();
  protected readonly missions = inject(Missions);
  protected readonly close = injectClose();
  protected readonly textOf = buttonText;
  /** A reward is being fetched. */
  protected readonly busy = signal(false);

  constructor() {
    addIcons({ cart, checkmark, flag, gift, heart, mic });
  }

  protected iconOf({ type }: ReferralMission): string {
    return icons[type] ?? 'flag';
  }

  /**
   * Stops at the goal: 7 of 5 reads as 5, 3 of 5 as 3.
   */
  protected done({ amount, amounthit }: ReferralMission): number {
    return Math.min(amount, amounthit);
  }

  protected async act(mission: ReferralMission): Promise<void> {
    const step = nextStep(mission, this.edition.name);
    if (step === 'claimed') await this.tellClaimed();
    else if (step === 'redeem' || step === 'show') await this.fetch(mission, step === 'redeem');
    else if (step) {
      // Waits until this sheet is gone before it opens the page, so that it does not stay on top
      // of it.
      await this.close();
      await this.places.open(step.route, step.query);
    }
  }

  /**
   * Wrapped is true for the step 'redeem' and false for 'show'; it is also passed on to the view
   * of the rewards. A lost answer is looked into just for the former, while for 'show' it ends in
   * the error message.
   */
  private async fetch(mission: ReferralMission, wrapped: boolean): Promise<void> {
    this.busy.set(true);
    const outcome = await this.missions.redeem(mission);
    // An answer that got lost may have been a yes.
    const isDone = wrapped && outcome.is === 'lost' && (await this.missions.showsClaimed(mission));
    // Released before any dialog or other sheet opens, so the buttons are not held while the guest
    // reads.
    this.busy.set(false);
    // Goes back through act() with a copy marked as claimed, so that nextStep() chooses what
    // follows. The mission in the list is not altered.
    if (isDone) return this.act({ ...mission, status: 'Claimed' });
    if (outcome.is !== 'accepted') return this.dialogs.message({ icon: 'error', title: reasonOf(outcome) });
    const rewards = soundRecords<Reward>(outcome.reply.data);
    // Accepted but without rewards: with the goal reached, as in 5 of 5, the guest is told it was
    // claimed before; at 3 of 5 nothing is said.
    if (!rewards.length) return mission.amounthit >= mission.amount ? this.tellClaimed() : undefined;
    // While the answer was out, the guest may have closed this sheet.
    await this.close();
    await this.showRewards({ rewards, wrapped });
    // Runs once the call that shows the rewards has finished, and is not waited for.
    this.missions.load().subscribe();
  }

  private tellClaimed(): Promise<void> {
    return this.dialogs.message({ icon: 'info', title: 'referral.You already claimed this reward' });
  }
}

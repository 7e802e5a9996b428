/*
 * Lists the rewards a subscription has just given, each with a picture or else an icon, its
 * translated name and its amount, above a button that closes the sheet. The rewards arrive ready
 * for display, so nothing is worked out here.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { ShownReward } from './rewards';

/** What a subscription has just given. */
@Component({
  selector: 'app-rewards-sheet',
  imports: [IonIcon, TranslatePipe],
  template: `
    <section class="sheet">
      <h2>{{ "new_subscription.You've received" | translate }}</h2>
      @for (reward of rewards(); track $index) {
        <p>
          @if (reward.picture; as picture) {
            <img [src]="picture" alt="" />
          } @else {
            <ion-icon [icon]="reward.icon" aria-hidden="true" />
          }
          <strong>{{ reward.name | translate }}</strong>
          <span class="figures">+{{ reward.amount }}</span>
        </p>
      }
      <button type="button" class="spot" (click)="close()">
        {{ 'new_subscription.Okay' | translate }}
      </button>
    </section>
  `,
  styles: `
    p {
      display: flex;
      align-items: center;
      gap: 14px;
      min-height: 48px;
    }
    img,
    ion-icon {
      width: 32px;
      height: 32px;
      color: var(--accent);
    }
    strong {
      flex: 1;
    }
    .figures {
      font-weight: 700;
      color: var(--done);
    }
  `,
})
export class RewardsSheet {
  /**
   * Required, so the opener has to pass a list; an empty one leaves just the heading and the
   * button. Rows are tracked by index, so two rewards of the same kind can stand side by side.
   */
  readonly rewards = input.required<readonly ShownReward[]>();
  readonly close = injectClose();
}

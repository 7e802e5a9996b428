/*
 * Lists the rewards of the guest that count as 'Redeemed'. The answer of the server goes through
 * rewardsOf into a computed list, which the template draws row by row. When the list is empty, the
 * placeholder takes its place, shows how the load stands and offers to try again.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { goBack } from '../../core/navigation/go-back';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { rewardsOf } from '../bonus-reward';
import { OpenGuild } from '../open-guild';
import { RewardRow } from '../reward-row';

/** All bonuses that the guest has collected. */
@Component({
  selector: 'app-guild-score-activty',
  imports: [IonContent, PageHeader, Placeholder, RewardRow, TranslatePipe],
  template: `
    <ui-page-header [heading]="'guild.Your Activity' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        <div>
          @for (reward of redeemed(); track reward.no) {
            <app-reward-row [reward]="reward" />
          } @empty {
            <ui-placeholder
              nothing="guild.No activity found"
              [state]="loaded.state()"
              (again)="loaded.again()"
            />
          }
        </div>
      </div>
    </ion-content>
  `,
})
export class ChinaGuildScoreActivtyPage {
  private readonly nav = inject(NavController);
  private readonly open = inject(OpenGuild);

  /**
   * The user is read inside the callback, so each body is built with the user of that moment.
   */
  protected readonly loaded = this.open.load<unknown>('/user/getGuildUserUnredeemReward', (guildid) => ({
    guildid,
    userid: this.open.user().uid,
  }));
  /**
   * The answer is typed as unknown, so its shape has to be dealt with in rewardsOf and not here.
   */
  protected readonly redeemed = computed(() => rewardsOf(this.loaded.value(), 'Redeemed'));

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs2/china-guild-score');
  }
}

/*
 * Loads the guest's score and their rewards as two separate requests, so that either can show
 * while the other is still on its way or has failed. The score goes to the template as it came,
 * while the rewards are first narrowed to the redeemed ones. Two further pages, for the levels and
 * for the activity, are reached from here.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward, ribbonOutline } from 'ionicons/icons';
import { goBack } from '../../core/navigation/go-back';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Point } from '../../ui/point';
import { rewardsOf } from '../bonus-reward';
import { LevelBar } from '../level-bar';
import { MemberLine } from '../member-line';
import { OpenGuild } from '../open-guild';
import { RewardRow } from '../reward-row';

/**
 * Every field may be missing, so whoever reads one has to allow for undefined.
 */
export interface GuildMemberScore {
  name?: string;
  picture?: string;
  title_picture?: string;
  svip?: number;
  qidol?: number;
  receivedpoint?: number;
  giftpoint?: number;
  score_badge?: string;
  /**
   * The current and the next level have matching fields: the level itself, its `_extra` and its
   * `_kp`. Only `score_level_total_earned` has no partner.
   */
  score_level_current?: number;
  score_level_current_extra?: number;
  score_level_total_earned?: number;
  score_level_next?: number;
  score_level_next_extra?: number;
  score_level_current_kp?: number;
  score_level_next_kp?: number;
}

/** What the guest has gathered in their guild, and what it has brought them. */
@Component({
  selector: 'app-guild-score',
  imports: [
    DecimalPipe,
    Gem,
    IonContent,
    IonIcon,
    LevelBar,
    MemberLine,
    PageHeader,
    Placeholder,
    Point,
    RewardRow,
    TranslatePipe,
  ],
  templateUrl: './guild-score.page.html',
  styleUrl: './guild-score.page.css',
})
export class ChinaGuildScorePage {
  private readonly nav = inject(NavController);
  private readonly open = inject(OpenGuild);

  /**
   * Takes no number from load(), unlike the rewards below: this body names only the user.
   */
  protected readonly loaded = this.open.load<GuildMemberScore>('/user/guildUserDetail', () => ({
    userid: this.open.user().uid,
  }));
  /**
   * The activity page sends the same body to the same path, so a change to either has to be made
   * in both.
   */
  protected readonly rewards = this.open.load<unknown>('/user/getGuildUserUnredeemReward', (guildid) => ({
    guildid,
    userid: this.open.user().uid,
  }));
  protected readonly redeemed = computed(() => rewardsOf(this.rewards.value(), 'Redeemed'));

  constructor() {
    addIcons({ chevronForward, ribbonOutline });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs/china-profile');
  }

  protected viewLevels(): void {
    void this.nav.navigateForward('china-guild-levels');
  }

  protected toActivity(): void {
    void this.nav.navigateForward('china-guild-score-activty');
  }
}

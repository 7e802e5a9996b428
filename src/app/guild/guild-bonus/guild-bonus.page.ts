import { DecimalPipe } from '@angular/common';
import { Component, computed, effect, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { map } from 'rxjs';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { Sheets } from '../../core/overlays/sheets';
import { ChinaDataService } from '../../core/session/china-data.service';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { showsSoon } from '../../shared/outlet/shows-soon';
import { ChestBox } from '../../shared/rewards/chest-box';
import { Picture } from '../../ui/picture';
import { Point } from '../../ui/point';
import { StageLight } from '../../ui/stage-light';
import { GuildBonusReward, rewardsOf } from '../bonus-reward';
import { GuildChanges } from '../guild-changes';
import { RewardPlate } from '../reward-plate';
import { rewardOf, bonusWorth } from './bonus';

interface GuildBonusRedeemResult {
  name?: string;
  picture?: string;
  current_kp?: number;
  bonus?: number;
}

/** A bonus from the guild, in a chest that the guest opens. */
@Component({
  selector: 'app-guild-bonus',
  imports: [
    ChestBox,
    DecimalPipe,
    IonContent,
    IonIcon,
    Picture,
    Point,
    RewardPlate,
    StageLight,
    TranslatePipe,
  ],
  templateUrl: './guild-bonus.page.html',
  styleUrl: './guild-bonus.page.css',
  providers: [Sheets],
})
export class ChinaGuildBonusPage {
  private readonly backend = inject(Backend);
  private readonly changes = inject(GuildChanges);
  private readonly country = inject(Guest).country;
  private readonly nav = inject(NavController);
  private readonly sheets = inject(Sheets);
  private readonly store = inject(ChinaDataService);
  private readonly translate = inject(TranslateService);

  /** The reward, as JSON text. */
  readonly id = input<string>();
  protected readonly reward = computed(() => rewardOf(this.id()));
  protected readonly redeemed = signal<GuildBonusRedeemResult | undefined>(undefined);
  protected readonly isCollected = signal(false);
  protected readonly worth = computed(() => this.money(this.reward()?.bonus));

  constructor() {
    addIcons({ close });
    effect(() => {
      if (!this.reward()) this.leave();
    });
  }

  protected readonly redeem = async () => {
    const reward = this.reward()!;
    const reply = await this.changes.send<ApiReply<GuildBonusRedeemResult>>(
      '/user/redeemGuildBonus',
      { no: reward.no },
      { answerIfDone: () => this.answerFor(reward) },
    );
    if (reply) this.redeemed.set(reply.data ?? {});
    return !!reply;
  };

  /** Undefined when the guild's list does not show that the guest has the bonus. */
  private async answerFor({
    no,
    bonus,
  }: GuildBonusReward): Promise<ApiReply<GuildBonusRedeemResult> | undefined> {
    const { guildid, name, picture } = this.store.newUserInfo.value;
    const list = this.backend.refresh('/user/getGuildUserUnredeemReward', { guildid });
    const isRedeemed = list.pipe(
      map((rewards) => rewardsOf(rewards, 'Redeemed').some((other) => sameId(other.no, no))),
    );
    if (!(await showsSoon(isRedeemed))) return undefined;
    return { data: { name, picture, bonus, current_kp: this.store.kpointBalance.value } };
  }

  protected leave(): void {
    void this.nav.navigateBack('china-tabs2/china-guild-score');
  }

  protected async share(): Promise<void> {
    const { name, picture: photo, bonus } = this.redeemed() ?? {};
    const text = (key: string): string => this.translate.instant(`guild.${key}`);
    const points = bonus ?? this.reward()?.bonus;
    const content = {
      person: { name, photo, deed: text('received') },
      plate: this.reward()?.badge_frame,
      badge: this.reward()?.chest_open,
      figure: `+${this.money(points)}`,
      lines: [text('Extra Bonus'), `${text('worth')} ${points?.toLocaleString('en-US') ?? ''} K POINT`],
    };
    const closed = await this.sheets.open(() => import('../guild-card').then((m) => m.GuildCard), {
      content,
    });
    if (closed) this.leave();
  }

  private money(bonus: number | undefined): string {
    const { displayCurrency = '', rate } = this.country();
    return `${displayCurrency} ${bonusWorth(bonus, rate)}`.trim();
  }
}

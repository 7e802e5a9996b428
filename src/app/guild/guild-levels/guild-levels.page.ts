/*
 * Lists the score levels of guild members with the points each one asks for and the bonus it
 * brings. Two independent loads meet in the template: the library of tiers, and the user's own
 * score, from which the current level is taken. A tier counts as reached if its number is not
 * above that level. Until the score has arrived the level is 0, so all listed tiers appear locked.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { lockClosed } from 'ionicons/icons';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { goBack } from '../../core/navigation/go-back';
import { soundRecords } from '../../core/records/sound-records';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Point } from '../../ui/point';
import { GuildMemberScore } from '../guild-score/guild-score.page';
import { OpenGuild } from '../open-guild';

/**
 * The tier number identifies the record, tracks it in the loop and is compared with the user's
 * level, so it is the one field that must be there.
 */
interface GuildScoreTier {
  tier: number;
  badge?: string;
  point_from?: number;
  bonus?: number;
}

/** The levels that members can reach, and the bonus that each of them brings. */
@Component({
  selector: 'app-guild-levels',
  imports: [DecimalPipe, IonContent, IonIcon, PageHeader, Placeholder, Point, TranslatePipe],
  template: `
    <ui-page-header [heading]="'guild.Score Levels' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        @for (tier of tiers(); track tier.tier) {
          <article [class.reached]="tier.tier <= reached()">
            <span class="badge">
              <img [src]="tier.badge" alt="" />
              @if (tier.tier > reached()) {
                <ion-icon name="lock-closed" role="img" [attr.aria-label]="'guild.locked' | translate" />
              }
            </span>
            <div>
              <strong class="figures">{{ 'guild.LEVEL' | translate }} {{ tier.tier }}</strong>
              <span class="figures"
                >{{ 'guild.Target' | translate }} {{ tier.point_from | number: '1.0-1' }}<ui-point
              /></span>
              <span class="figures"
                >{{ 'guild.Bonus Reward' | translate }} {{ tier.bonus | number: '1.0-1' }}<ui-point
              /></span>
            </div>
          </article>
        } @empty {
          <ui-placeholder [state]="loaded.state()" (again)="loaded.again()" />
        }
      </div>
    </ion-content>
  `,
  styles: `
    .column {
      gap: 10px;
    }
    article {
      display: flex;
      align-items: center;
      gap: 16px;
      padding: 16px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    .badge {
      position: relative;
      display: grid;
      place-items: center;
      width: 104px;
    }
    img {
      width: 100%;
    }
    article:not(.reached) img {
      filter: grayscale(1) brightness(0.6);
    }
    ion-icon {
      position: absolute;
      right: -6px;
      bottom: -6px;
      padding: 6px;
      border-radius: 50%;
      background: var(--raised);
    }
    div:not(.column) {
      display: grid;
      gap: 3px;
    }
    div > span {
      display: inline-flex;
      align-items: center;
      gap: 5px;
      font-size: 0.875rem;
      color: var(--text-2);
    }
    .reached > div {
      opacity: 0.75;
    }
  `,
})
export class ChinaGuildLevelsPage {
  private readonly backend = inject(Backend);
  private readonly nav = inject(NavController);
  private readonly open = inject(OpenGuild);

  /**
   * Its state and `again` also drive the placeholder, which stands in whenever there is no tier to
   * list, be it during loading or after a failure.
   */
  protected readonly loaded = loading(() =>
    this.backend.read<GuildScoreTier[]>('/user/guildLevelLibrary', { country: 'china' }),
  );
  /**
   * Leaves out tier 0 and anything below: of 0, 1 and 2 only 1 and 2 are listed. As `reached`
   * falls back to 0, a tier 0 would otherwise look reached to someone without a score.
   */
  protected readonly tiers = computed(() =>
    soundRecords<GuildScoreTier>(this.loaded.value(), 'tier').filter(({ tier }) => tier > 0),
  );
  /**
   * Asks by user id and ignores the guild number that `load` offers to this function. The id is
   * read when the function is called, not when the page is built.
   */
  private readonly score = this.open.load<GuildMemberScore>('/user/guildUserDetail', () => ({
    userid: this.open.user().uid,
  }));
  /**
   * Accepts the level as number or text, so "3" gives 3. A missing or unreadable level would
   * become NaN, against which both comparisons in the template are false: a tier would be greyed
   * out yet have no lock. The fallback to 0 prevents that.
   */
  protected readonly reached = computed(() => Number(this.score.value()?.score_level_current) || 0);

  constructor() {
    // Registered in camel case, found by the template as `lock-closed`.
    addIcons({ lockClosed });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs2/china-guild-score');
  }
}

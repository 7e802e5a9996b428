/*
 * Builds the card for a user who has reached a new level in the guild. Level, badge, percentage
 * and bonus come from the level notice in the session store, the person and the guild from the
 * user info, and the card follows both. The template leaves out a level text, percentage or bonus
 * that is empty or zero, and puts a ribbon where there is no badge.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { ribbon } from 'ionicons/icons';
import { goBack } from '../../core/navigation/go-back';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Point } from '../../ui/point';
import { CardContent } from '../guild-card';
import { LevelUp, levelText } from '../level-up';

/** The guest has reached a new level in their guild. */
@Component({
  selector: 'app-guild-levelup',
  imports: [DecimalPipe, IonIcon, LevelUp, Point, TranslatePipe],
  template: `
    <app-level-up [card]="card()" (left)="back()">
      @if (risen().badge; as badge) {
        <img class="badge" [src]="badge" alt="" />
      } @else {
        <ion-icon class="badge" name="ribbon" aria-hidden="true" />
      }
      @if (card().figure; as level) {
        <p class="level figures">{{ level }}</p>
      }
      @if (risen().percentage; as percentage) {
        <p class="second">{{ 'guild.beaten' | translate: { percentage } }}</p>
      }
      @if (risen().bonus; as bonus) {
        <h3>{{ 'guild.Accumulated Bonus' | translate }}</h3>
        <p class="benefit figures"><ui-point />+{{ bonus / 100 | number: '1.0-1' }}</p>
      }
    </app-level-up>
  `,
  styleUrl: '../level-up.css',
})
export class ChinaGuildLevelupPage {
  private readonly nav = inject(NavController);
  private readonly store = inject(ChinaDataService);
  /**
   * The template divides `bonus` by 100 before it shows it, so 250 reads +2.5.
   */
  protected readonly risen = this.store.newGuildUserLevelInfo.signal;

  private readonly deed = translate('guild.has achieved');
  private readonly level = translate('guild.Level');
  /**
   * Joins the notice, the user info and the two translated texts. All four are read as signals in
   * here, so a change in any of them gives a new card.
   */
  protected readonly card = computed<CardContent>(() => {
    const { name, picture: photo, guilddetails } = this.store.newUserInfo.signal();
    const { badge, new_level } = this.risen();
    // Without guild details the `guild` field takes their undefined value, so the card has no
    // guild at all instead of one without name and photo.
    return {
      person: { name, photo, deed: String(this.deed()) },
      badge,
      figure: levelText(this.level(), new_level),
      guild: guilddetails && { name: guilddetails.guild_name, photo: guilddetails.guild_photo },
    };
  });

  constructor() {
    // Needed for the fallback only, when the notice has no badge.
    addIcons({ ribbon });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs2/china-guild-score');
  }
}

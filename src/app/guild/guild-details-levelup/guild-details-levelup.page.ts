/*
 * Builds the card for a guild that has risen to a new level, out of the level notice and the user
 * info in the session store. Both are signals, so emblem, benefits and card are derived again
 * whenever one of them changes. The emblem and the level text serve twice: in the card content
 * handed to the level-up component and in the markup placed inside it.
 */
import { Component, computed, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { goBack } from '../../core/navigation/go-back';
import { GuildBenefit } from '../../core/records/guild';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { GuildEmblem } from '../guild-emblem';
import { CardContent } from '../guild-card';
import { LevelUp, levelText } from '../level-up';

/** The guest's guild has reached a new level. */
@Component({
  selector: 'app-guild-details-levelup',
  imports: [GuildEmblem, LevelUp, TranslatePipe],
  template: `
    <app-level-up [card]="card()" (left)="back()">
      <app-guild-emblem [photo]="emblem().photo" [name]="emblem().name" />
      <h2>{{ emblem().name }}</h2>
      @if (card().figure; as level) {
        <p class="level figures">{{ level }}</p>
      }
      @if (benefits().length) {
        <h3>{{ 'guild.Unlocked' | translate }}</h3>
        @for (benefit of benefits(); track $index) {
          <p class="benefit">{{ benefit.title }}</p>
        }
      }
    </app-level-up>
  `,
  styleUrl: '../level-up.css',
})
export class ChinaGuildDetailsLevelupPage {
  private readonly nav = inject(NavController);
  private readonly store = inject(ChinaDataService);
  protected readonly guild = this.store.newGuildLevelInfo.signal;
  /** The guest's own guild, where no notice has told of one. */
  protected readonly emblem = computed(() => {
    // The empty object keeps the destructuring from throwing for a user without guild details;
    // name and photo are then undefined.
    const { guild_name: name, guild_photo: photo } = this.store.newUserInfo.signal().guilddetails ?? {};
    // Details in the notice win as a whole. If they have a name but no photo, the photo is not
    // borrowed from the user info.
    return this.guild().guild_details ?? { name, photo };
  });
  protected readonly benefits = computed(() =>
    soundRecords<GuildBenefit>(this.guild().benefit_display, 'title'),
  );

  private readonly title = translate('guild.GUILD LEVEL UP');
  private readonly level = translate('guild.Level');
  /**
   * The two texts are read as signals in here, so the card is rebuilt when a translation changes.
   */
  protected readonly card = computed<CardContent>(() => ({
    title: String(this.title()),
    emblem: this.emblem(),
    figure: levelText(this.level(), this.guild().new_level),
  }));

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-guild-details-level');
  }
}

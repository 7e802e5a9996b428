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
import { GuildBenefit } from '../../core/records/guild';
import { soundRecords } from '../../core/records/sound-records';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { GuildEmblem } from '../guild-emblem';
import { LevelBar } from '../level-bar';
import { OpenGuild } from '../open-guild';

interface GuildLevelEntry {
  level: number;
  exp?: number;
  benefit_display?: GuildBenefit[];
}

/** All levels that a guild can reach, and what each of them brings. */
@Component({
  selector: 'app-guild-details-level',
  imports: [DecimalPipe, GuildEmblem, IonContent, IonIcon, LevelBar, PageHeader, Placeholder, TranslatePipe],
  templateUrl: './guild-details-level.page.html',
  styleUrl: './guild-details-level.page.css',
})
export class ChinaGuildDetailsLevelPage {
  private readonly backend = inject(Backend);
  private readonly nav = inject(NavController);
  protected readonly guild = inject(OpenGuild).record;

  protected readonly loaded = loading(() =>
    // Whatever the country is: there is one ladder.
    this.backend.read<GuildLevelEntry[]>('/user/getGuildLevelLibrary', { country: 'malaysia' }),
  );
  /** Every guild has the first level. */
  protected readonly levels = computed(() =>
    soundRecords<GuildLevelEntry>(this.loaded.value(), 'level')
      .slice(1)
      .map((entry) => {
        const { level } = this.guild();
        const isReached = level !== undefined && Number(level) >= Number(entry.level);
        const benefits = soundRecords<GuildBenefit>(entry.benefit_display, 'title');
        return { ...entry, benefits, isReached, isLocked: level !== undefined && !isReached };
      }),
  );

  constructor() {
    addIcons({ lockClosed });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs2/china-guild-details');
  }
}

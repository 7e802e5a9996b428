/*
 * Celebrates a new level with its badge and bonus, and on closing marks it as seen. What was
 * reached is computed from live signals, out of the level library in the China edition and out of
 * the guest's record otherwise. The mark goes to the realtime database for the international
 * edition only.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Guest } from '../../core/user/guest';
import { Close } from '../../ui/close';

/**
 * The common shape that both editions are brought to, so the template needs no distinction. The
 * bonus is in percent.
 */
interface Reached {
  level?: number;
  badge?: string;
  bonus: number;
}

/** The guest has sung themselves to a new level. */
@Component({
  selector: 'app-sing-level',
  imports: [Close, IonContent, TranslatePipe],
  template: `
    <ion-content [scrollY]="false">
      <div class="stage">
        <ui-close (closed)="close()" />
        <h1>{{ 'sing-level.LEVEL UP' | translate }}</h1>
        <div class="badge">
          @if (reached().badge; as badge) {
            <img [src]="badge" alt="" />
          }
        </div>
        <p class="level">{{ 'sing-level.Level' | translate }} {{ reached().level }}</p>
        <h2>{{ 'sing-level.Reward' | translate }}</h2>
        <p class="reward">
          {{ 'sing-level.Bonus' | translate }}
          <strong class="figures">{{ reached().bonus }} %</strong>
        </p>
      </div>
    </ion-content>
  `,
  styleUrl: './sing-level.page.css',
})
export class SingLevelPage {
  private readonly china = inject(ChinaDataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly guest = inject(Guest);
  private readonly isChina = inject(Edition).is('china');
  private readonly places = inject(Places);

  /** China tells the bonus of the level reached, the international edition that of the next one. */
  protected readonly reached = computed((): Reached => {
    if (this.isChina) {
      const { user_level } = this.china.userLevel.signal();
      // Tiers are compared strictly as numbers, hence the conversion. A level not known yet
      // becomes NaN, which equals no tier, so no entry is found.
      const entry = this.china.userLevelLibrary.signal().find(({ tier }) => tier === Number(user_level));
      // The library counts the bonus on top of a base of 100: an entry of 115 shows as 15 %.
      // Without an entry it is 0 rather than -100.
      const bonus = entry ? entry.bonus - 100 : 0;
      return { level: user_level, badge: entry?.badge, bonus };
    }
    const { user_level, user_level_badge, user_level_next_level_bonus } = this.guest.user();
    // A record without a bonus for a next level shows 0 %.
    return { level: user_level, badge: user_level_badge, bonus: user_level_next_level_bonus ?? 0 };
  });

  /** Without a connection the mark is set later; nobody waits for it. */
  protected close(): void {
    const uid = this.guest.uid();
    // Without a uid there is no path to write to, so the page just closes.
    if (!this.isChina && uid) {
      // Not awaited, so the page closes at once. The catch keeps a refused write from ending as an
      // unhandled rejection; the level then remains unmarked.
      this.database
        .set(dbPath('users', uid, 'new_userleveltrigger', 'seen'), true)
        .catch(() => console.warn('The new level comes again.'));
    }
    void this.places.back();
  }
}

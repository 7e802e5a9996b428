/*
 * Fills a page with the celebration of a level: the heading, whatever the parent projects, and a
 * footer that leads to the leaderboard or opens a card for sharing. Closing only emits left, so
 * the parent decides where the guest goes next. levelText helps to write the line about the level:
 * 'Level' and 3 give 'Level 3', while 0 or no level gives an empty text.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { Sheets } from '../core/overlays/sheets';
import { Close } from '../ui/close';
import { StageLight } from '../ui/stage-light';
import { CardContent } from './guild-card';

/** Nothing where no notice has told of a level. */
export const levelText = (word: string, level?: number) => (level ? `${word} ${level}` : '');

/** Celebrates a new level; what it is about is projected. */
@Component({
  selector: 'app-level-up',
  imports: [Close, IonContent, IonFooter, StageLight, TranslatePipe],
  template: `
    <ion-content>
      <ui-stage-light slot="fixed" />
      <div class="column">
        <ui-close (closed)="left.emit()" />
        <h1>{{ 'guild.LEVEL UP' | translate }}</h1>
        <ng-content />
      </div>
    </ion-content>
    <ion-footer class="ion-no-border">
      <div class="ways">
        <button type="button" class="quiet" (click)="toLeaderboard()">
          {{ 'guild.View Leaderboard' | translate }}
        </button>
        <button type="button" class="spot" (click)="share()">{{ 'guild.Share' | translate }}</button>
      </div>
    </ion-footer>
  `,
  styles: `
    :host {
      display: contents;
    }
    .column {
      align-items: center;
      padding-top: calc(12px + var(--ion-safe-area-top));
      text-align: center;
    }
    ui-close {
      align-self: flex-end;
      margin-right: -10px;
    }
    .ways {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 8rem), 1fr));
      gap: 10px;
      max-width: 560px;
      margin-inline: auto;
      padding: 12px var(--side) calc(16px + var(--ion-safe-area-bottom));
    }
  `,
})
export class LevelUp {
  private readonly nav = inject(NavController);
  private readonly sheets = inject(Sheets);

  /**
   * Handed to the sheet as its content; it is read at the tap, so the latest value is shared.
   */
  readonly card = input.required<CardContent>();
  /**
   * Nothing here navigates on closing, so a parent that does not listen leaves the guest on the
   * page.
   */
  readonly left = output();

  protected toLeaderboard(): void {
    void this.nav.navigateForward('china-guild-leaderboard');
  }

  protected share(): void {
    // The card component is imported at the tap, which keeps its code out of the first load; from
    // the same module only a type is used above.
    void this.sheets.open(() => import('./guild-card').then((m) => m.GuildCard), { content: this.card() });
  }
}

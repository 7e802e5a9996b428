/*
 * Shows two rankings of the outlet, gifters and singers, under a segment that switches between
 * them. Each has its own loading from OutletBoards, and the selected tab decides which one feeds
 * the rows, the placeholder and its retry. The tab starts from the type input, changes with a tap
 * and is written back to the address. Entering the page again refreshes what has already arrived.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { translatedChoices } from '../../core/texts/translated-choices';
import { countryGemName } from '../../shared/payments/gems';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Point } from '../../ui/point';
import { RankedRow } from '../../ui/ranked-row';
import { Segment } from '../../ui/segment';
import { Board, OutletBoards } from './outlet-boards';

/** Who has given the most at the outlet, and who has sung best. */
@Component({
  selector: 'app-leaderboard',
  imports: [DecimalPipe, IonContent, PageHeader, Placeholder, Point, RankedRow, Segment, TranslatePipe],
  template: `
    <ui-page-header [heading]="'leaderboard.Leaderboard' | translate" (back)="places.back()" />
    <ion-content>
      <div class="column">
        <ui-segment
          [choices]="tabs()"
          [value]="tab()"
          [label]="'leaderboard.Leaderboard' | translate"
          (valueChange)="selectTab($event)"
        />
        <div>
          @for (row of rows(); track row.uid) {
            <button type="button" [class]="'place-' + ($index + 1)" (click)="userProfile(row.uid)">
              <ui-ranked-row [place]="$index + 1" [name]="row.name" [picture]="row.picture" [line]="row.song">
                @if (tab() === 'singer') {
                  {{ row.sum | number: '1.0-3' }} <ui-point />
                } @else {
                  <span class="gems">
                    {{ row.sum | number: '1.0-3' }} <span class="second">{{ unit() }}</span>
                  </span>
                }
              </ui-ranked-row>
            </button>
          } @empty {
            <ui-placeholder [state]="board().state()" (again)="board().again()" />
          }
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    button {
      display: block;
      width: 100%;
      margin-bottom: 8px;
      padding-inline: 14px;
      border-radius: var(--corner-m);
      background: var(--tint, var(--card));
    }
    /* One below the other, so that names have their room. */
    .gems {
      display: grid;
      justify-items: end;
      line-height: 1.25;
    }
    .gems .second {
      font-size: 0.6875rem;
      font-weight: 600;
    }
    .place-1 {
      --tint: rgb(255 203 44 / 24%);
    }
    .place-2 {
      --tint: rgb(233 233 233 / 20%);
    }
    .place-3 {
      --tint: rgb(168 71 0 / 34%);
    }
  `,
})
export class LeaderboardPage {
  private readonly outlet = inject(OutletBoards);
  private readonly router = inject(Router);
  protected readonly places = inject(Places);

  readonly type = input<string>();
  /**
   * Linked rather than computed, because selectTab also sets it. A later change of the type input
   * overrides that choice; any type but 'singer' means the gifters.
   */
  protected readonly tab = linkedSignal((): Board => (this.type() === 'singer' ? 'singer' : 'supporter'));
  protected readonly tabs = translatedChoices([
    ['supporter', 'leaderboard.Top Gifters'],
    ['singer', 'leaderboard.Top Singers'],
  ]);

  /**
   * One loading per board, so that a failure of one leaves the other usable. The keys must match
   * the values of Board and of the tabs, since the tab is used as the index.
   */
  private readonly boards = {
    supporter: loading(() => this.outlet.load('supporter'), undefined, { staysCurrent: true }),
    singer: loading(() => this.outlet.load('singer'), undefined, { staysCurrent: true }),
  };
  /**
   * Hands out the loading itself rather than its value, so the template's retry reaches the board
   * on show.
   */
  protected readonly board = computed(() => this.boards[this.tab()]);
  /**
   * No value yet counts as no rows, and the template then falls to the placeholder, which is also
   * what an empty board shows.
   */
  protected readonly rows = computed(() => this.board().value() ?? []);
  protected readonly unit = countryGemName();

  /** Back from somebody's profile, the boards may have moved on. */
  ionViewWillEnter(): void {
    // A board still on its way is not asked twice, which also covers the first time the page is
    // entered. One that failed waits for the retry of its placeholder.
    for (const board of Object.values(this.boards)) if (board.state() === 'there') board.again();
  }

  /** The address names the board, for whoever comes back to it. */
  protected selectTab(type: string): void {
    // The segment emits plain text. The cast holds as long as the choices in tabs carry only
    // values of Board.
    this.tab.set(type as Board);
    // The empty command list keeps the path and changes the query alone, which afterwards holds
    // nothing but type. Replacing the entry keeps switches of the tab out of the history, so going
    // back leaves the page instead of stepping through them.
    void this.router.navigate([], { queryParams: { type }, replaceUrl: true });
  }

  protected userProfile(uid: string): void {
    void this.places.open('chat-profile', { uid });
  }
}

/*
 * Ranks the guests of one campaign by their total and opens a guest's profile on a tap. The rows
 * follow the id input through Campaigns.board, while the picture comes from its input or else from
 * the campaign, loaded separately. Places are numbered by position, so the order of the rows as
 * they arrive is the ranking. An answer without rows shows an invitation, and anything short of an
 * answer shows the placeholder with its retry.
 */
import { DecimalPipe } from '@angular/common';
import { Component, ElementRef, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { trophyOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { Gem } from '../../ui/gem';
import { PicturePage } from '../../ui/picture-page';
import { Placeholder } from '../../ui/placeholder';
import { RankedRow } from '../../ui/ranked-row';
import { Campaigns } from '../campaign';

/** Who has topped up the most in a campaign. */
@Component({
  selector: 'app-event-leaderboard',
  imports: [DecimalPipe, Gem, IonIcon, PicturePage, Placeholder, RankedRow, TranslatePipe],
  template: `
    <ui-picture-page [picture]="picture() || campaign.value()?.picture" (back)="back()">
      @if (leaderboard.value()?.length) {
        <h1>{{ 'leaderboard.Leaderboard' | translate }}</h1>
        <div>
          @for (row of leaderboard.value(); track row.uid) {
            <button type="button" (click)="userProfile(row.uid)">
              <ui-ranked-row [place]="$index + 1" [name]="row.name" [picture]="row.picture">
                {{ row.total | number: '1.0-1' }} <ui-gem />
              </ui-ranked-row>
            </button>
          }
        </div>
      } @else if (leaderboard.state() === 'there') {
        <div class="nobody">
          <ion-icon name="trophy-outline" aria-hidden="true" />
          <strong>{{ 'event-leaderboard.No data yet...' | translate }}</strong>
          <span class="second">{{ 'event-leaderboard.Reload now and be the top 1!' | translate }}</span>
        </div>
      } @else {
        <ui-placeholder [state]="leaderboard.state()" (again)="leaderboard.again()" />
      }
    </ui-picture-page>
  `,
  styles: `
    :host {
      --picture-height: 295px;
    }
    h1 {
      font-size: 1.5rem;
    }
    button {
      display: block;
      width: 100%;
    }
    button + button {
      border-top: 1px solid var(--line);
    }
    .nobody {
      display: grid;
      justify-items: center;
      gap: 8px;
      padding-block: 24px;
      text-align: center;
    }
    ion-icon {
      font-size: 44px;
      color: var(--kpoint);
    }
  `,
})
export class EventLeaderboardPage {
  private readonly campaigns = inject(Campaigns);
  /**
   * Kept to find out, at the time of a tap, whether the page sits in a modal.
   */
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly places = inject(Places);
  protected readonly back = injectClose(inject(Edition).path('package2'));

  readonly id = input<string | number>();
  readonly picture = input<string>();
  protected readonly campaign = loading(() => this.campaigns.current());
  /**
   * The id is the source of this loading and reaches the loader as its argument; it may be
   * undefined, which board() accepts and passes on.
   */
  protected readonly leaderboard = loading((id) => this.campaigns.board(id), this.id, {
    staysCurrent: true,
  });

  constructor() {
    // Ionicons finds an icon by name only once it is registered; trophyOutline becomes the
    // 'trophy-outline' of the template.
    addIcons({ trophyOutline });
  }

  /** As a sheet it would lie over the profile. */
  protected async userProfile(uid: string): Promise<void> {
    // closest() looks upwards from the page's own element and gives null when the page was opened
    // as a place, which then stays where it is to come back to. In a modal the closing is awaited,
    // so the profile opens after it.
    if (this.host.closest('ion-modal')) await this.back();
    await this.places.open('chat-profile', { uid });
  }
}

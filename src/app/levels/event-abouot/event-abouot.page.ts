/*
 * Shows the picture and terms of a campaign, with a button that leads on to its leaderboard.
 * Picture and terms handed in as inputs win over those that Campaigns loads; in the China edition
 * the inputs are the sole source, as current() gives an empty campaign there.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { FormattedText } from '../../ui/formatted-text';
import { PicturePage } from '../../ui/picture-page';
import { Placeholder } from '../../ui/placeholder';
import { Campaigns } from '../campaign';

/** What a top-up campaign is about. The China shop opens it over itself. */
@Component({
  selector: 'app-event-abouot',
  imports: [FormattedText, PicturePage, Placeholder, TranslatePipe],
  template: `
    <ui-picture-page [picture]="picture() || campaign.value()?.picture" (back)="back()">
      <h1 class="unseen">{{ 'package2.What is this campaign about?' | translate }}</h1>
      @if (terms(); as terms) {
        <ui-formatted-text [html]="terms" />
      } @else if (campaign.state() !== 'there') {
        <ui-placeholder [state]="campaign.state()" (again)="campaign.again()" />
      }
      <button foot type="button" class="spot" (click)="toLeaderboard()">
        {{ 'event-abouot.View Leaderboard' | translate }}
      </button>
    </ui-picture-page>
  `,
  styles: `
    :host {
      --picture-height: 295px;
    }
  `,
})
export class EventAbouotPage {
  private readonly campaigns = inject(Campaigns);
  private readonly edition = inject(Edition);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);
  protected readonly back = injectClose(this.edition.path('package2'));

  readonly id = input<string | number>();
  readonly picture = input<string>();
  readonly tnc = input<string>();
  protected readonly campaign = loading(() => this.campaigns.current());
  /**
   * While this is empty the template looks at the loading state instead, so a campaign that is
   * there but has no terms shows neither text nor placeholder.
   */
  protected readonly terms = computed(() => this.tnc() || this.campaign.value()?.tnc);

  /**
   * Internationally the leaderboard is opened as a place and gets the id alone, since it loads the
   * picture itself.
   */
  protected async toLeaderboard(): Promise<void> {
    const id = this.id();
    const picture = this.picture();
    if (!this.edition.is('china')) return void this.places.open('event-leaderboard', { id });
    // This page closes first, so that the leaderboard doesn't come to lie on top of it. Id and
    // picture were read before the wait and go along as inputs, because the leaderboard can't load
    // a picture in China.
    await this.back();
    const board = () =>
      import('../event-leaderboard/event-leaderboard.page').then((m) => m.EventLeaderboardPage);
    void this.sheets.open(board, { id, picture }, { size: 'page' });
  }
}

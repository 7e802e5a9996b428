/*
 * Congratulates the guest on leading a quarter, either as singer or as gifter. All inputs are
 * optional texts, and computed signals turn them into translation keys and numbers for the
 * template. The guest comes from the session, not from the inputs.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { trophy } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import { Close } from '../../ui/close';
import { Picture } from '../../ui/picture';

/**
 * Counted from zero: season '1' gives Apr-Jun. '3', a missing season and a text like 'x', which
 * becomes NaN, all miss the list and give Oct-Dec, which is why the fourth quarter isn't in it.
 */
const quarters = ['Jan-Mar', 'Apr-Jun', 'Jul-Sep'];

/** The quarter that a season's number stands for; whatever else it is, the last one. */
const quarterOf = (season: string | undefined) => quarters[Number(season ?? 3)] ?? 'Oct-Dec';

/** Nobody has given more in a quarter of the year, or sung better. */
@Component({
  selector: 'app-leaderboard-popup',
  imports: [Close, DecimalPipe, IonContent, IonIcon, Picture, TranslatePipe],
  templateUrl: './leaderboard-popup.page.html',
  styleUrl: './leaderboard-popup.page.css',
})
export class LeaderboardPopupPage {
  protected readonly user = inject(Guest).user;

  readonly season = input<string>();
  readonly type = input<string>();
  readonly point = input<string>();
  readonly earn = input<string>();

  protected readonly isSinger = computed(() => this.type() === 'singer');
  /**
   * Any type but 'singer', a missing one included, counts as gifter.
   */
  protected readonly rank = computed(
    () => `leaderboard-popup.${this.isSinger() ? 'topsinger' : 'topgifter'}`,
  );
  protected readonly displayMonth = computed(() => `leaderboard-popup.${quarterOf(this.season())}`);
  protected readonly points = computed(() => amountOf(this.point()));
  protected readonly earned = computed(() => amountOf(this.earn()));
  protected readonly back = injectClose(inject(Edition).tab('profile'));

  constructor() {
    addIcons({ trophy });
  }
}

/**
 * Keeps NaN and Infinity away from the template: '120' gives 120, 'abc' gives undefined. '0' is a
 * text with content and stays 0, so a real zero differs from a missing amount.
 */
function amountOf(text: string | undefined): number | undefined {
  const amount = text ? Number(text) : NaN;
  return Number.isFinite(amount) ? amount : undefined;
}

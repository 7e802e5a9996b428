/*
 * Turns a status text into an icon, a translated word and a tone, for a button whose subject the
 * parent fills in. All three come from one lookup, and the tone reaches the styles as the name of
 * a CSS variable, which colours both the background and the first icon.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, chevronForward, closeCircle, time } from 'ionicons/icons';

/**
 * The keys must match the status letter for letter; "complete" in small letters would miss. The
 * tone 'careful' ends up as var(--careful).
 */
const looks: Record<string, { word: string; icon: string; tone: string }> = {
  Pending: { word: 'singearn.pending', icon: 'time', tone: 'careful' },
  Complete: { word: 'singearn.successful', icon: 'checkmark-circle', tone: 'done' },
};
const declined = { word: 'singearn.reject', icon: 'close-circle', tone: 'wrong' };

/** How the guest's application stands. Its content says what it is about. */
@Component({
  selector: 'button[appApplicationCard]',
  imports: [IonIcon, TranslatePipe],
  template: `
    <ion-icon [name]="look().icon" aria-hidden="true" />
    <span>
      <span class="small-text second"><ng-content /></span>
      <strong>{{ look().word | translate }}</strong>
    </span>
    <ion-icon class="more" name="chevron-forward" aria-hidden="true" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 14px;
      min-height: 72px;
      padding: 12px 16px;
      border-radius: var(--corner-m);
      background: color-mix(in srgb, var(--tone) 16%, var(--card));
      text-align: start;
    }
    span {
      flex: 1;
      display: grid;
    }
    ion-icon {
      font-size: 1.75rem;
      color: var(--tone);
    }
    .more {
      font-size: 1.125rem;
      color: var(--text-3);
    }
  `,
  host: { type: 'button', '[style.--tone]': "'var(--' + look().tone + ')'" },
})
export class ApplicationCard {
  readonly status = input<string | undefined>('', { alias: 'appApplicationCard' });
  /**
   * 'Pending' finds its look; undefined becomes '', finds nothing and shows as declined, as does a
   * status without an entry. The card therefore suits only an application that exists.
   */
  protected readonly look = computed(() => looks[this.status() ?? ''] ?? declined);

  constructor() {
    addIcons({ checkmarkCircle, chevronForward, closeCircle, time });
  }
}

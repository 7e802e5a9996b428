/*
 * Shows a strip with a title and two buttons: one opens the `wrapped` page, the other asks for the
 * strip to go away. The component keeps no state and doesn't hide itself, so the parent has to
 * listen to `dismiss` and remove it.
 */
import { Component, inject, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close, sparkles } from 'ionicons/icons';
import { Places } from '../../../core/navigation/places';

/** At the turn of the year: what the guest has sung in it. */
@Component({
  selector: 'app-year-banner',
  imports: [IonIcon, TranslatePipe],
  template: `
    <ion-icon name="sparkles" aria-hidden="true" />
    <strong>{{ 'wrapped.is here' | translate }}</strong>
    <button type="button" class="quiet small" (click)="places.open('wrapped')">
      {{ 'wrapped.View now' | translate }}
    </button>
    <button
      type="button"
      class="round"
      [attr.aria-label]="'home2.Close' | translate"
      (click)="dismiss.emit()"
    >
      <ion-icon name="close" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 10px;
      min-height: 73px;
      padding: 8px 4px 8px 16px;
      border-radius: var(--corner-m);
      background: linear-gradient(100deg, #4b2a86, #a12763);
    }
    strong {
      flex: 1;
      line-height: 1.25;
    }
    .quiet {
      background: #ffffff26;
      color: inherit;
    }
  `,
})
export class YearBanner {
  protected readonly places = inject(Places);
  /**
   * Carries no value; the event itself is the whole message.
   */
  readonly dismiss = output();

  constructor() {
    // Registers the icons under the names that the template uses, so that ion-icon finds them
    // without fetching a file.
    addIcons({ close, sparkles });
  }
}

/*
 * Plays the tutorial clips named in the edition's settings and closes when they are done or the
 * guest skips them. China's edition takes them from the app settings, the other from the country
 * settings.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { ClipSlides } from '../../ui/clip-slides';

/** The operator's short films on how the evening goes. */
@Component({
  selector: 'app-tutorial',
  imports: [ClipSlides, TranslatePipe],
  template: `
    <button type="button" class="link" (click)="close()">{{ 'tutorial.skip' | translate }}</button>
    <h1>{{ 'tutorial.welcome' | translate }}</h1>
    <ui-clip-slides [clips]="clips()" (done)="close()" />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      justify-content: start;
      padding: calc(8px + var(--ion-safe-area-top)) var(--side) calc(24px + var(--ion-safe-area-bottom));
      background: var(--room);
    }
    .link {
      align-self: end;
    }
    h1 {
      margin: 4px 0 20px;
      text-align: center;
    }
    ui-clip-slides {
      flex: 1;
    }
  `,
})
export class TutorialPage {
  private readonly edition = inject(Edition);
  readonly close = injectClose(this.edition.tab('profile'));

  /**
   * Holds the signal itself, not its present value, so that clips which arrive with later settings
   * still show. It uses `edition`, which must therefore be declared first.
   */
  private readonly settings = this.edition.is('china')
    ? this.edition.store.appSettings.signal
    : this.edition.store.countrySettings.signal;
  /**
   * Settings without a tutorial give an empty list.
   */
  protected readonly clips = computed(() => this.settings().tutorial ?? []);
}

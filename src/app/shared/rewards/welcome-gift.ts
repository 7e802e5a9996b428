import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { Gem } from '../../ui/gem';

/** The gems that a new user finds on the first visit. */
@Component({
  selector: 'app-welcome-gift',
  imports: [Gem, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-gem />
      <h2>{{ 'welcome-gift.Welcome Gift' | translate }}</h2>
      <p class="second">{{ 'welcome-gift.Thank you for joining us' | translate }}</p>
      <strong class="figures">{{ gems() }} KG</strong>
      <button type="button" class="spot" (click)="close(true)">
        {{ 'welcome-gift.Claim' | translate }}
      </button>
    </div>
  `,
  styles: `
    .sheet {
      text-align: center;
    }
    ui-gem {
      align-self: center;
      font-size: 4rem;
    }
    strong {
      font: 700 1.75rem var(--heading);
      color: var(--kgem);
    }
  `,
})
export class WelcomeGift {
  readonly close = injectClose<true>();
  readonly gems = input(0);
}

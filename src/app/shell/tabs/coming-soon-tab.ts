import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { StageLight } from '../../ui/stage-light';

/** Stands in for a tab whose page is still to come. */
@Component({
  selector: 'app-coming-soon-tab',
  imports: [IonContent, StageLight, TranslatePipe],
  template: `
    <ion-content>
      <ui-stage-light slot="fixed" />
      <div class="column">
        <svg viewBox="0 0 120 120" fill="none" stroke="currentColor" stroke-width="3" aria-hidden="true">
          <ellipse cx="60" cy="104" rx="42" ry="7" fill="#ff7a9c26" stroke="none" />
          <path d="M60 58v44M44 103h32" stroke-linecap="round" />
          <rect x="46" y="14" width="28" height="44" rx="14" fill="#1f1930" />
          <path d="M46 34h28M46 42h28M60 14v44" opacity="0.45" />
        </svg>
        <h1>{{ 'swal.Coming Soon' | translate }}</h1>
      </div>
    </ion-content>
  `,
  styles: `
    .column {
      align-items: center;
      justify-content: center;
      text-align: center;
    }
    svg {
      width: 120px;
      color: var(--accent);
    }
  `,
})
export class ComingSoonTab {}

/*
 * Shows a button that names the guest's SVIP level, or invites them to unlock one when
 * standing.svip() gives nothing. Either way a tap opens the same sheet, which tells the two kinds
 * of guest apart itself.
 */
import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { Sheets } from '../../../core/overlays/sheets';
import { Standing } from '../../../shared/people/standing';

/**
 * A function and not a promise, so the sheet's code is not loaded with the row but when this is
 * called. Later calls get the module already loaded.
 */
const svipSheet = () => import('./svip-sheet').then((m) => m.SvipSheet);

/** The guest's SVIP level, or the way to one. China edition. */
@Component({
  selector: 'app-svip-row',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" (click)="open()">
      @if (standing.svip(); as tier) {
        <span class="figures">SVIP {{ tier.level }}</span>
      } @else {
        {{ 'svip.unlock' | translate }}
      }
      <ion-icon name="chevron-forward" aria-hidden="true" />
    </button>
  `,
  styles: `
    button {
      position: relative;
      display: flex;
      align-items: center;
      gap: 4px;
      font-size: 0.8125rem;
      font-weight: 600;
      line-height: 1.4;
      color: var(--text-2);
    }
    /* The finger finds more than the eye sees. */
    button::after {
      content: '';
      position: absolute;
      inset: -6px 0 -16px;
    }
    ion-icon {
      color: var(--text-3);
    }
  `,
})
export class SvipRow {
  private readonly sheets = inject(Sheets);
  protected readonly standing = inject(Standing);

  constructor() {
    addIcons({ chevronForward });
  }

  protected open(): void {
    // Nothing here waits for the sheet, so the promise is dropped on purpose.
    void this.sheets.open(svipSheet);
  }
}

import { DecimalPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { injectClose } from '../../core/overlays/sheets';
import { byDay } from '../../core/records/by-day';
import { soundRecords } from '../../core/records/sound-records';
import { Redemption } from '../../core/records/user';
import { DayPipe } from '../../core/texts/day';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';

/** What the guest has redeemed, day by day, and what it cost. */
@Component({
  selector: 'app-marketplacehistory',
  imports: [DayPipe, DecimalPipe, IonContent, PageHeader, Placeholder, TranslatePipe],
  template: `
    <ui-page-header [heading]="'marketplacehistory.My History' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        @for (day of days(); track day.date) {
          <section>
            <h2>{{ day.date | day }}</h2>
            @for (row of day.records; track $index) {
              <article>
                <strong class="two-lines">
                  {{ 'marketplace.redeemed' | translate }} {{ row.title }}
                  {{ 'marketplace.voucher' | translate }}
                </strong>
                <span class="second small-text">{{ 'marketplace.K Store Voucher' | translate }}</span>
                <span class="figures small-text cost">
                  - {{ row.kpoint ?? 0 | number: '1.0-3' }} K POINT
                </span>
              </article>
            }
          </section>
        } @empty {
          <ui-placeholder
            icon="moon-outline"
            nothing="marketplacehistory.nothing"
            [rows]="10"
            [state]="redemptions.state()"
            (again)="redemptions.again()"
          />
        }
      </div>
    </ion-content>
  `,
  styles: `
    section {
      display: grid;
      gap: 8px;
    }
    h2 {
      font-size: 0.875rem;
      color: var(--text-2);
    }
    article {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 4px 12px;
      padding: 14px 16px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    strong {
      grid-column: 1 / -1;
    }
    .cost {
      color: var(--kpoint);
    }
  `,
})
export class MarketplacehistoryPage {
  private readonly backend = inject(Backend);
  private readonly country = inject(Edition).country();
  readonly back = injectClose(inject(Edition).tab('profile'));

  protected readonly redemptions = loading(() =>
    this.backend.read<Redemption[]>(
      '/api/getRedemptionByUid',
      { country: this.country },
      { verdict: 'ignored' },
    ),
  );
  protected readonly days = computed(() => byDay(soundRecords<Redemption>(this.redemptions.value(), 'date')));
}

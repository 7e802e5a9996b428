/*
 * Tells a guest how many K GEM are still missing before they become an SVIP, and offers a way to
 * the packages and one to the page about SVIP benefits. The missing sum is computed from the
 * guest's signal, so it follows a change of the balance while the sheet is up. Both ways out run
 * through one method, which closes the sheet before it navigates.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Gem } from '../../ui/gem';
import { EmblemIcon } from './emblem-icon';
import { emblemOf } from './emblems';
import { Guest } from '../../core/user/guest';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { countryGemName } from '../payments/gems';

/** The K GEM that it takes to become an SVIP. */
const firstLevel = 10_000;

/** For a guest who wants an express slot, which only SVIPs get. */
@Component({
  selector: 'app-svip-offer',
  imports: [DecimalPipe, EmblemIcon, Gem, TranslatePipe],
  template: `
    <div class="sheet">
      <app-emblem-icon [emblem]="emblem" />
      <h2>{{ 'home2.express' | translate }}</h2>
      <p class="second">{{ 'home2.oh no' | translate }}</p>
      <p class="price">
        {{ 'home2.top up' | translate }}
        <strong class="figures">
          <ui-gem aria-hidden="true" /> {{ missing() | number: '1.0-1' }} {{ gemName() }}
        </strong>
        {{ 'home2.enjoy' | translate }}
      </p>
      <button type="button" class="spot" (click)="topUp()">{{ 'home2.top up now' | translate }}</button>
      <button type="button" class="link" (click)="leaveFor('svip-benefits')">
        {{ 'home2.what is SVIP' | translate }}
      </button>
      <button type="button" class="link" (click)="close()">{{ 'home2.Close' | translate }}</button>
    </div>
  `,
  styles: `
    .sheet {
      text-align: center;
    }
    app-emblem-icon {
      --size: 76px;
      align-self: center;
    }
    .price {
      padding: 18px;
      border-radius: var(--corner-m);
      background: var(--raised);
    }
    strong {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 6px;
      margin-block: 4px;
      font: 700 1.375rem/1.3 var(--heading);
    }
  `,
})
export class SvipOffer {
  private readonly isChina = inject(Edition).is('china');
  private readonly places = inject(Places);
  protected readonly close = injectClose();
  private readonly user = inject(Guest).user;

  protected readonly emblem = emblemOf('express');
  protected readonly gemName = countryGemName();
  protected readonly missing = computed(() => {
    const { svip, svip_total_kgem = 0 } = this.user();
    // The total inside the svip record comes first, then the one on the user itself, then 0. With
    // 9,250 the guest sees 750; from 10,000 on the difference would be zero or less, so it is held
    // at 0.
    return Math.max(0, firstLevel - (svip?.svip_total_kgem ?? svip_total_kgem));
  });

  protected topUp(): Promise<void> {
    // In China the page opens with an empty query; elsewhere the query carries the tab.
    return this.leaveFor('package2', this.isChina ? {} : { tab: 'package' });
  }

  protected async leaveFor(route: string, query = {}): Promise<void> {
    // The page opens only once the closing has resolved; should the closing fail, nothing is
    // opened.
    await this.close();
    await this.places.open(route, query);
  }
}

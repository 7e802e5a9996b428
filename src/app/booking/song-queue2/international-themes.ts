import { Injectable, computed, inject } from '@angular/core';
import { SsoService } from '../../core/account/sso.service';
import { DataService } from '../../core/session/data.service';
import { storedOutlet } from '../../core/session/here';
import { Theme } from './theme';
import { Themes } from './themes';

@Injectable()
export class InternationalThemes extends Themes {
  private readonly sso = inject(SsoService);
  private readonly settings = inject(DataService).countrySettings.signal;
  protected readonly offersRandom = computed(() => !!this.settings().showRandomTheme);

  protected async fetch(): Promise<Theme[]> {
    const outlet = storedOutlet.read();
    const { status, data } = await this.sso.getPlayerTheme(this.edition.country(), outlet);
    if (status !== 'SUCCESS') return [];
    return data.map(({ id, owned, price, name, nameDisplay, thumbnail, previewLink }) => ({
      ...{ no: id, owned, name, nameDisplay, thumbnail, preview: previewLink },
      price: owned === 1 ? 0 : price,
      cost: price,
    }));
  }

  protected order({ no }: Theme): object {
    return { no, country: this.edition.country() };
  }

  /** Guests there start with the outlet's first theme each time. */
  protected override remembersChoice(): boolean {
    return !['taiwan', 'china'].includes(this.edition.country());
  }
}

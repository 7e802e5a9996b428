/*
 * Loads the themes of the outlet from the player account service and reshapes them into the common
 * Theme. A reply without success becomes an error of the stream, so it is not mistaken for an
 * empty list.
 */
import { Injectable, computed, inject } from '@angular/core';
import { Observable, defer, map } from 'rxjs';
import { PlayerTheme, SsoService } from '../../core/account/sso.service';
import { soundRecords } from '../../core/records/sound-records';
import { DataService } from '../../core/session/data.service';
import { Theme } from './theme';
import { Themes } from './themes';

@Injectable()
export class InternationalThemes extends Themes {
  private readonly sso = inject(SsoService);
  private readonly settings = inject(DataService).countrySettings.signal;
  /**
   * Computed from the settings signal, so the offer follows when the country settings change; a
   * missing setting counts as no.
   */
  protected readonly offersRandom = computed(() => !!this.settings().showRandomTheme);

  protected fetch(): Observable<Theme[]> {
    const { country, location } = this.here;
    // The service is called on subscription and not before, and again for each new subscription.
    return defer(() => this.sso.getPlayerTheme(country, location)).pipe(
      map(({ status, data }) => {
        if (status !== 'SUCCESS') throw new Error('There are no themes.');
        return soundRecords<PlayerTheme>(data, 'id').map(themeOf);
      }),
    );
  }

  protected order({ no }: Theme): object {
    return { no, country: this.here.country };
  }

  /** Guests there start with the outlet's first theme each time. */
  protected override remembersChoice(): boolean {
    return !['taiwan', 'china'].includes(this.here.country);
  }
}

/**
 * An owned theme, marked by exactly 1, is free now but keeps its cost: a price of 30 gives price 0
 * and cost 30, while any other mark gives 30 for both.
 */
function themeOf({ id, owned, price, name, nameDisplay, thumbnail, previewLink }: PlayerTheme): Theme {
  return {
    no: id,
    owned,
    name,
    nameDisplay,
    thumbnail,
    preview: previewLink,
    price: owned === 1 ? 0 : price,
    cost: price,
  };
}

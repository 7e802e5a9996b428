/*
 * Fetches the themes that suit the type of place the page was opened for and reshapes each record
 * into the common Theme. The page provides itself as the BookingAddress, so the address is
 * injected late and read when fetch runs.
 */
import { Injectable, Signal, signal } from '@angular/core';
import { Observable, map } from 'rxjs';
import { injectLater } from '../../core/inject-later';
import { soundRecords } from '../../core/records/sound-records';
import { Theme } from './theme';
import { Themes } from './themes';

interface ChinaBookingTheme {
  no: number;
  name: string;
  nameDisplay?: string;
  thumbnail: string;
  picture?: string;
  preview_link?: string | null;
  price_lifetime: number;
  owned: number;
}

/** What kind of place the page was opened for. */
export abstract class BookingAddress {
  abstract readonly type: Signal<string>;
}

@Injectable()
export class ChinaThemes extends Themes {
  private readonly address = injectLater(BookingAddress);
  protected readonly offersRandom = signal(false);

  protected fetch(): Observable<Theme[]> {
    return this.backend
      .read('/user/getTheme', { type: this.address().type() }, { here: true, verdict: 'needed' })
      .pipe(map((themes) => soundRecords<ChinaBookingTheme>(themes, 'no').map(themeOf)));
  }

  /**
   * This backend expects the theme number under the name id.
   */
  protected order({ no }: Theme): object {
    return { id: no, country: 'china' };
  }
}

/**
 * An owned theme costs nothing now but keeps its full price as cost: a price_lifetime of 50 gives
 * price 0 and cost 50 when owned is 2, and 50 for both when owned is 0.
 */
function themeOf(theme: ChinaBookingTheme): Theme {
  const { no, owned, name, nameDisplay, thumbnail, picture, preview_link, price_lifetime } = theme;
  return {
    no,
    owned,
    name,
    nameDisplay,
    thumbnail,
    picture,
    preview: preview_link,
    price: owned > 0 ? 0 : price_lifetime,
    cost: price_lifetime,
  };
}

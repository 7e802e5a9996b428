import { Injectable, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { storedOutlet } from '../../core/session/here';
import { Theme } from './theme';
import { Themes } from './themes';

interface ChinaBookingTheme {
  no: number;
  name: string;
  nameDisplay?: string;
  thumbnail: string;
  preview_link?: string | null;
  price_lifetime: number;
  owned: number;
}

@Injectable()
export class ChinaThemes extends Themes {
  protected readonly offersRandom = signal(false);

  protected async fetch(type: string): Promise<Theme[]> {
    const request = { country: 'china', location: storedOutlet.read(), type };
    const url = `${this.edition.api}/user/getTheme`;
    const reply = await firstValueFrom(this.http.post<ApiReply<ChinaBookingTheme[]>>(url, request));
    const themes = (accepted(reply) && reply.data) || [];
    return themes.map(({ no, owned, name, nameDisplay, thumbnail, preview_link, price_lifetime }) => ({
      ...{ no, owned, name, nameDisplay, thumbnail, preview: preview_link },
      price: owned > 0 ? 0 : price_lifetime,
      cost: price_lifetime,
    }));
  }

  protected order({ no }: Theme): object {
    return { id: no, country: 'china' };
  }
}

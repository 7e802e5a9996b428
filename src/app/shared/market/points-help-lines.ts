import { formatNumber } from '@angular/common';
import { Signal, computed, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { dayText } from '../../core/texts/day';
import { Languages } from '../../core/texts/languages';
import { Points } from './product';

const usual = { kgem: 'K GEM', kpoint: 'K POINT', hpoint: 'HONOR POINT' };
const keys = {
  kpoint: { expiry: 'marketplace.expiry', spend: 'marketplace.spend', extend: 'marketplace.extend' },
  hpoint: { expiry: 'marketplace.expiry2', spend: 'marketplace.spend2', extend: 'marketplace.extend2' },
};

/** How many there are and until when, how one gets more, and how they last longer. */
export function pointsHelp(kind: Signal<Points | undefined>): Signal<string[]> {
  const edition = inject(Edition);
  const languages = inject(Languages);
  const translate = inject(TranslateService);
  const { store, user } = edition;

  return computed(() => {
    const points = kind();
    if (!points) return [];
    const own = { ...usual, ...store.countrySettings.signal().currency };
    // International texts name the points by their country's word only where that is about the country.
    const names = edition.is('china') ? own : usual;
    const { expiry, spend, extend } = keys[points];
    const language = languages.current();
    const sum = formatNumber(store[`${points}Balance`].signal(), 'en-US', '1.0-3');
    const until = user.signal()[`${points}_expiry`];
    return [
      until && `${sum} ${translate.instant(expiry, names)} ${dayText(until, 'day', language)}`,
      translate.instant(spend, names),
      translate.instant(extend, own),
    ].filter(Boolean) as string[];
  });
}

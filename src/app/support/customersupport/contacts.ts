import { whatsappBaseUrl } from '../../../environments/constants';
import { isOff } from '../../core/is-on';
import { Franchise } from '../../core/records/settings';

/** What the China edition calls the house itself. */
const headquarters = 'karviohqmalaysia';

export interface Contact {
  outlet: Franchise;
  address: string;
  /** Those without an address are shown where the edition has the same ones for all. */
  links: { icon: string; label: string; url?: string }[];
}

/** Where guests of a country can turn to: open outlets, those that are still tried out first. */
export function contacts(outlets: Franchise[], country: string): Contact[] {
  return outlets
    .filter((outlet) => outlet.country === country.toLowerCase() && isOff(outlet.private))
    .toSorted((a, b) => Number(b.test ?? 0) - Number(a.test ?? 0))
    .map((outlet) => ({
      outlet,
      address: (outlet.fulladdress ?? '').replaceAll('_b', '\n'),
      links: [
        ...linksOf(outlet),
        { icon: 'logo-facebook', label: 'Facebook', url: outlet.facebook },
        { icon: 'logo-instagram', label: 'Instagram', url: outlet.instagram },
      ].filter(({ url }) => url),
    }));
}

/** The headquarters first, wherever they are. */
export function chinaContacts(outlets: Franchise[]): Contact[] {
  const house = outlets.find(({ key }) => key === headquarters);
  const others = outlets.filter(({ key, country }) => key !== headquarters && country === 'china');
  return [...(house ? [house] : []), ...others].map((outlet) => ({
    outlet,
    address: outlet.fulladdress ?? '',
    links: linksOf(outlet),
  }));
}

function linksOf({ phone, google, waze }: Franchise): Contact['links'] {
  const chat = phone && `${whatsappBaseUrl}/${encodeURIComponent(phone)}?text=`;
  return [
    { icon: 'logo-whatsapp', label: 'WhatsApp', url: chat },
    { icon: 'map', label: 'Map', url: google },
    { icon: 'car', label: 'Waze', url: waze },
  ];
}

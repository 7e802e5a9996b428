import { Franchise } from '../../core/records/settings';
import { byDistance } from '../distance';

export interface OutletTab {
  name: 'karvio' | 'certified' | 'event';
  label: string;
  /** What the label calls the chain. */
  KARVIO: string;
  outlets: Franchise[];
}

const isSet = (flag: unknown) => Number(flag) === 1;

/** Every outlet in one tab, the nearest first; at the same distance those of the home country first. */
export function outletTabs(outlets: Franchise[], home: string): OutletTab[] {
  const isAtHome = ({ country }: Franchise) => country?.toLowerCase() === home.toLowerCase();
  const sorted = [...outlets].sort((a, b) => Number(isAtHome(b)) - Number(isAtHome(a))).sort(byDistance);
  const partners = sorted.filter(({ type_event, karvio }) => !type_event && !karvio);
  return [
    tab(
      'karvio',
      'KARVIO',
      sorted.filter(({ type_event, karvio }) => !type_event && karvio),
    ),
    ...(partners.length ? [tab('certified', 'KARVIO', partners)] : []),
    tab(
      'event',
      '',
      sorted.filter(({ type_event }) => type_event),
    ),
  ];
}

/** The China edition keeps the order received, and lists an event outlet a second time where it belongs. */
export function chinaOutletTabs(outlets: Franchise[]): OutletTab[] {
  return [
    tab(
      'karvio',
      ' ',
      outlets.filter(({ karvio }) => isSet(karvio)),
    ),
    tab(
      'certified',
      'KARVIO',
      outlets.filter(({ karvio }) => !isSet(karvio)),
    ),
    tab(
      'event',
      '',
      outlets.filter(({ type_event }) => isSet(type_event)),
    ),
  ];
}

const labels = {
  karvio: 'landingpage2.flagship',
  certified: 'landingpage2.partner',
  event: 'landingpage2.event',
};

function tab(name: OutletTab['name'], KARVIO: string, outlets: Franchise[]): OutletTab {
  return { name, label: labels[name], KARVIO, outlets };
}

/** The outlets whose name, followed by the country, contains the keyword. */
export function matching(outlets: Franchise[], keyword: string): Franchise[] {
  return outlets.filter(({ name, country }) =>
    `${name ?? ''}${country ?? ''}`.toLowerCase().includes(keyword.toLowerCase()),
  );
}

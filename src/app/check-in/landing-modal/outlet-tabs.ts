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
  const events = sorted.filter(({ type_event }) => type_event);
  const others = sorted.filter(({ type_event }) => !type_event);
  const own = others.filter(({ karvio }) => karvio);
  const partners = others.filter(({ karvio }) => !karvio);
  return [tab('karvio', own), ...(partners.length ? [tab('certified', partners)] : []), tab('event', events)];
}

/** The China edition keeps the order received, and lists an event outlet a second time where it belongs. */
export function chinaOutletTabs(outlets: Franchise[]): OutletTab[] {
  const own = outlets.filter(({ karvio }) => isSet(karvio));
  const partners = outlets.filter(({ karvio }) => !isSet(karvio));
  const events = outlets.filter(({ type_event }) => isSet(type_event));
  return [tab('karvio', own, ' '), tab('certified', partners), tab('event', events)];
}

const labels = {
  karvio: 'landingpage2.flagship',
  certified: 'landingpage2.partner',
  event: 'landingpage2.event',
};

function tab(name: OutletTab['name'], outlets: Franchise[], KARVIO = 'KARVIO'): OutletTab {
  return { name, label: labels[name], KARVIO, outlets };
}

/** The outlets whose name, followed by the country, contains the keyword. */
export function outletsMatching(outlets: Franchise[], keyword: string): Franchise[] {
  return outlets.filter(({ name, country }) =>
    `${name ?? ''}${country ?? ''}`.toLowerCase().includes(keyword.toLowerCase()),
  );
}

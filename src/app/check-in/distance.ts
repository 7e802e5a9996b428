import { EditionName } from '../core/edition';
import { Franchise } from '../core/records/settings';
import { Position } from '../device/location';

const radians = Math.PI / 180;
const kmPerDegree = 60 * 1.1515 * 1.609344;
const earthRadiusKm = 6371;
const nearKm = 0.2;

const placeOf = ({ lat, long }: Franchise): Position => ({ latitude: Number(lat), longitude: Number(long) });

/** Kilometres over the earth's surface; only this tells whether an outlet is near. */
export function kmBetween(a: Position, b: Position): number {
  const from = a.latitude * radians;
  const to = b.latitude * radians;
  const across = Math.cos((a.longitude - b.longitude) * radians);
  const cosine = Math.sin(from) * Math.sin(to) + Math.cos(from) * Math.cos(to) * across;
  return (Math.acos(Math.min(1, cosine)) / radians) * kmPerDegree;
}

/** Kilometres as guests see them, and as lists are sorted. */
const shownKm: Record<EditionName, (a: Position, b: Position) => number> = {
  international(a, b) {
    const height = Math.sin(((b.latitude - a.latitude) * radians) / 2) ** 2;
    const width = Math.sin(((b.longitude - a.longitude) * radians) / 2) ** 2;
    const chord = height + Math.cos(a.latitude * radians) * Math.cos(b.latitude * radians) * width;
    return 2 * earthRadiusKm * Math.atan2(Math.sqrt(chord), Math.sqrt(1 - chord));
  },
  china: (a, b) => 111 * Math.hypot(b.longitude - a.longitude, b.latitude - a.latitude),
};

/** The outlets with their distance from the guest. */
export function measured(outlets: Franchise[], guest: Position, edition: EditionName): Franchise[] {
  const known = guest.latitude && guest.longitude;
  return outlets.map((outlet) => {
    const km = Math.round(shownKm[edition](placeOf(outlet), guest) * 10) / 10;
    return { ...outlet, distance: known && Number.isFinite(km) ? km : 'N/A' };
  });
}

const kmOf = ({ distance }: Franchise) => (typeof distance === 'number' ? distance : Infinity);

/** The nearest first; those without a distance come last, in the order received. */
export function byDistance(a: Franchise, b: Franchise): number {
  return kmOf(a) === kmOf(b) ? 0 : kmOf(a) - kmOf(b);
}

/** The outlets that the guest stands at, the nearest first. The China edition's list tells no opening hours. */
export function outletsAround(outlets: Franchise[], guest: Position, edition: EditionName): Franchise[] {
  return outlets
    .filter(({ status, open }) => status && (open || edition === 'china'))
    .filter((outlet) => kmBetween(guest, placeOf(outlet)) < nearKm)
    .sort(byDistance);
}

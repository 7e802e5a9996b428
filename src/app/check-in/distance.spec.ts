/*
 * Pins down how far outlets are from the guest, how that is shown and sorted, and which outlets
 * count as the place where the guest stands. The helper makes an outlet in service, open and at
 * the guest's own position, so each test names only the fields that matter to it.
 */
import { Franchise } from '../core/records/settings';
import { byDistance, kmBetween, measured, outletsAround } from './distance';

const outlet = (fields: Partial<Franchise>) =>
  ({ id: 'A', lat: 3.15, long: 101.7, status: 1, open: 1, ...fields }) as Franchise;
const guest = { latitude: 3.15, longitude: 101.7 };

describe('distances', () => {
  it('an outlet is near below 200 m, whatever the rounded distance says', () => {
    // At about 111.19 km per degree, 0.0017 degrees are 0.189 km and 0.0018 are 0.2001 km: either
    // side of the limit, though both round to 0.2.
    const outlets = [outlet({ id: 'near', lat: 3.1517 }), outlet({ id: 'far', lat: 3.1518 })];
    expect(outletsAround(outlets, guest, 'international').map(({ id }) => id)).toEqual(['near']);
    expect(measured(outlets, guest, 'international').map(({ distance }) => distance)).toEqual([0.2, 0.2]);
    expect(kmBetween(guest, { ...guest, latitude: 4.15 })).toBeCloseTo(111.18957696, 6);
    // The arccosine is imprecise close to 1, so the same place may come out slightly above zero.
    expect(kmBetween(guest, guest)).toBeCloseTo(0, 3);
  });

  it('only outlets in service count, and in the international edition only open ones', () => {
    const outlets = [outlet({ id: 'closed', open: 0 }), outlet({ id: 'gone', status: 0 })];
    expect(outletsAround(outlets, guest, 'international')).toEqual([]);
    expect(outletsAround(outlets, guest, 'china').map(({ id }) => id)).toEqual(['closed']);
  });

  it('the China edition shows a flat distance', () => {
    const [abroad] = measured(
      [outlet({ lat: 40, long: 116 })],
      { latitude: 40, longitude: 117 },
      'international',
    );
    const [china] = measured([outlet({ lat: 40, long: 116 })], { latitude: 40, longitude: 117 }, 'china');
    // At latitude 40 a degree of longitude shrinks to 111.19 * cos(40°), about 85.2 km; the flat
    // formula keeps 111.
    expect([abroad.distance, china.distance]).toEqual([85.2, 111]);
  });

  it('without a usable position or place there is none, and such outlets come last in their order', () => {
    // A latitude of exactly 0 counts as no position.
    expect(measured([outlet({})], { latitude: 0, longitude: 101 }, 'international')[0].distance).toBe('N/A');
    // A missing latitude becomes NaN and then 'N/A', which sorts as Infinity; two such outlets
    // compare as equal and keep their order.
    const outlets = [
      outlet({ id: 'lost', lat: undefined }),
      outlet({ id: 'far', lat: 3.3 }),
      outlet({ id: 'also lost', lat: undefined }),
      outlet({ id: 'near' }),
    ];
    const sorted = measured(outlets, guest, 'international').sort(byDistance);
    expect(sorted.map(({ id }) => id)).toEqual(['near', 'far', 'lost', 'also lost']);
  });
});

import { countryAt } from './location';

describe('the country at a position', () => {
  it('tells territories and close neighbours apart', async () => {
    const places = [
      { latitude: 22.288, longitude: 114.16 }, // on the harbour of Hong Kong
      { latitude: 22.54, longitude: 114.06 }, // Shenzhen
      { latitude: 1.4927, longitude: 103.76 }, // Johor Bahru
      { latitude: 1.445, longitude: 103.77 }, // the north of Singapore
    ];
    expect(await Promise.all(places.map(countryAt))).toEqual(['HK', 'CN', 'MY', 'SG']);
    await expect(countryAt({ latitude: 0, longitude: 0 })).rejects.toThrow();
  });
});

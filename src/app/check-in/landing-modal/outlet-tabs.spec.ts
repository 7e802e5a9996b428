/*
 * Checks how outlets are spread over the tabs in each edition, and how the search matches them.
 * Tabs are compared as an object from tab name to the outlet names joined by spaces, so one
 * expectation covers both the membership and the order within a tab.
 */
import { Franchise } from '../../core/records/settings';
import { OutletTab, chinaOutletTabs, outletsMatching, outletTabs } from './outlet-tabs';

const outlet = (name: string, fields: Partial<Franchise> = {}) =>
  ({ name, country: 'malaysia', karvio: 1, ...fields }) as Franchise;
const inTabs = (tabs: OutletTab[]) =>
  Object.fromEntries(tabs.map(({ name, outlets }) => [name, outlets.map((each) => each.name).join(' ')]));

describe('the tabs of the outlet list', () => {
  it('hold every outlet once, the nearest first, at the same distance those of the home country', () => {
    const outlets = [
      outlet('far', { distance: 3.1 }),
      outlet('abroad', { distance: 1, country: 'Singapore' }),
      outlet('home', { distance: 1, country: 'Malaysia' }),
      outlet('near', { distance: 0.4 }),
      outlet('party', { type_event: 1, distance: 0 }),
    ];
    // There is no certified key, since that tab appears only when there are partners; the empty
    // event tab below shows that the others stay.
    expect(inTabs(outletTabs(outlets, 'malaysia'))).toEqual({
      karvio: 'near home abroad far',
      event: 'party',
    });
    const partner = outlet('friend', { karvio: 0 });
    expect(inTabs(outletTabs([partner], 'malaysia'))).toEqual({ karvio: '', certified: 'friend', event: '' });
  });

  it('keep the order received in the China edition, with events a second time where they belong', () => {
    const outlets = [
      outlet('far', { distance: 3.1 }),
      outlet('near', { distance: 0.4, type_event: 1 }),
      outlet('friend', { karvio: undefined, type_event: 1 }),
    ];
    expect(inTabs(chinaOutletTabs(outlets))).toEqual({
      karvio: 'far near',
      certified: 'friend',
      event: 'near friend',
    });
  });

  it('are searched by the name with the country right behind it, in any case', () => {
    const outlets = [outlet('Riverside'), outlet('Lantern Yard', { country: undefined })];
    const found = (keyword: string) => outletsMatching(outlets, keyword).map(({ name }) => name);
    // The searched text is "riversidemalaysia", so a keyword may run across the end of the name.
    expect(found('SideMal')).toEqual(['Riverside']);
    expect(found('')).toHaveLength(2);
    // A missing country adds nothing to the searched text, not the word "undefined".
    expect(found('undefined')).toEqual([]);
  });
});

/*
 * Checks which tab chinaTabs puts in second place for different country settings.
 */
import { CountrySettings } from '../../core/records/settings';
import { chinaTabs } from './china-tabs';

describe('the second tab of the China edition', () => {
  const news = { unreadChat: false, activeVoucher: true };
  // Cuts off Home in front and Chats and Profile at the end, which leaves an empty list or the one
  // tab in question.
  const second = (country: CountrySettings) => chinaTabs(country, news).slice(1, -2);

  it('is the store or the way to earn, and neither until the country has said so', () => {
    expect(second({})).toEqual([]);
    expect(second({ sing_2_earn: 1 })).toMatchObject([{ path: 'china-singearn' }]);
    expect(second({ sing_2_earn: 0 })).toMatchObject([
      { path: 'china-marketplace', disabled: false, dot: true },
    ]);
    // Here the store keeps its place but is disabled; when showMarketplace is absent, as above, it
    // stays enabled.
    expect(second({ sing_2_earn: 0, showMarketplace: 0 })).toMatchObject([{ disabled: true }]);
  });
});

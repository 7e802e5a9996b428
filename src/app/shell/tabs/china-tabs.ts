import { isOff, isOn } from '../../core/is-on';
import { CountrySettings } from '../../core/records/settings';
import { Tab } from './tab-bar';

interface News {
  unreadChat: boolean;
  activeVoucher: boolean;
}

/** The country has a store, or a way to earn by singing; until it has said which, neither shows. */
export function chinaTabs(country: CountrySettings, { unreadChat, activeVoucher }: News): Tab[] {
  const store: Tab = {
    path: 'china-marketplace',
    label: 'tabs.Store',
    icon: 'bag',
    disabled: isOff(country.showMarketplace),
    dot: activeVoucher,
  };
  const earn: Tab = { path: 'china-singearn', label: 'tabs.Earn', icon: 'trophy' };
  const earns = country.sing_2_earn;
  const second = earns == null ? [] : isOn(earns) ? [earn] : [store];
  return [
    { path: 'china-home', label: 'tabs.Home', icon: 'home' },
    ...second,
    { path: 'china-chat', label: 'tabs.Chats', icon: 'chatbubbles', dot: unreadChat },
    { path: 'china-profile', label: 'tabs.Profile', icon: 'person' },
  ];
}

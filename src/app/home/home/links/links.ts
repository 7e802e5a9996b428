/*
 * Lists the shortcuts of both editions as plain data, in the order in which QuickLinks shows them
 * after leaving out those that are switched off.
 */
import { EditionName } from '../../../core/edition';
import { CountrySettings } from '../../../core/records/settings';

/**
 * The route is also the key by which the template tracks a link, so it must be unique within a
 * list. An icon has to be registered in QuickLinks as well.
 */
export interface Link {
  text: string;
  icon: string;
  tint: string;
  route: string;
  /** The switch of the country without which there is none. */
  needs?: keyof CountrySettings;
}

/**
 * Has no text, since the two editions word it differently.
 */
const discover = { icon: 'compass', tint: '#45c7e8', route: 'explore-people2' };
const celebration: Link = {
  text: 'home2.Celebration',
  icon: 'beer',
  tint: '#ff7a9c',
  route: 'beer2',
  needs: 'showBeer',
};

export const links: Record<EditionName, Link[]> = {
  international: [
    { text: 'home2.My Bag', icon: 'bag-handle', tint: '#ffb648', route: 'marketplacereward' },
    { text: 'home2.Collection', icon: 'albums', tint: '#b996ff', route: 'gallery' },
    { text: 'home2.Discover', ...discover },
    { text: 'home2.Sung tonight', icon: 'moon', tint: '#8fa8ff', route: 'history-list' },
    { text: 'home2.My recordings', icon: 'mic', tint: '#3ddc97', route: 'my-records' },
    celebration,
  ],
  china: [
    { text: 'home2.Discover People', ...discover },
    {
      text: 'home2.Wanted songs',
      icon: 'megaphone',
      tint: '#ff9f6b',
      route: 'requestsong',
      needs: 'requestSong',
    },
    { text: 'home2.Parties', icon: 'balloon', tint: '#b48cff', route: 'roomlist', needs: 'showParty' },
    celebration,
  ],
};

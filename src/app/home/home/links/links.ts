import { EditionName } from '../../../core/edition';

export interface Link {
  text: string;
  icon: string;
  tint: string;
  route: string;
}

const discover = { icon: 'compass', tint: '#45c7e8', route: 'explore-people2' };
/** Only where the house serves drinks. */
export const celebration: Link = {
  text: 'home2.Celebration',
  icon: 'beer',
  tint: '#ff7a9c',
  route: 'beer2',
};

/** Only where guests may say what they would like to hear. */
export const songBoard: Link = {
  text: 'home2.Wanted songs',
  icon: 'megaphone',
  tint: '#ff9f6b',
  route: 'requestsong',
};

export const links: Record<EditionName, Link[]> = {
  international: [
    { text: 'home2.My Bag', icon: 'bag-handle', tint: '#ffb648', route: 'marketplacereward' },
    { text: 'home2.Collection', icon: 'albums', tint: '#b996ff', route: 'gallery' },
    { text: 'home2.Discover', ...discover },
    celebration,
  ],
  china: [{ text: 'home2.Discover People', ...discover }, songBoard, celebration],
};

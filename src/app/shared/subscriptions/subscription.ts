import { isOn } from '../../core/is-on';

/** A plan as the account service sells it: its pictures and colours are listed one by one. */
export interface Product {
  id: number | string;
  name?: string;
  /** Short, to choose by. */
  label?: string;
  description?: string;
  /** In hundredths of the currency. */
  price?: number;
  currency?: string;
  thumbnail?: string;
  rewards?: { key: string; value: string }[];
  isOwned?: boolean;
  isClaimed?: boolean | number;
  /** One for each day that was claimed. */
  checkins?: unknown[];
  artworks?: Record<string, string>[];
}

export interface Subscription {
  product?: Pick<Product, 'id'>;
}

/** A plan as pages show it. */
export interface Plan extends Omit<Product, 'artworks' | 'rewards'> {
  /** A formatted text. */
  privileges: string;
  look: { background?: string; name?: string; text?: string; bar?: string };
}

export function planOf({ artworks = [], rewards = [], ...product }: Product): Plan {
  const { background, title_color: name, text_color: text, bar_color: bar } = merged(artworks);
  const privileges = rewards.find(({ key }) => key === 'REMARK')?.value ?? '';
  return { ...product, privileges, look: { background: asBackground(background), name, text, bar } };
}

export interface SubscriptionState {
  active: boolean;
  /** Something that the subscription gives waits to be fetched. */
  claimable?: boolean;
  /** What is subscribed to, as it wants to be shown. */
  thumbnail?: string;
  background?: string;
  colour?: string;
}

export function subscriptionState(subscriptions: Subscription[], products: Product[]): SubscriptionState {
  if (!subscriptions.length || !products.length) return { active: false };
  const own = subscriptions.map(({ product }) => products.find(({ id }) => id === product?.id));
  const artworks = merged(own[0]?.artworks);
  return {
    active: true,
    claimable: own.some((product) => product?.isClaimed != null && !isOn(product.isClaimed)),
    thumbnail: own[0]?.thumbnail,
    background: asBackground(artworks['background']),
    colour: artworks['text_color'],
  };
}

const merged = (artworks: Product['artworks'] = []): Record<string, string | undefined> =>
  Object.assign({}, ...artworks);

/** The address of a picture, or a colour. */
function asBackground(artwork?: string): string | undefined {
  return artwork && /^https?:/.test(artwork) ? `center / cover url(${JSON.stringify(artwork)})` : artwork;
}

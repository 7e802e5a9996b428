import { isOn } from '../../core/is-on';

/** The account service lists a product's pictures and colours one by one. */
export interface Product {
  id: number | string;
  thumbnail?: string;
  isClaimed?: boolean | number;
  artworks?: Record<string, string>[];
}

export interface Subscription {
  product?: Pick<Product, 'id'>;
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
  const artworks = Object.assign({}, ...(own[0]?.artworks ?? []));
  return {
    active: true,
    claimable: own.some((product) => product?.isClaimed != null && !isOn(product.isClaimed)),
    thumbnail: own[0]?.thumbnail,
    background: asBackground(artworks.background),
    colour: artworks.text_color,
  };
}

/** The address of a picture, or a colour. */
function asBackground(artwork?: string): string | undefined {
  return artwork && /^https?:/.test(artwork) ? `center / cover url(${JSON.stringify(artwork)})` : artwork;
}

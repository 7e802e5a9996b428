import { isOn } from '../../core/is-on';
import { Switch } from '../../core/records/settings';

/** The account service lists a product's pictures and colours one by one. */
export interface Product {
  id: number | string;
  name?: string;
  /** The short name. */
  label?: string;
  description?: string;
  /** In hundredths of the currency. */
  price?: number;
  currency?: string;
  rewards?: { key: string; value: string }[];
  isOwned?: boolean;
  /** One for each day that was claimed. */
  checkins?: unknown[];
  thumbnail?: string;
  isClaimed?: Switch;
  artworks?: Record<string, string>[];
}

export interface Subscription {
  product?: Pick<Product, 'id'>;
  /** In milliseconds. */
  startAt?: number;
  endAt?: number;
  /** "ACTIVE", or "EXPIRED" for one that is not renewed. */
  statusText?: string;
}

/** What the guest subscribes to. A product that is no longer sold has kept its id alone. */
export interface Subscribed extends Subscription {
  product: Product;
  colours: Record<string, string>;
}

/** A plan as its pages show it. */
export interface Plan extends Omit<Product, 'artworks' | 'rewards'> {
  /** A formatted text. */
  privileges: string;
  look: { background?: string; name?: string; text?: string; bar?: string };
}

export function planOf({ artworks, rewards = [], ...product }: Product): Plan {
  const { background, title_color: name, text_color: text, bar_color: bar } = coloursOf(artworks);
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

export function withProducts(subscriptions: Subscription[], products: Product[]): Subscribed[] {
  return subscriptions.map((subscription) => {
    const known = subscription.product ?? { id: '' };
    const product = products.find(({ id }) => id === known.id) ?? known;
    return { ...subscription, product, colours: coloursOf((product as Product).artworks) };
  });
}

export const isClaimable = ({ product }: Subscribed) => product.isClaimed != null && !isOn(product.isClaimed);

/** With today's reward taken. */
export function claimed(subscription: Subscribed): Subscribed {
  if (!isClaimable(subscription)) return subscription;
  const { product } = subscription;
  const checkins = [...(product.checkins ?? []), Date.now()];
  return { ...subscription, product: { ...product, checkins, isClaimed: true } };
}

export function subscriptionState(subscribed: Subscribed[]): SubscriptionState {
  const [first] = subscribed;
  if (!first) return { active: false };
  return {
    active: true,
    claimable: subscribed.some(isClaimable),
    thumbnail: first.product.thumbnail,
    background: asBackground(first.colours['background']),
    colour: first.colours['text_color'],
  };
}

const coloursOf = (artworks: Product['artworks'] = []): Record<string, string> =>
  Object.assign({}, ...artworks);

/** The address of a picture, or a colour. */
function asBackground(artwork?: string): string | undefined {
  return artwork && /^https?:/.test(artwork) ? `center / cover url(${JSON.stringify(artwork)})` : artwork;
}

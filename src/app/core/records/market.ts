import { Switch, TextByLanguage } from './settings';

/** A product that is bought with points. */
export interface MarketProduct {
  /** International products for honor points go by `no`, all others by `id`. */
  id?: number | string;
  no?: number | string;
  title: string;
  thumbnail?: string;
  /** A "Voucher" is bought after a look at the bill. */
  type?: string;
  category?: number | string;
  kpoint?: number;
  discount_kpoint?: number;
  hpoint?: number;
  discount_hpoint?: number;
  /** China: the price, in the points of `payment_method`. */
  amount?: number;
  discount_amount?: number;
  payment_method?: string;
  havediscount?: Switch;
  /** A fraction. */
  discount_rate?: number;
  stock_limit?: Switch;
  stock?: number | null;
  /** "Delivery" or "Self Pickup". */
  delivery_method?: string | null;
  /** Formatted texts. */
  description?: string;
  tnc?: string;
}

/** A bundle of dated vouchers, sold for money. */
export interface MembershipPackage {
  no: number | string;
  title: TextByLanguage;
  description?: TextByLanguage;
  thumbnail?: string;
  /** Lies over the picture. */
  label_link?: string;
  /** In hundredths of the currency. */
  price?: number;
  /** 0 for one that the guest has and may not buy again. */
  buyagain?: Switch;
  /** How many are left. */
  capacity?: number;
  vouchers?: { title: TextByLanguage; description?: TextByLanguage; total_qty: number }[];
  tnc?: TextByLanguage;
  available_gateway?: Record<string, { selected: Switch; value?: string }>;
}

/** A package that the guest holds. */
export interface PurchasedMembershipPackage extends Omit<MembershipPackage, 'vouchers'> {
  date?: number | string;
  expiry?: number | string;
  /** Each single one. */
  vouchers?: PurchasedMembershipVoucher[];
}

export interface PurchasedMembershipVoucher {
  no: number | string;
  /** The same for all vouchers of a kind. */
  voucher_id: number | string;
  title: TextByLanguage;
  description?: TextByLanguage;
  tnc?: TextByLanguage;
  total_qty: number;
  used: Switch;
  startdate: number;
  enddate: number;
  /** "voucher": staff scan it; any other is used from the app. */
  type: string;
}

/** Where products are sent. */
export interface DeliveryAddress {
  id: number;
  recepient_name: string;
  recepient_phone: string;
  postcode: number | string;
  state: string;
  full_address: string;
  /** One of them at most. */
  default_address?: Switch;
}

/*
 * Merges what the purchase, the guest and the gateway give into one flat record, in which later
 * sources override earlier ones.
 */
import { Gateway, Order } from './gateways';

/**
 * The record by which the backend knows what a payment is for. Without fields that are null or missing: the database
 * takes none.
 */
export function invoiceOf(gateway: Gateway, order: Order): Record<string, unknown> {
  const { purchase, user, country, location } = order;
  const { caller, type, amount, campaign, referral, fields } = purchase;
  // Kept apart from the full record: a membership is stored as its own fields and the uid alone.
  if (caller === 'membership' && gateway.membershipsInFull !== country)
    return known({ ...fields, uid: user.uid });
  const receipt = gateway.receipt ? purchase.receipt?.() : undefined;
  // With 'asStored' an empty location becomes undefined and is dropped; without a mode it stays.
  const places = { asStored: location || undefined, none: undefined };
  const record = {
    country: gateway.namesCountry || caller === 'shop' ? country : undefined,
    type,
    amount,
    email: receipt?.email ?? user.email,
    code: receipt?.code,
    uid: user.uid,
    location: gateway.location ? places[gateway.location] : location,
    referralcode: referral?.() ?? '',
    campaign,
    ...fields,
    ...gateway.also?.(order),
  };
  return known(record, gateway.without);
}

function known(record: object, without: readonly string[] = []): Record<string, unknown> {
  // Zero, false and empty strings pass, so a missing referral stays as ''.
  const entries = Object.entries(record).filter(([name, value]) => value != null && !without.includes(name));
  return Object.fromEntries(entries);
}

import { EditionName } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Franchise } from '../../core/records/settings';
import { Voucher } from '../../core/records/user';

/** How a voucher is used; "wait" for one that nobody can use now. */
export type VoucherUse = 'freeflow' | 'claw' | 'credit' | 'track' | 'wait' | 'redeem';

export function useOf(voucher: Voucher, edition: EditionName): VoucherUse {
  const { type, paymentmethod, tracking_number, delivery_status = '' } = voucher;
  if (edition === 'international') {
    if (type === 'clawmachine') return 'claw';
    if (type === 'freeflow') return 'freeflow';
    if (paymentmethod === 'credit') return 'credit';
  }
  if (tracking_number) return 'track';
  return ['Cancelled', 'Delivered', 'Pending'].includes(delivery_status) ? 'wait' : 'redeem';
}

/** What the button says: how far the delivery is. There is nothing to follow without a number. */
export function buttonOf({ delivery_status: status, tracking_number }: Partial<Voucher> = {}): string {
  return !status || (status === 'Shipping' && !tracking_number) ? 'Redeem' : status;
}

export interface OutletChoice {
  value: string;
  label: string;
}

/** Where a voucher can be redeemed: the outlets that it names, else all of the country that redeem. */
export function outletsFor(
  { available_outlet: named = [] }: Voucher,
  outlets: Franchise[],
  country: string,
  edition: EditionName,
): OutletChoice[] {
  const nameOf = ({ id, key }: Franchise) => String(edition === 'china' ? key : id);
  const wanted = named.map(String);
  return outlets
    .filter((outlet) => outlet.country === country)
    .filter((outlet) => (wanted.length ? wanted.includes(nameOf(outlet)) : isOn(outlet.canRedeem)))
    .map((outlet) => ({ value: nameOf(outlet), label: outlet.name }));
}

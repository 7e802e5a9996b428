import { isOn } from '../../core/is-on';
import { PurchasedMembershipVoucher } from '../../core/records/market';

type Voucher = PurchasedMembershipVoucher;

/** All vouchers of one kind, with how many of them are spent. */
interface KindSummary {
  kind: string;
  first: Voucher;
  spent: number;
}

/** What of one kind can be used, or will be; the first to begin comes first. */
interface VoucherGroup {
  kind: string;
  vouchers: (Voucher & { upcoming: boolean })[];
}

export interface OwnVouchers {
  summary: KindSummary[];
  groups: VoucherGroup[];
  past: Voucher[];
}

export function ownVouchers(vouchers: Voucher[], now: number): OwnVouchers {
  const isSpent = (voucher: Voucher) => isOn(voucher.used) || voucher.enddate < now;
  const isPast = (voucher: Voucher) => isOn(voucher.used) || voucher.enddate <= now;
  const current = vouchers
    .filter((voucher) => !isOn(voucher.used) && (voucher.startdate > now || voucher.enddate > now))
    .map((voucher) => ({ ...voucher, upcoming: voucher.startdate > now }));
  return {
    summary: byKind(vouchers).map(([kind, all]) => ({
      kind,
      first: all[0],
      spent: all.filter(isSpent).length,
    })),
    groups: byKind(current).map(([kind, all]) => ({
      kind,
      vouchers: all.sort((a, b) => a.startdate - b.startdate),
    })),
    past: vouchers.filter(isPast),
  };
}

/** Kinds that are numbers come first, in their order; the others as they were met. */
function byKind<V extends Voucher>(vouchers: V[]): [string, V[]][] {
  const kinds = new Map<string, V[]>();
  for (const voucher of vouchers) {
    const kind = String(voucher.voucher_id);
    kinds.set(kind, [...(kinds.get(kind) ?? []), voucher]);
  }
  const place = (kind: string) => (/^\d+$/.test(kind) ? Number(kind) : Infinity);
  return [...kinds].sort(([a], [b]) => (place(a) === place(b) ? 0 : place(a) - place(b)));
}

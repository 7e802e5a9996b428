import type { Backend } from '../../backend.ts';
import { sinceLevel, svipLevels } from '../people/levels.ts';
import type { Person } from '../people/people.ts';
import { countrySettings } from '../house/settings.ts';
import { aYear } from '../days.ts';

/** What the app has written about a payment before it asked a gateway for it. */
export interface Invoice {
  uid: string;
  amount?: number;
  kcredit?: number;
  kcash_base?: number;
  kcash_bonus?: number;
  kcash_picture?: string;
  vouchers?: { type: string; amount?: number }[];
  membershipPackageId?: number | string;
}

/** What a paid invoice brings. */
export interface Sale {
  goods: string;
  /** In hundredths. */
  amount: number;
  deliver(): void;
}

/** Sells what is no gems: an area puts in its own seller, by the field of the invoices that are its own. */
export type Seller = (invoice: Invoice, payer: Person, backend: Backend) => Sale | undefined;
export const sellers = () => new Map<keyof Invoice, Seller>();

export function moneyOf(amount: number, { country }: Pick<Person, 'country'>): string {
  const { displayCurrency } = countrySettings(country, '');
  return `${displayCurrency} ${(amount / 100).toFixed(2)}`;
}

/** The sale behind an invoice; undefined without one. */
export function saleOf(
  node: string,
  orderid: string,
  backend: Backend,
): { sale: Sale; payer: Person } | undefined {
  const { world } = backend;
  // An order id is a key: it must not lead to another place.
  const invoice = /^[\w-]+$/.test(orderid) && (world.tree.get(`${node}/${orderid}`) as Invoice | null);
  const payer = invoice ? world.people.whoever(invoice.uid) : undefined;
  if (!invoice || !payer) return undefined;
  for (const [field, seller] of world.part(sellers)) {
    if (invoice[field] === undefined) continue;
    const sale = seller(invoice, payer, backend);
    return sale && { sale, payer };
  }
  const { amount = 0, kcredit = 0 } = invoice;
  const deliver = () => creditReceipt(payer, invoice, orderid, backend);
  return { sale: { goods: `${kcredit} K GEM`, amount, deliver }, payer };
}

/** The app learns of it by a receipt alone, and adds the points by itself. */
function creditReceipt(payer: Person, invoice: Invoice, invoiceid: string, { world }: Backend): void {
  const { kcredit = 0, kcash_base, kcash_bonus, kcash_picture, vouchers } = invoice;
  credit(payer, kcredit, vouchers, world.people);
  const receipt = { kcash_base, kcash_bonus, kcash_picture, vouchers };
  const risen = reachLevel(payer, world.people);
  const tell = () => {
    world.tree.set(
      `users/${payer.uid}/topupinvoice/${invoiceid}`,
      JSON.parse(
        JSON.stringify({ seen: false, invoiceid, kgem: payer.kgem_balance, point: kcredit, ...receipt }),
      ),
    );
    if (!risen) return;
    const { svip_level: level, svip_total_kgem, svip_expiry: expiryTime } = payer;
    const currentPoint = sinceLevel(level, svip_total_kgem);
    world.tree.set(`users/${payer.uid}/new_sviptrigger`, { seen: 0, level, currentPoint, expiryTime });
  };
  // The honor points have gone ahead over another line, with the balance of before.
  world.later(500, tell);
}

/** Gems with as many honor points, the sum that counts for SVIP levels, and the passes that come with them. */
export function credit(
  payer: Person,
  gems: number,
  vouchers: Invoice['vouchers'] = [],
  people: Backend['world']['people'],
): void {
  const sum = (type: string) =>
    vouchers.reduce((total, voucher) => total + (voucher.type === type ? (voucher.amount ?? 0) : 0), 0);
  // No receipt tells of them.
  people.change(payer, { hpoint_balance: payer.hpoint_balance + gems });
  people.change(
    payer,
    {
      kgem_balance: payer.kgem_balance + gems,
      svip_total_kgem: payer.svip_total_kgem + gems,
      kpoint_balance: payer.kpoint_balance + sum('kpoint'),
      wallet: {
        ...payer.wallet,
        express_pass: payer.wallet.express_pass + sum('express'),
        singing_pass: payer.wallet.singing_pass + sum('singing'),
      },
    },
    'topup',
  );
}

/** The level that a sum of gems brings, when it is a new one; the guest has a year to keep it. */
export function reachLevel(payer: Person, people: Backend['world']['people']): boolean {
  const { level } = svipLevels.findLast(({ kgem_from }) => kgem_from <= payer.svip_total_kgem)!;
  if (level <= payer.svip_level) return false;
  people.change(payer, { svip_level: level, svip_expiry: Date.now() + aYear }, 'topup');
  return true;
}

/** Codes of those who recommend the house. */
export const isReferral = (code: unknown) => String(code).trim().toUpperCase() === 'ENCORE';

import { TextByLanguage } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { wholeNumber } from '../../core/texts/figures';

/** What comes with a package. */
export interface PackageVoucher {
  /** "theme", "title", "voucher", "kpoint", "kcredit", "express" or "singing". */
  type: string;
  amount?: number;
  /** The thing itself, where it is one. */
  id?: { no?: number | string; thumbnail?: string; badge?: TextByLanguage; title?: TextByLanguage };
}

/** One thing that comes along, with how much or how many of it. */
export interface RewardTile {
  type: string;
  /** The address of its picture; without one, its type has a sign. */
  picture?: string;
  /** A translation key, and the name of the one that it is. */
  title: string;
  name?: string;
  value: string;
}

const titles: Record<string, string> = {
  theme: 'topup.Theme',
  title: 'topup.Title',
  voucher: 'topup.Voucher',
  kpoint: 'topup.KPoint',
  kcredit: 'topup.KGEM',
  express: 'topup.Express Pass',
  singing: 'topup.Sing Pass',
};

function tileOf({ type, amount = 0, id }: PackageVoucher): RewardTile {
  const value =
    type === 'kpoint' || type === 'kcredit'
      ? `+${wholeNumber(amount)}`
      : `x${type === 'express' || type === 'singing' ? amount : 1}`;
  const picture = type === 'title' ? id?.badge?.['English'] : id?.thumbnail;
  return {
    type,
    picture,
    title: titles[type],
    name: type === 'voucher' ? id?.title?.['English'] : '',
    value,
  };
}

/** The things that come along, each once. Of a kind that the app does not know, nothing can be said. */
export function rewardTiles(vouchers?: PackageVoucher[]): RewardTile[] {
  const tiles = new Map<string, RewardTile>();
  for (const voucher of soundRecords<PackageVoucher>(vouchers, 'type')) {
    if (!titles[voucher.type]) continue;
    const key = voucher.id ? `${voucher.type}_${voucher.id.no}` : voucher.type;
    const tile = tileOf(voucher);
    const known = tiles.get(key);
    tiles.set(key, known ? { ...known, value: sumOf(known.value, tile.value) } : tile);
  }
  return [...tiles.values()];
}

/** "+1,000" and "+500" are "+1500". */
function sumOf(...values: [string, string]): string {
  const [a, b] = values.map((value) => parseFloat(value.replace(/[^\d.-]/g, '')) || 0);
  const sign = ['+', 'x'].find((first) => values.some((value) => value.startsWith(first))) ?? '';
  return `${sign}${a + b}`;
}

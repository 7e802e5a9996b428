import { BankListEntry } from '../core/records/settings';

/** Those whose names hold the keyword, the busiest first; equal ones by their English name. */
export function wantedBanks(banks: BankListEntry[] = [], keyword = ''): BankListEntry[] {
  const wanted = keyword.toLowerCase();
  return banks
    .filter(({ name_en, name_cn = '' }) => (name_en + name_cn).toLowerCase().includes(wanted))
    .sort((a, b) => Number(b.time ?? 0) - Number(a.time ?? 0) || a.name_en.localeCompare(b.name_en));
}

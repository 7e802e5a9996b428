import { formatNumber } from '@angular/common';

/** What has happened to a singer's points. */
export interface PointHistoryEntry {
  /** "sing", "transfer", "withdraw" or "rpburnlog", the log of burnt points. */
  type: string;
  kpoint: number;
  date: number;
  /** The file of the song that earned them. */
  song?: string;
  /** The gems that they became. */
  kgem?: number;
  /** The money that they became, and what was kept of it. */
  amount_actual?: number;
  fee?: number;
  status?: string;
  pay_date?: number | string;
  remark?: string;
}

/** Points that came in have a plus. The log of burnt points counts those as negative. */
export function movedPoints({ type, kpoint }: PointHistoryEntry): number {
  if (type === 'rpburnlog') return -kpoint;
  return type === 'sing' ? kpoint : -Math.abs(kpoint);
}

/** "+1,234.6". */
export function signedPoints(entry: PointHistoryEntry): string {
  const moved = movedPoints(entry);
  return (moved > 0 ? '+' : '-') + formatNumber(Math.abs(moved), 'en-US', '1.0-1');
}

/** What each kind is called, as translation keys. */
export const kinds: Record<string, string> = {
  sing: 'singearn.kp_sing',
  transfer: 'singearn.kp_transfer',
  withdraw: 'singearn.kp_withdraw',
  rpburnlog: 'singearn.kp_rpburnlog',
};

const tones: Record<string, string> = { Pending: 'careful', Complete: 'done' };
export const toneOf = (status = '') => tones[status] ?? 'text-2';

/** A year of the guest, as the backend sums it up. */
export interface YearSummary {
  ranking?: number;
  totalranking?: number;
  song?: string;
  totalbestsongscore?: number;
  totalsong?: number;
  totalsingsongkgem?: number;
  totalgift?: number;
  giftranking?: number;
  gifttotal?: number;
  totalreceived?: number;
  receivedranking?: number;
  receivedtotal?: number;
  gifteruid?: string;
  giftername?: string;
  gifterpicture?: string;
  totalgiftergive?: number;
  receiveruid?: string;
  receivername?: string;
  receiverpicture?: string;
  totalreceiverget?: number;
}

/** Among so many percent of all, counted up. */
export function returnWholePercent(rank: number | undefined, total: number | undefined): number {
  return rank && total ? Math.ceil((rank * 100) / total) : 0;
}

/** The first three wear medals of their own, and the first hundred one with their number. */
export function medalOf(ranking = 0): 'none' | 'plain' | 'first' | 'second' | 'third' {
  const own = (['first', 'second', 'third'] as const)[ranking - 1];
  return own ?? (ranking >= 4 && ranking <= 100 ? 'plain' : 'none');
}

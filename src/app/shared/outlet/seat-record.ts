import { dayMs } from '../../core/days';

/** Where a guest sits, as the staff and the other guests read it. */
export interface SeatRecord {
  tableName: string;
  userid: string;
  picture: string;
  name: string;
  date: number;
  location: string;
}

export const noTable = 'No Table';

/** A seat counts at its own outlet, and for a day. */
export function tableAt(seat: SeatRecord | null, location: string, now: number): string {
  return seat?.location === location && seat.date + dayMs > now ? seat.tableName : noTable;
}

/** How an international booking is paid for. */
export type BookingMode = 'normal' | 'vipexpress' | 'vipkgem' | 'challenge';

/** The `songdetails` of a booking; fields without a value are not sent. */
export interface SongBookingRequest {
  location: string;
  country: string;
  language: string;
  song: string;
  song_name?: string;
  singer_name?: string;
  tablenumber: string;
  themeno: number;
  multi_title: boolean;
  gslotuid: string;
  amount: number;
  type?: 'single' | 'duet';
  key?: string;
  challenge?: true;
  singeruid2?: string;
  multi_title2?: boolean;
}

export function modeFor(type: string, expressPasses: number): BookingMode {
  if (type === 'challenge') return 'challenge';
  if (type === 'vip') return expressPasses > 0 ? 'vipexpress' : 'vipkgem';
  return 'normal';
}

export function bookingPath(mode: BookingMode, { gslot, pass }: { gslot: boolean; pass: boolean }): string {
  if (gslot) return '/user/bookGSlot';
  if (mode === 'challenge') return '/user/newChallenge';
  if (mode === 'vipexpress') return '/user/grabSeatByTicket';
  if (mode === 'vipkgem') return '/user/grabSeatByKCash';
  return pass ? '/user/newSongWithTicket' : '/user/newSong';
}

/** What the China edition sends; its backend prices the booking. */
export interface ChinaBookingRequest {
  uid?: string;
  location: string;
  song: string;
  slot: 'single' | 'duet';
  country: string;
  themeno: number;
  language: string;
  type: string;
  singeruid2?: string;
  key?: string;
  express_pass_method: 'ticket' | 'kgem';
}

/** The endpoint of a slot, and what the request calls it. */
export function chinaWay(type: string, pass: boolean): { path: string; type: string } {
  if (type === 'gslot') return { path: '/user/bookGSlotSong', type: 'gslot' };
  if (type === 'sing') return { path: '/user/bookSong', type: pass ? 'singing_pass' : 'singing' };
  return { path: '/user/grabSong', type: type === 'challenge' ? 'challenge' : 'express_pass' };
}

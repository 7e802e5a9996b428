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

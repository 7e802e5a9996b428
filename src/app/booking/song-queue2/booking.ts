import { OnlineUserEntry } from '../../core/records/people';
import { SlotKind } from '../../shared/outlet/slot-kinds';
import { Bill } from './bill';
import { Theme } from './theme';

export interface Song {
  path: string;
  name: string;
  singer: string;
}

/** The place in the queue that the page was opened for, as its address tells. */
export interface WantedSlot {
  kind: SlotKind;
  /** The slot to fill. */
  key?: string;
  /** Whose gift slot it is. */
  uid?: string;
  /** The name of that guest, if it is somebody else. */
  friend?: string;
  /** The names that came with the song, if any did. */
  songName?: string;
  singerName?: string;
}

/** What the guest has confirmed: this is booked, whatever changes on the page meanwhile. */
export interface Booking {
  song: Song;
  slot: WantedSlot;
  duet: boolean;
  partner?: OnlineUserEntry;
  theme: Theme;
  /** A sing pass pays for the song. */
  pass: boolean;
  bill: Bill;
  /** Agreed on when there was no express pass. */
  gems?: number;
}

/** A booking as it is sent. */
export interface BookingOrder {
  path: string;
  body: object;
  booking: Booking;
}

/** Only the value true queues the song, in all but the oldest requests. */
export interface BookingReply {
  success?: unknown;
  /** A translation key, which may take `amount`. */
  message?: string;
  amount?: number;
  /** Seconds to wait before the next song. */
  limitTime?: number;
  /** The membership that the price is for. */
  viplevel?: string;
  noticket?: unknown;
  nomoney?: unknown;
  finished?: unknown;
  back?: unknown;
}

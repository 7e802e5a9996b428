import { Injectable } from '@angular/core';
import { publish } from '../../core/held';
import { heldOfGuest } from '../../core/session/held-of-guest';
import { storedRecord } from '../../device/storage';

/** Who gets gems from the guest. */
export interface TransferReceiver {
  uid: string;
  name?: string;
  picture?: string;
  /** To read, however it is written. */
  phone?: string;
  phone_country?: string;
  phone_number?: string;
}

export interface RecentReceiver {
  user: TransferReceiver;
  /** In milliseconds. */
  date: number;
}

const stored = storedRecord<RecentReceiver[]>('KrecentUsers', [], Array.isArray);
const shownAtMost = 8;

/** China's pages hand the receiver on through it; afterwards it holds what was sent. */
export const handedReceiver = storedRecord<Partial<TransferReceiver>>('KARVIO_USER_DATA', {});

/** Who got gems lately, the last one first. All pages share the list. */
@Injectable({ providedIn: 'root' })
export class RecentReceivers {
  private readonly all = heldOfGuest<RecentReceiver[]>([]);
  readonly shown = this.all.signal;

  constructor() {
    const entries = stored.read().filter((entry) => entry?.user?.uid != null);
    publish(this.all, newest(entries.reverse()));
  }

  /** Somebody who is there already keeps the place. */
  add(receiver: TransferReceiver, date = Date.now()): void {
    const { uid, name, picture, phone, phone_country, phone_number } = receiver;
    if (this.shown().some((recent) => String(recent.user.uid) === String(uid))) return;
    const user = { uid, name, picture, phone, phone_country, phone_number };
    const all = [...this.shown(), { user, date }];
    stored.write(all);
    publish(this.all, newest(all));
  }

  remove(entry: RecentReceiver): void {
    const all = this.shown().filter((other) => other !== entry);
    stored.write(all);
    publish(this.all, all);
  }
}

function newest(receivers: RecentReceiver[]): RecentReceiver[] {
  return receivers.toSorted((a, b) => b.date - a.date).slice(0, shownAtMost);
}

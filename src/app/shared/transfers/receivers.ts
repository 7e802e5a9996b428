import { Injectable, inject, signal } from '@angular/core';
import { TokenService } from '../../core/account/token.service';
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
  private readonly all = signal(
    newest(
      stored
        .read()
        .filter((entry) => entry?.user?.uid != null)
        .reverse(),
    ),
  );
  readonly shown = this.all.asReadonly();

  constructor() {
    // The next guest on this phone must not see whom the last one paid.
    inject(TokenService).onLogout(() => this.all.set([]));
  }

  /** Somebody who is there already keeps the place. */
  add(receiver: TransferReceiver, date = Date.now()): void {
    const { uid, name, picture, phone, phone_country, phone_number } = receiver;
    if (this.all().some((recent) => String(recent.user.uid) === String(uid))) return;
    const user = { uid, name, picture, phone, phone_country, phone_number };
    const all = [...this.all(), { user, date }];
    stored.write(all);
    this.all.set(newest(all));
  }

  remove(entry: RecentReceiver): void {
    this.all.update((all) => all.filter((other) => other !== entry));
    stored.write(this.all());
  }
}

function newest(receivers: RecentReceiver[]): RecentReceiver[] {
  return receivers.toSorted((a, b) => b.date - a.date).slice(0, shownAtMost);
}

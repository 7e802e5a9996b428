import { Injectable } from '@angular/core';
import { change, publish } from '../../core/held';
import { isOn } from '../../core/is-on';
import { GiftItem } from '../../core/records/gifts';
import { heldOfGuest } from '../../core/session/held-of-guest';
import { storedRecord, storedText } from '../../device/storage';
import { Growing, atTier, isRoundOver } from './tier-rule';

interface TierCounter {
  accum_count: number;
  /** Full rounds of four. */
  level2_counter: number;
}

const storedSong = storedText('current_song_key');
const storedCounters = storedRecord<Record<string, TierCounter>>('triggred', {});

/** How often each tier gift was sent during the song on stage, wherever in the app. */
@Injectable({ providedIn: 'root' })
export class TierCounters {
  private readonly sends = heldOfGuest<Record<string, number>>({});

  /** A new song starts new counts. Without one, or before it is known, all stays. */
  begin(song: string): void {
    if (!song) return;
    if (storedSong.read() !== song) {
      storedSong.write(song);
      storedCounters.forget();
    }
    const counters = Object.entries(storedCounters.read());
    publish(this.sends, Object.fromEntries(counters.map(([no, { accum_count }]) => [no, accum_count])));
  }

  count({ no }: GiftItem): number {
    return this.sends.signal()[no] ?? 0;
  }

  /** On the tile of a gift that grows: how near it is to its next form. */
  mark(gift: GiftItem): string {
    const steps = isOn(gift.trigger) ? this.count(gift) % 4 : 0;
    return steps ? `Combo x${steps}` : '';
  }

  /** The gift as it goes next. */
  shown(gift: GiftItem): GiftItem {
    return isOn(gift.trigger) ? atTier(gift, this.count(gift)) : gift;
  }

  raise(gift: Pick<GiftItem, 'no' | 'trigger'> & Growing): void {
    if (!isOn(gift.trigger)) return;
    const { [gift.no]: counter, ...others } = storedCounters.read();
    const accum_count = (counter?.accum_count ?? 0) + 1;
    change(this.sends, (sends) => ({ ...sends, [gift.no]: accum_count }));
    const next = { accum_count, level2_counter: Math.floor(accum_count / 4) };
    storedCounters.write(isRoundOver(gift, accum_count) ? others : { ...others, [gift.no]: next });
  }
}

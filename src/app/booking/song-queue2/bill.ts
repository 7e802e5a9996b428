import { PriceRule, Pricing } from '../../shared/songs/song-price';

/** What the guest reads before paying, in K GEM. */
export interface Bill {
  /** Undefined while it is not known. */
  song?: number;
  /** Why the song costs this. */
  rule?: PriceRule;
  happyHour: boolean;
  theme: number;
  /** What a sing pass takes off; undefined without one, and where the song is free without it. */
  discount?: number;
  total: number;
}

interface Items {
  pricing?: Pricing;
  happyHour?: boolean;
  /** Price of the chosen theme. */
  theme?: number;
  /** A sing pass pays for the song; in the China edition for the theme too. */
  pass?: 'song' | 'all';
}

export function billOf({ pricing, happyHour = false, theme = 0, pass }: Items): Bill {
  const song = happyHour ? pricing?.higher : pricing?.lower;
  const discount = pass && song !== 0 ? (song ?? 0) : undefined;
  return {
    song,
    rule: pricing?.rule,
    happyHour: happyHour && pricing?.higher !== pricing?.lower,
    theme,
    discount,
    total: pass === 'all' ? 0 : (song ?? 0) - (discount ?? 0) + theme,
  };
}

import type { specialPrices } from '../house/settings.ts';

interface Kind {
  /** What the international queue calls one that is open, and the field that marks one that is booked. */
  open?: string;
  mark?: Record<string, unknown>;
  /** What the China edition calls it. */
  china?: string;
  /** What sets its price: the outlet, or abroad the membership. Else it costs as much as a song. */
  special?: keyof typeof specialPrices;
  ofTier?: 'changesong' | 'challenge';
  /** Where it is booked abroad, for gems and for a pass. */
  gems?: string;
  pass?: string;
  /** Whoever cancels it has lost it. */
  burns?: true;
}

const kinds = {
  song: { china: 'singing', gems: '/user/newSong', pass: '/user/newSongWithTicket' },
  express: {
    open: 'replacesong',
    mark: { vip: 1 },
    china: 'express_pass',
    special: 'express_pass',
    ofTier: 'changesong',
    gems: '/user/grabSeatByKCash',
    pass: '/user/grabSeatByTicket',
    burns: true,
  },
  challenge: {
    open: 'challenge',
    mark: { challenge: true },
    china: 'challenge',
    special: 'challenge',
    ofTier: 'challenge',
    gems: '/user/newChallenge',
  },
  gift: {
    open: 'gslot',
    mark: { gslot: true },
    china: 'gslot',
    special: 'gslot',
    gems: '/user/bookGSlot',
    burns: true,
  },
  dj: { open: 'djsong', china: 'djsong', special: 'djsong' },
  group: { china: 'singing' },
  // The outlet's own programme: a film, a greeting, a battle, a draw.
  ads: {},
  svip: {},
  taptitan: {},
  luckydraw: {},
} satisfies Record<string, Kind>;

export type SlotKind = keyof typeof kinds;

export const slotKinds: Record<SlotKind, Kind> = kinds;

/*
 * Gives a stage entry its icon, colour and texts by one lookup in a table, with a general emblem
 * for whatever the table does not hold. A second check tells apart the two types that take over
 * the outlet's screen. Both are pure functions of the entry and keep no state.
 */
import {
  beer,
  disc,
  film,
  flash,
  gift,
  heart,
  megaphone,
  mic,
  musicalNotes,
  ribbon,
  rocket,
  sparkles,
  star,
  ticket,
  trophy,
} from 'ionicons/icons';
import { StageEntry } from '../../shared/outlet/stage-entry';

/** How an entry without a singer introduces itself. */
export interface Emblem {
  /**
   * The icon's own data as ionicons exports it, not a name that would have to be registered first.
   */
  icon: string;
  /** Names the colours in emblem-icon.ts. */
  tint: 'warm' | 'gold' | 'cool' | 'violet' | 'green';
  /**
   * A text key, as is the line; neither is meant to be shown as it stands.
   */
  title: string;
  line: string;
}

/** By what an open slot invites to, else by the type of the entry. */
export const emblems: Record<string, Emblem> = {
  express: { icon: flash, tint: 'gold', title: 'home2.Express Pass', line: 'home2.Take this place now' },
  challenge: {
    icon: trophy,
    tint: 'warm',
    title: 'home2.Challenger Slot',
    line: 'home2.Show them what you can do',
  },
  party: { icon: disc, tint: 'cool', title: 'home2.Party Mode', line: 'home2.Choose a song to dance to' },
  gift: { icon: gift, tint: 'violet', title: 'home2.G Slot', line: 'home2.Your gifts earn this place' },

  ads: { icon: megaphone, tint: 'cool', title: 'home2.A short break', line: 'home2.The show goes on soon' },
  loop: { icon: film, tint: 'cool', title: 'home2.Music videos', line: 'home2.Until the next singer' },
  beer: { icon: beer, tint: 'gold', title: 'home2.Cheers', line: 'home2.A round on the big screen' },
  firework: {
    icon: sparkles,
    tint: 'violet',
    title: 'home2.Fireworks',
    line: 'home2.Look up at the big screen',
  },
  birthday: {
    icon: heart,
    tint: 'warm',
    title: 'home2.Happy birthday',
    line: 'home2.Everybody sings along',
  },
  svip: { icon: star, tint: 'gold', title: 'home2.SVIP moment', line: 'home2.Look up at the big screen' },
  luckydraw: { icon: ticket, tint: 'green', title: 'home2.Lucky draw', line: 'home2.Scan the code to join' },
  taptitan: { icon: rocket, tint: 'warm', title: 'home2.Tap battle', line: 'home2.Scan the code to join' },
  djmode: { icon: disc, tint: 'cool', title: 'home2.The DJ takes over', line: 'home2.Time to dance' },
  pkintro: { icon: ribbon, tint: 'warm', title: 'home2.Singing battle', line: 'home2.Who will win' },
  concert: { icon: musicalNotes, tint: 'violet', title: 'home2.Concert', line: 'home2.Enjoy the show' },
};

/**
 * Keeps an entry of an unlisted type presentable: the lookup would otherwise give undefined,
 * though the type of the table does not say so.
 */
const other: Emblem = {
  icon: mic,
  tint: 'violet',
  title: 'home2.On the big screen',
  line: 'home2.Enjoy the show',
};

/**
 * What is open wins over the type: with open "party" the result is the disc and "Party Mode",
 * whatever the type. Without it, type "beer" gives "Cheers". The type is not tried second when
 * open has a value that the table lacks; that ends at the general emblem.
 */
export const emblemOf = ({ open, type }: StageEntry): Emblem => emblems[open ?? type] ?? other;

/** Events that fill the outlet's screen: the stage keeps out of their way. */
export const isEvent = ({ type }: StageEntry): boolean => type === 'wedding' || type === 'worldcup';

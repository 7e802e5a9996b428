import { Switch, TextByLanguage } from '../../core/records/settings';
import { SharedParty } from './party-card';
import { ChatRecord } from './timeline';

/** What somebody says where a whole country, an outlet or a guild reads it. */
export interface PublicMessage extends ChatRecord {
  id?: number | string;
  sender_name?: string;
  /** As the backend knows the sender; missing on the guest's own copy. */
  name?: string;
  picture?: string;
  msg: string;
  type: string;
  /** "global", or the outlet. */
  location: string;
  country: string;
  /** "normal" or "guild". China. */
  chattype?: string;
  guildId?: number | string | null;
  verifiedsing?: Switch;
  verifiedbadge?: string;
  /** The sender's title; the China edition calls it a badge. */
  titleobj?: TextByLanguage;
  badge?: TextByLanguage;
  /** Where the sender sits, and the pictures of all their titles. Of an outlet's chat. */
  tablenum?: string;
  titlearray?: string[];
  verifyAction?: unknown;
  /** Of a gift to the stage. */
  giftname?: string;
  point?: number;
  /** Of a notice that a guest of a high level has arrived. */
  svip_level?: number;
  svip_color?: string;
  svip_empty?: string;
  /** Of an announcement: the party stands first. */
  testing?: SharedParty[];
}

/** Where something is said. */
export type PublicPlace = Pick<PublicMessage, 'country' | 'location' | 'chattype' | 'guildId'>;

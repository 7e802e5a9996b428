import { TextByLanguage } from '../core/records/settings';
import { ChatRoomRow } from '../core/session/china-data.service';

/** A conversation in the list of the China edition. */
export interface ChinaRow extends ChatRoomRow {
  frienduid: string;
  friend_name: string;
  friend_picture?: string;
  /** 1 for a verified singer, with the sign of it. */
  friend_verifiedsing?: number;
  friend_verifiedbadge?: string;
  friend_description?: string;
  friend_hobby?: (string | TextByLanguage)[];
  svip_level?: number;
  svip_badge?: string;
  user_level?: number;
  user_level_badge?: string;
  /** Of the last message, as the three fields that follow; null when there is none. */
  type?: string | null;
  chat?: string;
  sendby?: string;
  date?: number;
  unread?: number;
  pin?: boolean;
  mute?: boolean;
  block?: boolean;
}

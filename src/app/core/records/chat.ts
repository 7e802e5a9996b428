import { Switch, TextByLanguage } from './settings';

/** A conversation in China's chat list. */
export interface ChatRoomRow {
  chat_id: number;
  frienduid: string;
  friend_name: string;
  friend_picture?: string;
  friend_verifiedsing?: Switch;
  friend_verifiedbadge?: string;
  friend_description?: string;
  /** As the guest has typed them, or in each language. */
  friend_hobby?: (string | TextByLanguage)[];
  svip_level?: number;
  svip_badge?: string;
  user_level?: number;
  user_level_badge?: string;
  /** Of the last message; without one there is no `type`. */
  date: number;
  type: string | null;
  chat?: string;
  sendby?: string;
  unread?: number;
  pin?: boolean;
  mute?: boolean;
  block?: boolean;
}

/** What came of asking for a song that the library lacks. */
export interface SongRequest {
  id: number | string;
  date: number;
  /** "Pending", "Resolved" or others. */
  status: string;
  song?: string;
  last_message?: string;
  newmessage?: Switch;
  /** 1 while one can write to the staff about it. */
  chat_on?: Switch;
}

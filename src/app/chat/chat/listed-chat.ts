import { isOn } from '../../core/is-on';
import { ChatRoomRow } from '../../core/records/chat';
import { Switch } from '../../core/records/settings';
import { textOf } from '../../core/records/sound-records';
import { sameId } from '../../core/session/session-store';
import { Emblem, levelEmblem } from '../../ui/emblems';
import { Preview, kindOf } from '../message-kinds';

/** A conversation of the international list. The other one is whoever of the two is not the guest. */
export interface ChatRoom {
  id: number | string;
  chat_id: number | string;
  user1: string;
  user1_name?: string;
  user1_picture?: string;
  verifiedsing?: Switch;
  verifiedbadge?: string;
  user2: string;
  user2_name?: string;
  user2_picture?: string;
  verifiedsing2?: Switch;
  verifiedbadge2?: string;
  svip_level?: number;
  svip_badge?: string;
  user_level?: number;
  user_level_badge?: string;
  /** Of the last message, as the three fields that follow. */
  time?: number;
  type?: string | null;
  chat?: string;
  sendby?: string;
  unread?: number;
  pin?: unknown;
  mute?: unknown;
  block?: unknown;
}

/** A conversation as both editions list it. */
export interface ListedChat {
  chatId: number | string;
  name: string;
  picture?: string;
  /** The sign of a verified singer. */
  badge?: string;
  /** Signs with the level that each stands for. */
  levels: Emblem[];
  date?: number;
  preview: Preview;
  unread: number;
  isPinned: boolean;
  isMuted: boolean;
}

interface LastMessage {
  type?: string | null;
  chat?: string;
  sendby?: string;
}

/** What the last message was, in a line. The sender's name is only asked for where the line has it. */
export function previewOf(
  { type, chat = '', sendby }: LastMessage,
  uid: string | undefined,
  sender = '',
): Preview {
  // Nobody has said anything yet.
  if (type == null) return { key: 'chat.No one start conversation yet!' };
  return kindOf({ type }).line?.({ isOwn: sameId(sendby, uid), text: chat, sender }) ?? { text: '' };
}

export function listed(row: ChatRoom, uid: string | undefined): ListedChat {
  const isFirst = sameId(row.user1, uid);
  const [name, picture, verified, badge] = isFirst
    ? [row.user2_name, row.user2_picture, row.verifiedsing2, row.verifiedbadge2]
    : [row.user1_name, row.user1_picture, row.verifiedsing, row.verifiedbadge];
  const sender = sameId(row.user1, row.sendby) ? row.user1_name : row.user2_name;
  return {
    chatId: row.chat_id,
    name: textOf(name) ?? '',
    picture,
    badge: isOn(verified) ? badge : undefined,
    levels: levelsOf(row),
    date: row.time,
    preview: previewOf(row, uid, sender),
    unread: row.unread ?? 0,
    isPinned: isOn(row.pin),
    isMuted: isOn(row.mute),
  };
}

export function listedInChina(row: ChatRoomRow, uid: string | undefined): ListedChat {
  return {
    chatId: row.chat_id,
    name: textOf(row.friend_name) ?? '',
    picture: row.friend_picture,
    badge: isOn(row.friend_verifiedsing) ? row.friend_verifiedbadge : undefined,
    levels: levelsOf(row),
    date: row.date,
    preview: previewOf(row, uid),
    unread: row.unread ?? 0,
    isPinned: isOn(row.pin),
    isMuted: isOn(row.mute),
  };
}

type Levels = Pick<ChatRoom, 'svip_level' | 'svip_badge' | 'user_level' | 'user_level_badge'>;

const levelsOf = ({ svip_level, svip_badge, user_level, user_level_badge }: Levels) => [
  ...levelEmblem('SVIP', svip_level, svip_badge),
  ...levelEmblem('LV.', user_level, user_level_badge),
];

/** Pinned ones first, and what was said last before what was said earlier. */
export function inOrder<Row>(
  rows: Row[],
  dateOf: (row: Row) => number | undefined,
  isPinned: (row: Row) => unknown,
) {
  const pinned = (row: Row) => Number(isOn(isPinned(row)));
  return rows.toSorted((a, b) => pinned(b) - pinned(a) || (dateOf(b) ?? 0) - (dateOf(a) ?? 0));
}

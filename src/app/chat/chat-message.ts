import { SharedParty } from '../shared/chat/party-card';
import { Reward } from '../shared/rewards/reward-sheet';
import { ChatRecord } from '../shared/chat/timeline';
import { Hobby } from '../shared/people/hobbies';
import { MessageKind } from './message-kinds';

/** A message of a private conversation. */
export interface ChatMessage extends ChatRecord {
  /** Missing on the guest's own copy until the backend has given it. */
  chatcontent_id?: number | string;
  chatid?: number | string;
  type: MessageKind;
  sendby: string;
  receiver?: string;
  /** Of an image. */
  picture?: string;
  mute?: unknown;
  reply_id?: number | string;
  reply?: Quote;
  /** Of a party that is shared: it stands first. */
  testing?: SharedParty[];

  /** Of a gift between the two: what it is worth in K GEM. */
  kcredit?: number;
  /** Of a gift that was sent in the conversation. */
  gift_no?: number | string;
  gift_name?: string;
  gift_thumbnail?: string;
  gift_effect?: string;
  gift_qty?: number;
  /** Points and price of one such gift. */
  gift_point?: number;
  gift_amount?: number;
  /** Above 0 once the receiver has played it. */
  gift_seen?: number;

  /** Of a friendship chest, which the gifter has sent: the two open it together. */
  friendship_id?: number | string;
  /** Counts from 1. */
  friendship_tier?: number;
  friendship_status?: 'Pending' | 'Redeemed';
  expiry?: number;
  score?: number;
  gifter_reward?: Reward[];
  receiver_reward?: Reward[];
}

/** The message that another one answers. */
export type Quote = Pick<ChatMessage, 'date' | 'picture' | 'msg' | 'sendby'>;

/** The other one of a conversation. */
export interface Partner {
  uid: string;
  name: string;
  picture?: string;
  /** The larger picture of the account. */
  portrait?: string;
  /** Picture of the title that stands beside the name. */
  user_title?: string;
  /** Pictures of all titles. */
  titles: string[];
  description?: string;
  hobbies: Hobby[];
}

export const messageText = ({ msg }: Pick<ChatMessage, 'msg'>) => (typeof msg === 'string' ? msg : '');
/** How a message stands in the list of chats. */
export const lastLineOf = ({
  type,
  sendby,
  date,
  msg,
}: Pick<ChatMessage, 'type' | 'sendby' | 'date' | 'msg'>) => ({
  type,
  sendby,
  date,
  chat: messageText({ msg }),
});

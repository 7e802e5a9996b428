import { ChatMessage } from '../chat-message';

/** What a coach offers in a conversation: a session, to be paid when it is accepted. */
export interface CoachInvitation {
  /** Names the message that carries it. */
  chatcontent_id: number | string;
  /** The coach. */
  sender: string;
  /** The outlet's name. */
  msg: string;
  time: number;
  /** In K GEM. */
  askingPrice: number;
  appointment_id: number | string;
  user_agreement: Agreement;
  /** Accepted as soon as the coach has sent it. */
  angel_agreement: Agreement;
}

type Agreement = false | 'accepted' | 'rejected';

/** What a message offers. One that nobody can read is no invitation. */
export const invitationOf = ({ msg }: ChatMessage) =>
  (msg as { details?: CoachInvitation } | null | undefined)?.details;

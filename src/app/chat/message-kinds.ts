/** A text as it was written, or the key of one with what follows it. */
export type Preview = { text: string } | { key: string; after?: string };

interface Kind {
  /** How the list of chats tells of it in a line. */
  line?(last: { isOwn: boolean; text: string; sender: string }): Preview;
  /** What a room draws: a bubble, or a card of its own. Without one it takes its place in silence. */
  look?: 'words' | 'gift' | 'worth' | 'chest' | 'invitation' | 'party';
  /** Rooms abroad list it only as it comes, or never; or it changes the message that it names. */
  abroad?: 'live' | 'never' | 'change';
}

const says = (key: string) => () => ({ key });
const told = (own: string, other: string) => ({
  line: ({ isOwn }: { isOwn: boolean }) => ({ key: isOwn ? own : other }),
});
const words = { line: ({ text }: { text: string }) => ({ text }) };

const kinds = {
  text: { ...words, look: 'words' },
  '0': words,
  image: { line: says('chat.Picture'), look: 'words' },
  picture: { line: says('chat.Picture') },
  p2p: { ...told('P2P.chat_msg2', 'P2P.chat_msg'), look: 'gift' },
  gift: {
    ...told("chat.You've send a Gift!", "chat.You've received a Gift!"),
    look: 'worth',
    abroad: 'live',
  },
  friendship: { line: ({ text }) => ({ key: `chat.${text}` }), look: 'chest' },
  angel: {
    ...told('chat.You sent an invitation', 'chat.You received an invitation'),
    look: 'invitation',
  },
  angel_agreement_update: { abroad: 'change' },
  angel_transaction_complete: { abroad: 'change' },
  partyroom: { look: 'party' },
  score: { line: ({ sender }) => ({ key: 'chat.Appreciation from', after: sender }), abroad: 'never' },
  system: { line: says("chat.Message from system! Let's check it out!") },
} satisfies Record<string, Kind>;

/** What a message of a private conversation can be. */
export type MessageKind = keyof typeof kinds;

/** Nothing for one that this version does not know. */
export function kindOf({ type }: { type?: string | null }): Kind {
  return Object.hasOwn(kinds, type ?? '') ? kinds[type as MessageKind] : {};
}

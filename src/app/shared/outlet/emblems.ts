import { mic } from 'ionicons/icons';
import { SlotKind, slotKinds } from './slot-kinds';
import { StageEntry } from './stage-entry';

const other = {
  icon: mic,
  tint: 'violet',
  title: 'home2.On the big screen',
  line: 'home2.Enjoy the show',
} as const;

/** How a place introduces itself that no singer's picture stands for. */
export const emblemOf = (kind?: SlotKind) => ({ ...other, ...(kind && slotKinds[kind]) });

export type EntryEmblem = ReturnType<typeof emblemOf>;

/** Events that fill the outlet's screen: the stage keeps out of their way. */
export const isEvent = ({ kind }: StageEntry): boolean => kind === 'wedding' || kind === 'worldcup';

import { StageEntry } from '../outlet/stage-entry';

/** Whom a gift is for, as requests name them. */
export interface Recipient {
  /** One singer's uid, or one of the words for all of them. */
  saveto: string;
  /** All who share the gift; nobody when it is for one singer. */
  uids: string[];
  /** Empty while nobody sings. */
  name: string;
}

const both = 'sendtoBoth';
const group = 'sendtoAll';

/** The uids of everybody who gets something. */
export const receiversOf = ({ saveto, uids }: Recipient) => (uids.length ? uids : [saveto]);

export const isForAll = (choice: string) => choice.startsWith('sendto');

/** Whom a gift reaches as long as nobody else is chosen: everybody on stage. */
export function everybody(entry: StageEntry | undefined): string {
  if (entry?.look === 'group') return group;
  return entry?.card === 'duet' ? both : (entry?.performers[0]?.uid ?? '');
}

export function recipientOf(entry: StageEntry | undefined, choice: string): Recipient {
  const performers = entry?.performers ?? [];
  const together = performers
    .map(({ name }) => name)
    .filter(Boolean)
    .join(' & ');
  if (!isForAll(choice)) {
    const name = performers.find(({ uid }) => uid === choice)?.name ?? '';
    return { saveto: choice, uids: [], name };
  }
  const name = (choice === group && entry?.name) || together;
  return { saveto: choice, uids: performers.map(({ uid }) => uid), name };
}

/** Everybody on stage, as Home gives. Of some groups it is whoever has brought them together. */
export function wholeStage(entry: StageEntry | undefined): Recipient {
  if (entry?.type === 'mvp' && entry.leader) {
    return { saveto: entry.leader, uids: [], name: entry.name ?? '' };
  }
  const all = everybody(entry);
  return recipientOf(entry, isForAll(all) ? group : all);
}

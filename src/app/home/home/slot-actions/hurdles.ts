import { EditionName } from '../../../core/edition';
import { Hurdle, SlotKind, slotKinds } from '../../../shared/outlet/slot-kinds';

export interface Circumstances {
  banned: boolean;
  /** The outlet approves its singers. */
  approves: boolean;
  /** The guest is an approved singer. */
  approved: boolean;
  /** Express slots are for SVIPs and, internationally, for whoever holds an express pass. */
  expressForSvips: boolean;
  svip: boolean;
  holdsPass: boolean;
}

/** What this guest meets on the way to an open slot. */
export function hurdles(edition: EditionName, kind: SlotKind, now: Circumstances): Hurdle[] {
  const international = edition === 'international';
  const stands: Record<Hurdle, boolean> = {
    ban: now.banned,
    noChallenge: !now.approves,
    newcomersOnly: now.approves && now.approved,
    svipsOnly: now.expressForSvips && !now.svip && !(international && now.holdsPass),
    approval: now.approves && (international || now.approved),
  };
  return (slotKinds[kind][edition]?.hurdles ?? []).filter((hurdle) => stands[hurdle]);
}

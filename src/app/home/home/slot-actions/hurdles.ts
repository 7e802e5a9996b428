import { EditionName } from '../../../core/edition';

/** What an open slot is for. */
export type SlotKind = 'express_pass' | 'challenge' | 'djsong';

/**
 * What can stand between a guest and an open slot: a ban; an outlet without challenges; a challenge for singers
 * who are not approved yet; an express slot for SVIPs; an outlet that has to approve the guest first.
 */
export type Hurdle = 'ban' | 'noChallenge' | 'newcomersOnly' | 'svipsOnly' | 'approval';

/** In the order in which the guest meets them. */
const ways: Record<EditionName, Record<SlotKind, Hurdle[]>> = {
  international: {
    express_pass: ['ban', 'approval', 'svipsOnly'],
    challenge: ['noChallenge', 'newcomersOnly'],
    djsong: ['approval'],
  },
  china: {
    express_pass: ['ban', 'svipsOnly', 'approval'],
    challenge: ['ban', 'newcomersOnly'],
    djsong: ['ban', 'approval'],
  },
};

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

export function hurdles(edition: EditionName, kind: SlotKind, now: Circumstances): Hurdle[] {
  const international = edition === 'international';
  const stands: Record<Hurdle, boolean> = {
    ban: now.banned,
    noChallenge: !now.approves,
    newcomersOnly: now.approves && now.approved,
    svipsOnly: now.expressForSvips && !now.svip && !(international && now.holdsPass),
    approval: now.approves && (international || now.approved),
  };
  return ways[edition][kind].filter((hurdle) => stands[hurdle]);
}

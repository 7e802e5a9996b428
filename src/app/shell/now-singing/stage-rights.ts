import { StageEntry } from '../../shared/outlet/stage-entry';
import { OutletSettings } from '../../core/records/outlet';

export interface StageRights {
  /** The song is the guest's own. */
  mine: boolean;
  /** The guest may steer the outlet's player while it is on stage. */
  steers: boolean;
  /** The phone asks the singer to start; where the outlet's own player leads, it doesn't. */
  calls: boolean;
}

const none: StageRights = { mine: false, steers: false, calls: false };

/** The first singer owns an entry. International entries other than solos and duets belong to the outlet. */
export function stageRights(
  entry: StageEntry | undefined,
  uid: string,
  { karviobox, control_access }: OutletSettings,
  isChina: boolean,
): StageRights {
  if (!entry || (!isChina && entry.type !== 'single' && entry.type !== 'duet')) return none;
  const mine = String(entry.performers[0]?.uid) === uid;
  const led = !isChina && !!karviobox;
  return { mine, steers: mine || (led && !!control_access), calls: mine && !led };
}

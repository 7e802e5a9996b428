import { Switch } from '../core/records/settings';

/** A friendship that a gift during a song has made: the two fetch what it brings at the counter. */
export interface FriendshipUnlockEntry {
  id: number | string;
  contributorid: string;
  contributorname: string;
  contributorpicture?: string;
  singerid: string;
  singername: string;
  singerpicture?: string;
  chat_id?: number | string;
  /** The path of the song. */
  song?: string;
  totalscore?: number;
  /** In ms. */
  expire: number;
  /** 1 once they have been there. */
  redeem?: Switch;
}

/** The one of the two who is not the guest. */
export function otherOf(entry: FriendshipUnlockEntry, own: string | undefined) {
  return entry.singerid === own
    ? { uid: entry.contributorid, name: entry.contributorname, picture: entry.contributorpicture }
    : { uid: entry.singerid, name: entry.singername, picture: entry.singerpicture };
}

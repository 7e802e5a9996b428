/** A chest that gifts between two guests have unlocked; it waits to be opened in a chat of the two. */
export interface Chest {
  id: number | string;
  uid: string;
  sendby: string;
  name: string;
  picture?: string;
  /** The receiver, where the backend names both. */
  name2?: string;
  picture2?: string;
  /** The title that the other one wears. China edition. */
  badge?: string;
  /** Counts from 1. */
  tier: number;
  expiry: number;
}

/** The chests with the next to expire first and those gone by last; none once all have expired. */
export function inTurn(chests: Chest[], now: number): Chest[] {
  const isOpen = ({ expiry }: Chest) => expiry > now;
  const open = chests.filter(isOpen);
  return open.length ? [...open, ...chests.filter((chest) => !isOpen(chest))] : [];
}

/** Who shares the chest with the guest. */
export function friendOf(chest: Chest, uid: string | undefined) {
  const gave = chest.sendby === uid;
  return {
    uid: chest.uid === uid ? chest.sendby : chest.uid,
    name: (gave && chest.name2) || chest.name,
    picture: (gave && chest.picture2) || chest.picture,
  };
}

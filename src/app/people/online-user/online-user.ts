/** Somebody who is at an outlet. */
export interface OnlineUserEntry {
  uid: string;
  name: string;
  picture?: string;
  /** 1 for a verified singer. */
  status?: number;
  followers?: number;
  following?: number;
}

/** Some outlets let only verified singers sing along, and leave challenges to the others. */
export function isAvailable({ status }: OnlineUserEntry, verifies: boolean, type: string): boolean {
  return !verifies || status === (type === 'challenge' ? 0 : 1);
}

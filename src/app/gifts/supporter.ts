/** Somebody who has given during a song, in the order of how much. */
export interface Supporter {
  uid: string;
  name: string;
  picture?: string;
  total: number;
}

export function placeAmong(uid: string | undefined, supporters: Supporter[]) {
  const index = supporters.findIndex((supporter) => supporter.uid === uid);
  return index < 0 ? undefined : { ...supporters[index], rank: index + 1 };
}

/** A gift as the outlet's screen shows it. */
export interface GivenGift {
  uid: string;
  uidname: string;
  uidpicture?: string;
  kpoint?: number;
}

/** Whoever has given most comes first; with the same sum, whoever began. */
export function supportersOf(gifts: GivenGift[]): Supporter[] {
  const byUid = new Map<string, Supporter>();
  for (const { uid, uidname, uidpicture, kpoint = 0 } of gifts) {
    const total = (byUid.get(uid)?.total ?? 0) + kpoint;
    byUid.set(uid, { uid, name: uidname, picture: uidpicture, total });
  }
  return [...byUid.values()].sort((a, b) => b.total - a.total);
}

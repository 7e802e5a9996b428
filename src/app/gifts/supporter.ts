/** Somebody who has given during a song, in the order of how much. */
export interface Supporter {
  uid: string;
  name: string;
  picture?: string;
  total: number;
}

export function placeOf(uid: string | undefined, supporters: Supporter[]) {
  const index = supporters.findIndex((supporter) => supporter.uid === uid);
  return index < 0 ? undefined : { ...supporters[index], rank: index + 1 };
}

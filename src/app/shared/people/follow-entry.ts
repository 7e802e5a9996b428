import { FollowEntry } from '../../core/records/people';

/** Somebody as lists of people show them. */
export interface Followed {
  uid: string;
  name?: string;
  picture?: string;
}

/** Who follows, in a list of fans. */
export function fanIn({ userid: uid, json_agg, follower_name, follower_picture }: FollowEntry): Followed {
  const { name, picture } = json_agg?.[0] ?? { name: follower_name, picture: follower_picture };
  return { uid, name, picture };
}

/** Who is followed. Somebody who has no profile any more is not to be seen. */
export function followedIn(entry: FollowEntry): Followed[] {
  const { followid: uid, json_agg, following_name, following_picture } = entry;
  if (json_agg !== undefined && !json_agg?.length) return [];
  const { name, picture } = json_agg?.[0] ?? { name: following_name, picture: following_picture };
  return [{ uid, name, picture }];
}

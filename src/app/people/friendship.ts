import { FriendshipTier } from '../core/records/settings';

/** Whose gift has made friends of whom. */
export interface Friendship {
  gifter_uid?: string;
  gifter_name?: string;
  gifter_picture?: string;
  singer_uid?: string;
  singer_name?: string;
  singer_picture?: string;
  chest?: Partial<FriendshipTier>;
}

/** The one of the two who is not the guest. */
export function friendOf(friendship: Friendship, own: string | undefined) {
  const { gifter_uid, gifter_name, gifter_picture, singer_uid, singer_name, singer_picture } = friendship;
  return own && own === gifter_uid
    ? { uid: singer_uid, name: singer_name, picture: singer_picture }
    : { uid: gifter_uid, name: gifter_name, picture: gifter_picture };
}

import { FriendshipChest } from '../../core/records/people';

/** What a tier is called, as text or translation key: China names its tiers in its own words. */
export const tierName = (name = ''): string => name && `friendship.${name}`;

/** The chests with the next to expire first and those gone by last; none once all have expired. */
export function inTurn(chests: FriendshipChest[], now: number): FriendshipChest[] {
  const isOpen = ({ expiry }: FriendshipChest) => expiry > now;
  const open = chests.filter(isOpen);
  return open.length ? [...open, ...chests.filter((chest) => !isOpen(chest))] : [];
}

/** Who shares the chest with the guest. */
export function chestFriend(chest: FriendshipChest, uid: string | undefined) {
  const gave = chest.sendby === uid;
  return {
    uid: chest.uid === uid ? chest.sendby : chest.uid,
    name: (gave && chest.name2) || chest.name,
    picture: (gave && chest.picture2) || chest.picture,
    title: chest.badge ?? (gave ? chest.titlepicture2 : chest.titlepicture),
  };
}

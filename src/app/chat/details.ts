import { isOn } from '../core/is-on';
import { Switch, TextByLanguage } from '../core/records/settings';
import { sameId } from '../core/session/session-store';

/** The conversation as the backend has it for both; whatever ends in 2 belongs to the second one. */
export interface Details {
  user1: string;
  user1_name: string;
  user1_picture?: string;
  user_title?: TextByLanguage;
  verifiedsing?: Switch;
  pin?: unknown;
  mute?: unknown;
  block?: unknown;
  user2: string;
  user2_name: string;
  user2_picture?: string;
  user2_title?: TextByLanguage;
  verifiedsing2?: Switch;
  pin2?: unknown;
  mute2?: unknown;
  block2?: unknown;
}

/** Who is who: the same record shows the first one the second, and the second the first. */
export function sidesOf(details: Details, uid: string) {
  const one = {
    uid: details.user1,
    name: details.user1_name,
    picture: details.user1_picture,
    pin: details.pin,
    mute: details.mute,
    block: details.block,
    verifiedsing: details.verifiedsing,
    user_title: details.user_title?.['English'],
  };
  const two = {
    uid: details.user2,
    name: details.user2_name,
    picture: details.user2_picture,
    pin: details.pin2,
    mute: details.mute2,
    block: details.block2,
    verifiedsing: details.verifiedsing2,
    user_title: details.user2_title?.['English'],
  };
  const [own, partner] = sameId(one.uid, uid) ? [one, two] : [two, one];
  return { partner, own: { pin: isOn(own.pin), mute: isOn(own.mute), block: isOn(own.block) } };
}

/** An address can hold the partner's record, as text from whoever wrote it. */
export function partnerOf(receiver = ''): string | undefined {
  try {
    const { uid } = JSON.parse(receiver) as { uid?: unknown };
    return uid == null ? undefined : String(uid);
  } catch {
    return undefined;
  }
}

import { Edition } from '../../core/edition';
import { ChinaUserInfo } from '../../core/records/user';
import { publish } from '../../core/session/held';

/** Publishes the guest's record anew with what they have changed about themselves. */
export function changeOwnRecord({ user }: Edition, fields: ChinaUserInfo): void {
  publish(user, { ...user.value, ...fields });
}

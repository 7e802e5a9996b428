import { UserInfo } from '../records/user';
import { DataService } from '../session/data.service';
import { SessionStore } from '../session/session-store';

/** Publishes the user's record anew with some fields changed. */
export function changeUser(store: DataService, fields: UserInfo): void {
  store.updateUser({ ...store.userInfo.value, ...fields });
}

/** Sets the balances that a record brings; one that it lacks stays. */
export function setBalances(store: SessionStore, user: UserInfo): void {
  if (user.hpoint_balance != null) store.initializeHPointBalance(user.hpoint_balance);
  if (user.kpoint_balance != null) store.initializeKPointBalance(user.kpoint_balance);
  if (user.kgem_balance != null) store.initializeKGEMBalance(user.kgem_balance);
}

import { UserInfo } from '../records/user';
import { SessionStore } from '../session/session-store';

/** Sets the balances that a record brings; one that it lacks stays. */
export function setBalances(store: SessionStore, user: UserInfo): void {
  if (user.hpoint_balance != null) store.initializeHPointBalance(user.hpoint_balance);
  if (user.kpoint_balance != null) store.initializeKPointBalance(user.kpoint_balance);
  if (user.kgem_balance != null) store.initializeKGEMBalance(user.kgem_balance);
}

import { UserInfo } from '../records/user';
import { SessionStore } from '../session/session-store';

/** Where the balances of a record go: see `Sums`. */
export const balancesOf = (store: SessionStore) =>
  [
    [store.hpointBalance, (user: UserInfo) => user.hpoint_balance],
    [store.kpointBalance, (user: UserInfo) => user.kpoint_balance],
    [store.kgemBalance, (user: UserInfo) => user.kgem_balance],
  ] as const;

/** Sets the balances that a record brings by itself; one that it lacks stays. */
export function setBalances(store: SessionStore, user: UserInfo): void {
  if (user.hpoint_balance != null) store.initializeHPointBalance(user.hpoint_balance);
  if (user.kpoint_balance != null) store.initializeKPointBalance(user.kpoint_balance);
  if (user.kgem_balance != null) store.initializeKGEMBalance(user.kgem_balance);
}

/*
 * Maps the addresses of the wallet to their pages, each loaded only when it is first visited. Most
 * go through `twin`, which yields several routes to spread into the list; the rest are written
 * out.
 */
import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

/**
 * Shared by `transfer-receive` and `china-receive-success`.
 */
const received = () => import('./transfer-receive/transfer-receive.page').then((m) => m.TransferReceivePage);
/**
 * One page behind three routes: the two for China tell it apart by `data.type`, while plain
 * `withdraw` passes no data.
 */
const withdraw = () => import('./withdraw/withdraw.page').then((m) => m.WithdrawPage);

export const walletRoutes: Routes = [
  ...twin('qrscan', () => import('./qrscan/qrscan.page').then((m) => m.QrscanPage)),
  ...twin('wallet', () => import('./wallet/wallet.page').then((m) => m.WalletPage)),
  ...twin('transfer', () => import('./transfer/transfer.page').then((m) => m.TransferPage)),
  ...twin('transfer-amount', () =>
    import('./transfer-amount/transfer-amount.page').then((m) => m.TransferAmountPage),
  ),
  ...twin('transfer-success', () =>
    import('./transfer-success/transfer-success.page').then((m) => m.TransferSuccessPage),
  ),
  ...twin('transfer-receive', received),
  ...twin('transfer-history', () =>
    import('./transfer-history/transfer-history.page').then((m) => m.TransferHistoryPage),
  ),
  ...twin('qrpay', () => import('./qrpay/qrpay.page').then((m) => m.QrpayPage)),
  { path: 'withdraw', loadComponent: withdraw },
  // What China's page is for stands in the route, not in the address.
  { path: 'china-withdraw', loadComponent: withdraw, data: { type: 'withdraw' } },
  { path: 'china-convertkgem', loadComponent: withdraw, data: { type: 'convert' } },
  { path: 'china-receive-success', loadComponent: received },
];

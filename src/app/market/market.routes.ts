/*
 * Maps the market's paths to their pages. The import() behind a path runs when the router first
 * needs that page, so a page's code is not fetched before. The paths given to twin() come back as
 * a list that is spread in here; the bag paths are plain routes.
 */
import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

export const marketRoutes: Routes = [
  ...twin('marketplace2', () => import('./marketplace2/marketplace2.page').then((m) => m.Marketplace2Page)),
  ...twin('productdetails', () =>
    import('./productdetails/productdetails.page').then((m) => m.ProductdetailsPage),
  ),
  ...twin('marketplacereward', () =>
    import('./marketplacereward/marketplacereward.page').then((m) => m.MarketplacerewardPage),
  ),
  ...twin('storagedetails', () =>
    import('./storagedetails/storagedetails.page').then((m) => m.StoragedetailsPage),
  ),
  ...twin('marketplacehistory', () =>
    import('./marketplacehistory/marketplacehistory.page').then((m) => m.MarketplacehistoryPage),
  ),
  ...twin('honormarket', () => import('./honormarket/honormarket.page').then((m) => m.HonormarketPage)),
  ...twin('honorpurchase', () =>
    import('./honorpurchase/honorpurchase.page').then((m) => m.HonorpurchasePage),
  ),
  ...twin('honorresult', () => import('./honorresult/honorresult.page').then((m) => m.HonorresultPage)),
  { path: 'bag-list', loadComponent: () => import('./bag-list/bag-list.page').then((m) => m.BagListPage) },
  {
    path: 'bag-list-item',
    // 'bag-list' above does not catch this path: the router compares whole segments, and
    // 'bag-list-item' is a single one.
    loadComponent: () => import('./bag-list-item/bag-list-item.page').then((m) => m.BagListItemPage),
  },
  {
    path: 'bag-list-voucher',
    loadComponent: () => import('./bag-list-voucher/bag-list-voucher.page').then((m) => m.BagListVoucherPage),
  },
  {
    path: 'bag-redeem',
    loadComponent: () => import('./bag-redeem/bag-redeem.page').then((m) => m.BagRedeemPage),
  },
];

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
];

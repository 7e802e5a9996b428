/*
 * Maps the paths of this area to pages, with a loader function for each page, so that reading this
 * table does not pull in the pages' code. The loaders go through twin, whose routes are spread
 * into the one list.
 */
import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

/**
 * The redirect has no leading slash, so it is resolved beside the path it replaces, and it needs a
 * route named 'china-singearn-history' to land on.
 */
export const singAndEarnRoutes: Routes = [
  ...twin('singearn-history', () =>
    import('./singearn-history/singearn-history.page').then((m) => m.SingearnHistoryPage),
  ),
  { path: 'china-singearn-summary', redirectTo: 'china-singearn-history' },
  ...twin('histor-detail', () =>
    import('./histor-detail/histor-detail.page').then((m) => m.HistorDetailPage),
  ),
  ...twin('apply-kstar', () => import('./apply-kstar/apply-kstar.page').then((m) => m.ApplyKstarPage)),
  ...twin('apply-form', () => import('./apply-form/apply-form.page').then((m) => m.ApplyFormPage)),
  ...twin('contract-sign', () =>
    import('./contract-sign/contract-sign.page').then((m) => m.ContractSignPage),
  ),
  ...twin('apply-ksta', () => import('./apply-ksta/apply-ksta.page').then((m) => m.ApplyKstaPage)),
  ...twin('video-upload', () => import('./video-upload/video-upload.page').then((m) => m.VideoUploadPage)),
  ...twin('apply-form2', () => import('./apply-form2/apply-form2.page').then((m) => m.ApplyForm2Page)),
  ...twin('qidol-info', () => import('./qidol-info/qidol-info.page').then((m) => m.QidolInfoPage)),
];

/*
 * Puts together what the app needs before its first page: error handling, HTTP, routing, the Ionic
 * framework and translations. The functions given as environment initializers run once at the
 * start, without anybody asking for them, and so suit behaviour that concerns the whole page, such
 * as stray taps or lost images. The rest are services that Angular creates when they are needed.
 */
import { provideHttpClient, withInterceptors, withXhr } from '@angular/common/http';
import {
  ApplicationConfig,
  ErrorHandler,
  inject,
  provideBrowserGlobalErrorListeners,
  provideEnvironmentInitializer,
} from '@angular/core';
import {
  RouteReuseStrategy,
  provideRouter,
  withComponentInputBinding,
  withPreloading,
} from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import {
  provideMissingTranslationHandler,
  provideTranslateLoader,
  provideTranslateService,
} from '@ngx-translate/core';
import { routes } from './app.routes';
import { ErrorLog } from './core/error-log';
import { authInterceptor } from './core/http/auth.interceptor';
import { pageFirst } from './core/http/page-first';
import { blankLostImages } from './core/lost-images';
import { keepFocus } from './core/overlays/last-focus';
import { freePageAfterOverlays } from './core/overlays/page-lock';
import { ignoreStrayTaps } from './core/overlays/stray-taps';
import { storedLanguage } from './core/texts/stored-language';
import { MissingText, TableLoader } from './core/texts/table-loader';
import { followTaps } from './core/under-way';
import { provideFramework } from './shell/framework';
import { pageSlide } from './shell/page-slide';
import { VisitPreloading } from './shell/tabs/visit-preloading';

/**
 * The order of the interceptors counts: pageFirst sees a request before authInterceptor does, and
 * its answer after it. The language and the wish for less motion are read once, while this object
 * is built, so a change in the phone's motion setting takes effect at the next start. The loader
 * is fetched with inject, so translations come from the same TableLoader that others get by
 * injection.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideEnvironmentInitializer(freePageAfterOverlays),
    provideEnvironmentInitializer(keepFocus),
    provideEnvironmentInitializer(ignoreStrayTaps),
    provideEnvironmentInitializer(followTaps),
    provideEnvironmentInitializer(blankLostImages),
    { provide: ErrorHandler, useClass: ErrorLog },
    // Only this way tells how far an upload is.
    provideHttpClient(withXhr(), withInterceptors([pageFirst, authInterceptor])),
    provideRouter(routes, withComponentInputBinding(), withPreloading(VisitPreloading)),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    // One look on every phone: the design's own, over the iOS behaviour of pages and sheets.
    provideFramework({
      mode: 'ios',
      useSetInputAPI: true,
      animated: !matchMedia('(prefers-reduced-motion: reduce)').matches,
      navAnimation: pageSlide,
      hardwareBackButton: true,
    }),
    provideTranslateService({
      loader: provideTranslateLoader(() => inject(TableLoader)),
      missingTranslationHandler: provideMissingTranslationHandler(MissingText),
      lang: storedLanguage.read(),
    }),
  ],
};

import { provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { ApplicationConfig, provideBrowserGlobalErrorListeners } from '@angular/core';
import { RouteReuseStrategy, provideRouter, withComponentInputBinding } from '@angular/router';
import { IonicRouteStrategy, provideIonicAngular } from '@ionic/angular';
import { provideTranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { routes } from './app.routes';
import { TableLoader } from './core/texts/table-loader';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideHttpClient(withInterceptorsFromDi()),
    provideRouter(routes, withComponentInputBinding()),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    // One look on every phone: the design's own, over the iOS behaviour of pages and sheets.
    provideIonicAngular({ mode: 'ios', useSetInputAPI: true }),
    provideTranslateService({
      loader: provideTranslateLoader(TableLoader),
      lang: localStorage.getItem('language') || 'English',
      fallbackLang: 'English',
    }),
  ],
};

import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';

/** What every screen stands on. The test answers the requests, and reads the keys of the texts. */
export const appProviders = [
  provideHttpClient(),
  provideHttpClientTesting(),
  provideIonicAngular({ useSetInputAPI: true }),
  provideTranslateService(),
];

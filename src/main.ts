/*
 * Starts the app from its root component and configuration. In production the console is silenced
 * before that, which also quiets the report of a failed start.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { App } from './app/app';
import { appConfig } from './app/app.config';
import { environment } from './environments/environment';

if (environment.production) {
  for (const channel of ['log', 'debug', 'info', 'warn', 'error'] as const)
    console[channel] = () => undefined;
}

bootstrapApplication(App, appConfig).catch((error) => console.error(error));

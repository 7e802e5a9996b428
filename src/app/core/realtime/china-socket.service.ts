import { Injectable, inject } from '@angular/core';
import { ChinaDataService } from '../session/china-data.service';
import { RawSocket } from './raw-socket';

/** The China edition's socket, which comes back with the next heartbeat while the app is in front. */
@Injectable({ providedIn: 'root' })
export class ChinaSocketService extends RawSocket {
  protected readonly store = inject(ChinaDataService);

  protected closed(): void {
    console.debug('The realtime socket has closed; the next heartbeat opens it.');
  }
}

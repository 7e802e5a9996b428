import { Injectable, inject } from '@angular/core';
import { DataService } from '../session/data.service';
import { RawSocket } from './raw-socket';

const reconnectMs = 3_000;

/** The international edition's socket, which comes back soon after a close, also in the background. */
@Injectable({ providedIn: 'root' })
export class WebsocketService extends RawSocket {
  protected readonly store = inject(DataService);

  protected closed(): void {
    setTimeout(() => this.connectSocket(), reconnectMs);
  }
}

import { Observable, from, switchMap } from 'rxjs';
import { PublicMessage } from '../../shared/chat/public-message';
import { TextByLanguage } from '../../core/records/settings';

/** What the older chat tells besides texts. */
export interface OldMessage extends PublicMessage {
  /** Of a notice of the house. */
  header?: string | TextByLanguage;
}

/** All that is said in public, over a connection of its own for as long as it is subscribed. */
export function oldLine(backend: string): Observable<OldMessage> {
  return from(import('socket.io-client')).pipe(
    switchMap(
      ({ io }) =>
        new Observable<OldMessage>((listener) => {
          const socket = io(backend, { forceNew: true });
          socket.on('connect', () => socket.emit('joinRoom', 'globalchat'));
          socket.on('newmessage', (event?: { msg?: OldMessage }) => event?.msg && listener.next(event.msg));
          return () => socket.close();
        }),
    ),
  );
}

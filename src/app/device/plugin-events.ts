import { Observable } from 'rxjs';

interface Listener {
  remove(): Promise<void>;
}

/** A plugin's events as a stream. Leaving it removes the listener, even one that is still being added. */
export const pluginEvents = <T>(listen: (next: (event: T) => void) => Promise<Listener>): Observable<T> =>
  new Observable((events) => {
    const listener = listen((event) => events.next(event));
    listener.catch((error) => console.warn('No such events here', error));
    return () => void listener.then((added) => added.remove()).catch(() => undefined);
  });

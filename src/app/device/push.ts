import { EMPTY, Observable, defer, map } from 'rxjs';
import { isNative } from './platform';
import { pluginEvents } from './plugin-events';
import { storedRecord } from './storage';

export type PushData = Record<string, string>;

interface Notice {
  data?: unknown;
}

const load = () => import('@capacitor-firebase/messaging');

/** Asks whether the app may show notices; true when it may. */
export async function askForPush(): Promise<boolean> {
  if (!isNative()) return false;
  const { FirebaseMessaging } = await load();
  return (await FirebaseMessaging.requestPermissions()).receive === 'granted';
}

export async function registerForPush(): Promise<void> {
  if (isNative()) await (await load()).FirebaseMessaging.getToken();
}

const notices = (listen: Parameters<typeof pluginEvents<Notice>>[0]): Observable<PushData> =>
  defer(() => (isNative() ? pluginEvents(listen) : EMPTY)).pipe(map(({ data }) => (data ?? {}) as PushData));

/** What came while the app is open. */
export const receivedPush$ = notices(async (next) => {
  const { FirebaseMessaging } = await load();
  return FirebaseMessaging.addListener('notificationReceived', ({ notification }) => next(notification));
});

/** The notice of the system that the guest tapped. */
export const tappedPush$ = notices(async (next) => {
  const { FirebaseMessaging } = await load();
  return FirebaseMessaging.addListener('notificationActionPerformed', ({ notification }) =>
    next(notification),
  );
});

export async function subscribeTopic(topic: string): Promise<void> {
  if (isNative()) await (await load()).FirebaseMessaging.subscribeToTopic({ topic });
  else browserTopics.write([...browserTopics.read().filter((other) => other !== topic), topic]);
}

export async function unsubscribeTopic(topic: string): Promise<void> {
  if (isNative()) await (await load()).FirebaseMessaging.unsubscribeFromTopic({ topic });
  else browserTopics.write(browserTopics.read().filter((other) => other !== topic));
}

/** Takes the device off the push service. */
export async function unregisterFromPush(): Promise<void> {
  if (!isNative()) return browserTopics.write([]);
  await (await load()).FirebaseMessaging.deleteToken();
}

// A browser gets no notices; it only keeps the list, for whoever wants to see what a phone would hear.
const browserTopics = storedRecord<string[]>('push_topics', []);

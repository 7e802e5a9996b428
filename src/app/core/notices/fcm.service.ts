import { Injectable, inject } from '@angular/core';
import { Subscription, merge, tap } from 'rxjs';
import { isNative } from '../../device/platform';
import { storedRecord, storedText } from '../../device/storage';
import {
  PushData,
  askForPush,
  receivedPush$,
  registerForPush,
  subscribeTopic,
  tappedPush$,
  unregisterFromPush,
  unsubscribeTopic,
} from '../../device/push';
import { TokenService } from '../account/token.service';
import { Edition } from '../edition';
import { UserLoader } from '../user/user-loader';
import { PushMessages } from './push-messages';

interface Topic {
  /** What the topic is for; there is one topic for each. */
  key: string;
  topic: string;
}

/** What this phone listens to; installed apps of earlier versions keep the list in the same form. */
const storedList = storedRecord<Topic[]>('K_FCM_Topic', [], Array.isArray);
const storedTopics = () => storedList.read().filter((entry) => entry?.topic);
/** "false" where a guest of the China edition wants no notices of the country's chat. */
export const storedNews = storedText('globalSubscribe');

/** The topics of both editions, and the push notices of the international one. */
@Injectable({ providedIn: 'root' })
export class FcmService {
  private readonly edition = inject(Edition);
  private readonly messages = inject(PushMessages);
  private readonly user = inject(UserLoader);

  private following = Subscription.EMPTY;
  private lastChange: Promise<void> = Promise.resolve();

  constructor() {
    const tokens = inject(TokenService);
    // China's guests keep the topics that are not about them.
    const leaveUser = () =>
      this.edition.is('china') ? this.fcmUnsubscribe('userId') : this.unregisterNotifications();
    tokens.onLogout(leaveUser);
    // A session that is over at launch has ended before this was there.
    if (!tokens.hasSession && storedTopics().some(({ key }) => key === 'userId')) void leaveUser();
  }

  async initFCM(uid: string): Promise<void> {
    if (isNative()) await this.registerFCM(uid);
  }

  async registerFCM(uid: string): Promise<void> {
    this.following.unsubscribe();
    const following = merge(
      receivedPush$.pipe(tap((notice) => this.received(notice, uid))),
      tappedPush$.pipe(tap((notice) => this.tapped(notice, uid))),
    ).subscribe();
    this.following = following;
    const allowed = await askForPush().catch(() => false);
    if (allowed && !following.closed) await this.inTurn(registerForPush);
  }

  /** Listens to a topic, in place of the one that the key stood for. */
  fcmSubscribe(key: string, topic: string): Promise<void> {
    return this.inTurn(async () => {
      const topics = storedTopics();
      const replaced = topics.find((entry) => entry.key === key);
      if (replaced && replaced.topic !== topic) await unsubscribeTopic(replaced.topic).catch(report);
      storedList.write([...topics.filter((entry) => entry !== replaced), { key, topic }]);
      await subscribeTopic(topic);
    });
  }

  /** The news of a country. The China edition lets a guest mute them for good. */
  async followNews(country: string): Promise<void> {
    const isMuted = this.edition.is('china') && storedNews.read() === 'false';
    if (!isMuted) await this.fcmSubscribe('globalSubscribe', `global${country}`);
  }

  fcmUnsubscribe(key: string): Promise<void> {
    return this.inTurn(() => leave(storedTopics().filter((entry) => entry.key === key)));
  }

  /** Nothing of the user's notices reaches this phone any more. */
  unregisterNotifications(): Promise<void> {
    this.following.unsubscribe();
    return this.inTurn(async () => {
      await leave(storedTopics());
      await unregisterFromPush();
    });
  }

  private received(notice: PushData, uid: string): void {
    const { type } = notice;
    if (type === 'redirectchatp2p') this.user.getAllRewardList();
    if (type === 'redirectchat' || type === 'redirectchatp2p') this.messages.tell(notice, uid);
    if (type === 'invitation') this.messages.tellOfInvitation();
  }

  private tapped({ type, sendby, path }: PushData, uid: string): void {
    if (type === 'redirectchat' && sendby !== uid) void this.messages.open(path);
  }

  /** One change after the other: what a sign-out takes away must not be what the next user has just added. */
  private inTurn(change: () => Promise<void>): Promise<void> {
    this.lastChange = this.lastChange.then(change).catch(report);
    return this.lastChange;
  }
}

const report = (error: unknown) => console.warn('The push service refused.', error);

/** One that cannot be left now, as without a network, stays listed until another takes its place. */
async function leave(topics: Topic[]): Promise<void> {
  const leaving = topics.map(async ({ key, topic }) => {
    await unsubscribeTopic(topic);
    storedList.write(storedTopics().filter((entry) => entry.key !== key));
  });
  await Promise.all(leaving.map((left) => left.catch(report)));
}

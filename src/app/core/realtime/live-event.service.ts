import { Injectable, inject } from '@angular/core';
import type { Client, IFrame } from '@stomp/stompjs';
import { Subject, defer, firstValueFrom } from 'rxjs';
import { assetBaseUrl, liveEventBaseUrl } from '../../../environments/environment';
import { storedTokens } from '../account/stored-tokens';
import { TokenService } from '../account/token.service';
import { held, publish } from '../held';
import { isUndecided } from '../http/api-reply';
import { Backend, askAgain } from '../http/backend';
import type { LiveEventEnvelope } from './live-event-frame';

const endpoint = `${liveEventBaseUrl}/api/kr/ws/live/event`;
/** The others would run scripts that the host sends. */
const transports = ['websocket', 'xhr-streaming', 'xhr-polling'];

interface AssetConfig {
  config?: { global?: { 'encryption.aes.secret.key'?: string } };
}

/** The live events of the international edition: STOMP over SockJS, authorised by the account session. */
@Injectable({ providedIn: 'root' })
export class LiveEventService {
  private readonly backend = inject(Backend);
  private readonly tokens = inject(TokenService);

  /** Emits true at every connection, which knows no topics yet; it never goes back to false. */
  readonly isConnected$ = held(false);
  readonly socketMessages$ = new Subject<LiveEventEnvelope>();

  private client?: Client;
  private openFrame?: typeof import('./live-event-frame').openFrame;
  private frameKey?: string;
  /** Tells a connection that is still being prepared whether it is still wanted. */
  private wanted?: symbol;

  constructor() {
    this.tokens.onLogout(() => this.disconnect());
  }

  /** Resolves once the client runs, without waiting for the connection. */
  async connect(): Promise<void> {
    this.disconnect();
    const attempt = (this.wanted = Symbol());
    const [{ Client }, SockJS, { openFrame }] = await Promise.all([
      import('@stomp/stompjs'),
      loadSockJS(),
      import('./live-event-frame'),
    ]);
    if (attempt !== this.wanted) return;
    this.openFrame = openFrame;
    this.client = new Client({
      webSocketFactory: () => new SockJS(endpoint, undefined, { transports }),
      connectHeaders: this.authorization(),
      reconnectDelay: 5_000,
      heartbeatIncoming: 10_000,
      heartbeatOutgoing: 10_000,
      onConnect: () => this.connected(),
      onStompError: (frame) => this.refused(frame),
    });
    this.client.activate();
  }

  /** Follows a topic of the present connection; `label` names it in the log. */
  subscribe(label: string, destination: string): void {
    if (!this.client?.connected) return;
    this.client.subscribe(destination, ({ body }) => this.received(label, body));
  }

  disconnect(): void {
    this.wanted = undefined;
    void this.client?.deactivate();
    this.client = undefined;
  }

  joinGame(gameId: string): void {
    if (!this.client?.connected) return;
    this.client.publish({ destination: `/krevent/game/${gameId}/launch`, headers: this.authorization() });
  }

  private authorization(): { Authorization: string } {
    return { Authorization: `Bearer ${this.tokens.ssoToken()}` };
  }

  private connected(): void {
    publish(this.isConnected$, true);
    void this.loadFrameKey();
  }

  private async loadFrameKey(): Promise<void> {
    try {
      const settings = defer(() => this.backend.get<AssetConfig>(`${assetBaseUrl}/config.json`));
      const { config } = await firstValueFrom(settings.pipe(askAgain()));
      this.frameKey = config?.global?.['encryption.aes.secret.key'] ?? this.frameKey;
    } catch {
      console.warn('The key of the live events could not be loaded.');
    }
  }

  private received(label: string, body: string): void {
    if (!this.frameKey) return;
    try {
      const envelope = this.openFrame?.(body, this.frameKey);
      if (envelope) this.socketMessages$.next(envelope);
    } catch {
      console.debug(`A live event of ${label} could not be read.`);
    }
  }

  private refused({ headers }: IFrame): void {
    if (headers['message']?.includes('401') || headers['error-code'] === '401') void this.renewSession();
    else console.warn('The live-event service reports an error.');
  }

  /**
   * The client would go on with the refused token, so a new one starts with the new token. Where the refresh got no
   * verdict, the old client comes back by itself, is refused again, and this with it.
   */
  private async renewSession(): Promise<void> {
    const { client } = this;
    try {
      if (!storedTokens.ssoRefresh.read()) throw new Error('No refresh token is stored.');
      await firstValueFrom(this.tokens.SSOrefreshToken());
      if (client === this.client) await this.connect();
    } catch (error) {
      console.warn('Token refresh failed.');
      if (client === this.client && !isUndecided(error)) this.disconnect();
    }
  }
}

async function loadSockJS() {
  // The library reads Node's name for the global object.
  Object.assign(globalThis, { global: globalThis });
  return (await import('sockjs-client')).default;
}

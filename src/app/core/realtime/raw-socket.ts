import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, finalize, ignoreElements, skip, tap } from 'rxjs';
import { realtimeSocketUrl } from '../../../environments/environment';
import { paused$, resumed$ } from '../../device/app-state';
import { doubtNetwork } from '../../device/network';
import { held, publish } from '../held';
import { inReachAgain$, socketReopened } from '../missed';
import { soundAnswer } from '../records/sound-answer';
import { isRecord } from '../records/sound-records';
import { SessionStore } from '../session/session-store';
import { RoomClient } from './room-client';
import { ToldTwice } from './told-twice';

export interface SocketFrame {
  action?: string;
  data?: unknown;
}

const pingMs = 30_000;
/** So long the server may take to know the rooms of a new connection. */
const joiningMs = 2_000;

/**
 * The plain WebSocket over which the backend pushes events to rooms. The editions differ in what a close does.
 *
 * When the phone wakes, nobody knows whether its connection still lives. A new one takes over, and the former is heard on
 * until the new one is in its rooms: a waking phone hands over what came while it slept, and the backend may tell of a
 * payment just when the guest is back.
 */
export abstract class RawSocket extends RoomClient {
  protected abstract readonly store: SessionStore;

  socket?: WebSocket;
  private former?: WebSocket;
  private formerEnd?: ReturnType<typeof setTimeout>;
  private readonly toldTwice = new ToldTwice();

  /** The app is in the background. */
  isMinized = false;
  /** The frames of the server. A new subscriber gets the last one at once, however old it is. */
  readonly socketObserve = held<SocketFrame>({});
  /** The frames that arrive from now on: for whoever acts on a frame, so that none is acted on twice. */
  readonly newFrames = this.socketObserve.pipe(skip(1));

  private heartbeat?: ReturnType<typeof setInterval>;
  /** Frames may have been missed since the last opening. */
  private hasGap = false;

  constructor() {
    super();
    paused$.subscribe(() => (this.isMinized = true));
    resumed$.subscribe(() => (this.isMinized = false));
    inReachAgain$.pipe(takeUntilDestroyed()).subscribe(() => {
      if (this.socket) this.replaceSocket();
    });
  }

  get isOpen(): boolean {
    return this.socket?.readyState === WebSocket.OPEN;
  }

  connectSocket(): void {
    if (!this.isOpen) this.replaceSocket();
  }

  /** The server forgets the rooms with the connection, so each new one is joined again. */
  override inRoom(room: string): Observable<never> {
    return this.store.websocketSubscribe.pipe(
      tap(() => this.joinSocketRoom(room)),
      ignoreElements(),
      finalize(() => this.leaveRoom(room)),
    );
  }

  protected abstract closed(): void;

  protected tell(action: 'joinRoom' | 'leaveRoom', roomName: string): void {
    this.send({ action, roomName });
  }

  private replaceSocket(): void {
    const { socket: replaced, isOpen: wasOpen } = this;
    this.socket = this.newSocket();
    clearTimeout(this.formerEnd);
    if (wasOpen) {
      this.closeFormer();
      this.former = replaced;
      this.hasGap = true;
    } else {
      replaced?.close();
    }
    this.keepAlive();
  }

  /** Once it is replaced, it has no say any more: only its frames count, for as long as it is the former one. */
  private newSocket(): WebSocket {
    const socket = new WebSocket(realtimeSocketUrl);
    const isCurrent = () => socket === this.socket;
    socket.onopen = () => {
      if (isCurrent()) this.opened();
    };
    socket.onclose = () => {
      if (!isCurrent()) return;
      this.hasGap = true;
      this.closed();
    };
    socket.onerror = () => {
      if (isCurrent()) console.debug('The realtime socket reports an error.');
    };
    socket.onmessage = ({ data }: MessageEvent<string>) => {
      if (isCurrent() || socket === this.former) this.received(data, socket);
    };
    return socket;
  }

  private opened(): void {
    this.formerEnd = setTimeout(() => this.closeFormer(), joiningMs);
    this.keepAlive();
    // The server knows no room of a new connection; whoever needs one joins again on the store's signal.
    this.joinedRooms = [];
    this.store.updateWebsocket();
    if (this.hasGap) socketReopened();
    this.hasGap = false;
  }

  private closeFormer(): void {
    this.former?.close();
    this.former = undefined;
  }

  private received(text: string, from: WebSocket): void {
    if (this.toldTwice.crossOff(text, from)) return;
    if (this.former && this.isOpen) this.toldTwice.expect(text, from);
    const frame = parse(text);
    if (frame) publish(this.socketObserve, frame);
  }

  /** Runs from the first attempt on, so that a service that is down at launch is found once it is back. */
  private keepAlive(): void {
    clearInterval(this.heartbeat);
    this.heartbeat = setInterval(() => {
      if (this.isMinized) return;
      // Nobody answers a ping, and a dead connection stays open for minutes.
      doubtNetwork();
      if (this.isOpen) this.send({ action: 'ping' });
      else this.connectSocket();
    }, pingMs);
  }

  private send(frame: object): void {
    for (const socket of [this.socket, this.former])
      if (socket?.readyState === WebSocket.OPEN) socket.send(JSON.stringify(frame));
  }
}

function parse(text: string): SocketFrame | undefined {
  try {
    const frame = soundAnswer(JSON.parse(text));
    return isRecord<SocketFrame>(frame) ? frame : undefined;
  } catch {
    return undefined;
  }
}

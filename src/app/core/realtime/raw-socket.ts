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

export interface SocketFrame {
  action?: string;
  data?: unknown;
}

/** A frame that only one of two open connections has brought so far. */
interface Half {
  text: string;
  from: WebSocket;
}

const pingMs = 30_000;
/** So long the server may take to know the rooms of a new connection. */
const joiningMs = 2_000;
/** So much later one connection may bring a frame than the other. */
const lagMs = 500;

/** The plain WebSocket over which the backend pushes events to rooms. The editions differ in what a close does. */
export abstract class RawSocket extends RoomClient {
  protected abstract readonly store: SessionStore;

  socket?: WebSocket;
  /** The app is in the background. */
  isMinized = false;
  /** The frames of the server. A new subscriber gets the last one at once, however old it is. */
  readonly socketObserve = held<SocketFrame>({});
  /** The frames that arrive from now on: for whoever acts on a frame, so that none is acted on twice. */
  readonly newFrames = this.socketObserve.pipe(skip(1));

  private heartbeat?: ReturnType<typeof setInterval>;
  /**
   * Heard until the new one is in its rooms: a waking phone hands over what came while it slept, and the backend may tell of
   * a payment just when the guest is back.
   */
  private former?: WebSocket;
  private overlap?: ReturnType<typeof setTimeout>;
  private halves: Half[] = [];
  /** Frames may have been missed since the last opening. */
  private hasGap = false;

  constructor() {
    super();
    paused$.subscribe(() => (this.isMinized = true));
    resumed$.subscribe(() => (this.isMinized = false));
    // Nobody answers a ping: a dead connection looks like a quiet one.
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

  private replaceSocket(): void {
    const before = this.socket;
    clearTimeout(this.overlap);
    if (this.isOpen) {
      this.leaveFormer();
      this.former = before;
      this.hasGap = true;
    }
    const socket = (this.socket = new WebSocket(realtimeSocketUrl));
    if (before !== this.former) before?.close();
    // A connection that has been replaced has no say any more.
    const on = (act: () => void) => () => {
      if (socket === this.socket) act();
    };
    socket.onopen = on(() => this.opened());
    socket.onmessage = ({ data }: MessageEvent<string>) => {
      if (socket === this.socket || socket === this.former) this.received(data, socket);
    };
    socket.onclose = on(() => {
      this.hasGap = true;
      this.closed();
    });
    socket.onerror = on(() => console.debug('The realtime socket reports an error.'));
    this.keepAlive();
  }

  protected tell(action: 'joinRoom' | 'leaveRoom', roomName: string): void {
    this.send({ action, roomName });
  }

  private opened(): void {
    this.overlap = setTimeout(() => this.leaveFormer(), joiningMs);
    this.keepAlive();
    // The server knows no room of a new connection; whoever needs one joins again on the store's signal.
    this.joinedRooms = [];
    this.store.updateWebsocket();
    if (this.hasGap) socketReopened();
    this.hasGap = false;
  }

  private leaveFormer(): void {
    this.former?.close();
    this.former = undefined;
  }

  private received(text: string, from: WebSocket): void {
    // The latest: an older one may be of an equal gift that only one of them has told.
    const other = this.halves.findLast((half) => half.text === text && half.from !== from);
    if (other) return this.forget(other);
    if (this.former && this.isOpen) {
      const half = { text, from };
      this.halves.push(half);
      setTimeout(() => this.forget(half), lagMs);
    }
    const frame = parse(text);
    if (frame) publish(this.socketObserve, frame);
  }

  private forget(half: Half): void {
    this.halves = this.halves.filter((other) => other !== half);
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

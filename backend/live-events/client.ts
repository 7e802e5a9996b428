/*
 * Speaks the server's side of STOMP over one SockJS connection: a message is parsed into a frame,
 * handled, and answered with a receipt if it asked for one. Until a CONNECT with a valid bearer
 * token has been taken, other commands are refused. After that the subscriptions, kept by id,
 * decide what `deliver` passes on. Whatever is thrown while a frame is handled, here or by the
 * host, becomes an ERROR frame and closes the connection.
 */
import type { Connection } from 'sockjs';
import { type Frame, fromText, toText } from './frame.ts';

const SHORTEST_HEARTBEAT = 1000;

type Headers = Frame['headers'];

export interface Host {
  verifyToken(token: string): boolean;
  /** Takes what a client sends to a destination, or throws if nothing listens there. */
  take(destination: string): void;
}

/** One connected client and its subscriptions. */
export class Client {
  private readonly connection: Connection;
  private readonly host: Host;
  private readonly subscriptions = new Map<string, string>();
  private isAccepted = false;
  private delivered = 0;

  constructor(connection: Connection, host: Host) {
    this.connection = connection;
    this.host = host;
    connection.on('data', (message: string) => {
      // A heart-beat is a bare line end without a command; `receive` would answer it with an ERROR
      // and close the connection.
      const isHeartbeat = message.trim() === '';
      if (!isHeartbeat) this.receive(fromText(message));
    });
  }

  deliver(destination: string, body: string): void {
    // Two subscriptions to one destination get the message twice, once under each id.
    for (const [subscription, subscribed] of this.subscriptions) {
      if (subscribed !== destination) continue;
      this.send('MESSAGE', { subscription, destination, 'message-id': String(++this.delivered) }, body);
    }
  }

  private send(command: string, headers: Headers, body = ''): void {
    this.connection.write(toText({ command, headers, body }));
  }

  private receive({ command, headers }: Frame): void {
    try {
      this.handle(command, headers);
      // Sent after the command has taken effect, so clients can use a receipt to wait for it.
      if (headers.receipt) this.send('RECEIPT', { 'receipt-id': headers.receipt });
    } catch (refusal) {
      this.send('ERROR', { message: (refusal as Error).message });
      this.connection.close();
    }
  }

  private handle(command: string, headers: Headers): void {
    if (!this.isAccepted && command !== 'CONNECT') throw new Error('Not connected');
    switch (command) {
      case 'CONNECT':
        this.authorise(headers);
        return this.accept(headers);
      case 'SUBSCRIBE':
        this.subscriptions.set(headers.id, headers.destination);
        return;
      case 'UNSUBSCRIBE':
        this.subscriptions.delete(headers.id);
        return;
      case 'SEND':
        this.authorise(headers);
        return this.host.take(headers.destination);
      case 'DISCONNECT':
        return;
      default:
        throw new Error(`Unknown command ${command}`);
    }
  }

  private authorise({ Authorization = '' }: Headers): void {
    const [, token] = /^Bearer (.+)$/.exec(Authorization) ?? [];
    if (!token || !this.host.verifyToken(token)) throw new Error('401 Unauthorized');
  }

  private accept(headers: Headers): void {
    this.isAccepted = true;
    this.send('CONNECTED', { version: '1.2', 'heart-beat': `${SHORTEST_HEARTBEAT},10000` });

    // The second number is how often the client wants to hear something: `0,5000` gives a beat
    // every 5000 ms, `0,200` one every 1000, and `0,0` none.
    const [, wanted] = (headers['heart-beat'] ?? '0,0').split(',').map(Number);
    if (wanted === 0) return;
    const heartbeat = setInterval(() => this.connection.write('\n'), Math.max(wanted, SHORTEST_HEARTBEAT));
    this.connection.on('close', () => clearInterval(heartbeat));
  }
}

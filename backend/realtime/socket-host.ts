/*
 * Keeps the names of the joined rooms for each open WebSocket and sends a frame to the sockets
 * whose set has the room. Phones change their set with `joinRoom` and `leaveRoom` messages, and
 * others are ignored. Closing a socket removes its set, and with it the phone from its rooms.
 */
import type { Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';

/** The WebSocket host: whoever has joined a room gets the frames sent there. */
export class SocketHost {
  private readonly host: WebSocketServer;
  private readonly rooms = new Map<WebSocket, Set<string>>();

  private readonly joined: (room: string) => void;

  constructor(server: Server, joined: (room: string) => void) {
    this.joined = joined;
    this.host = new WebSocketServer({ server, maxPayload: 64 * 1024 });
    // The HTTP server below reports its errors itself.
    this.host.on('error', () => undefined);
    this.host.on('connection', (socket) => {
      this.rooms.set(socket, new Set());
      socket.on('message', (text) => this.receive(socket, String(text)));
      socket.on('close', () => this.rooms.delete(socket));
      // An `error` event without a listener would be thrown and could end the process.
      socket.on('error', () => socket.terminate());
    });
  }

  send(room: string, action: string, data: unknown): void {
    const frame = JSON.stringify({ action, data });
    for (const [socket, rooms] of this.rooms) if (rooms.has(room)) socket.send(frame);
  }

  reaches(room: string): boolean {
    return [...this.rooms.values()].some((rooms) => rooms.has(room));
  }

  stop(): void {
    this.host.clients.forEach((socket) => socket.terminate());
    this.host.close();
  }

  private receive(socket: WebSocket, text: string): void {
    const { action, roomName } = parsed(text);
    if (typeof roomName !== 'string') return;
    if (action === 'joinRoom') {
      this.rooms.get(socket)?.add(roomName);
      // Told after the room is added, so a frame sent in response reaches this socket too.
      this.joined(roomName);
    }
    if (action === 'leaveRoom') this.rooms.get(socket)?.delete(roomName);
  }
}

function parsed(text: string): { action?: unknown; roomName?: unknown } {
  try {
    // The text `null` is valid JSON but cannot be destructured, hence the empty object.
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}

import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { type WebSocket, WebSocketServer } from 'ws';
import { host } from '../settings.ts';
import { fromFrames, toFrames } from './frames.ts';
import { type Result, type Body, Session } from './session.ts';
import type { Tree } from './tree.ts';

/** Serves the tree to the realtime database's client library. Everyone may read and write everything. */
export async function startDatabase(
  port: number,
  tree: () => Tree,
): Promise<{ port: number; disconnect(): void; stop(): Promise<void> }> {
  const server = new WebSocketServer({ port, host });
  server.on('connection', (socket, request) => serve(socket, request.headers.host, tree()));
  await once(server, 'listening');
  const disconnect = () => server.clients.forEach((client) => client.terminate());
  return {
    port: (server.address() as AddressInfo).port,
    disconnect,
    stop: () => {
      disconnect();
      return new Promise((stopped) => server.close(() => stopped()));
    },
  };
}

function serve(socket: WebSocket, host: string | undefined, tree: Tree): void {
  const send = (type: 'c' | 'd', message: object) => {
    for (const frame of toFrames(JSON.stringify({ t: type, d: message }))) socket.send(frame);
  };
  const session = new Session(tree, (change) => send('d', { a: 'd', b: change }));

  const receive = fromFrames((text) => {
    const { t: type, d: message } = JSON.parse(text);
    if (type === 'd') send('d', { r: message.r, b: answer(session, message.a, message.b) });
    else if (message.t === 'p') send('c', { t: 'o', d: {} });
  });
  socket.on('message', (frame) => {
    try {
      receive(String(frame));
    } catch {
      socket.close(1007, 'No message of the database protocol');
    }
  });
  socket.on('error', () => socket.terminate());
  socket.on('close', () => session.end());

  send('c', { t: 'h', d: { ts: Date.now(), v: '5', h: host, s: randomUUID() } });
}

function answer(session: Session, action: string, body: Body): Result {
  try {
    return session.answer(action, body);
  } catch (error) {
    return { s: 'invalid_request', d: String(error) };
  }
}

/*
 * Serves STOMP over SockJS and publishes encrypted events to the clients that subscribed to their
 * destination. Each connection gets a `Client`, which stays in a set until the connection closes.
 * What clients send comes back through `host`, which notes the launched games. An event is
 * encrypted once, and each client decides by its subscriptions whether to pass it on.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import sockjs from 'sockjs';
import { host as address } from '../settings.ts';
import { Client, type Host } from './client.ts';
import { encryptEvent } from './encrypt.ts';

export interface LiveEvents {
  port: number;
  /** The games that clients launched, the latest last. */
  launchedGames: readonly string[];
  publish(destination: string, key: string, payload: unknown): void;
  stop(): Promise<void>;
}

export interface Settings {
  verifyToken(token: string): boolean;
  /** The text whose bytes are the AES key: 16, 24 or 32 of them. */
  frameKey: string;
}

export async function startLiveEvents(
  port: number,
  { verifyToken, frameKey }: Settings,
): Promise<LiveEvents> {
  const clients = new Set<Client>();
  const launchedGames: string[] = [];
  const host: Host = {
    verifyToken,
    take: (destination) => {
      // From `/krevent/game/boss-7/launch` this takes `boss-7`. Any other destination throws,
      // which `Client` answers with an ERROR and a closed connection.
      const [, game] = /^\/krevent\/game\/([^/]+)\/launch$/.exec(destination) ?? [];
      if (!game) throw new Error(`Nothing listens at ${destination}`);
      launchedGames.push(game);
    },
  };

  const endpoint = sockjs.createServer({ prefix: '/api/kr/ws/live/event', log: () => {} });
  endpoint.on('connection', (connection) => {
    const client = new Client(connection, host);
    clients.add(client);
    connection.on('close', () => clients.delete(client));
  });

  const server = createServer((_, response) => response.writeHead(404).end());
  const sockets = new Set<Socket>();
  server.on('connection', (socket) => {
    sockets.add(socket);
    socket.on('close', () => sockets.delete(socket));
  });
  endpoint.installHandlers(server);
  server.listen(port, address);
  await once(server, 'listening');

  return {
    port: (server.address() as AddressInfo).port,
    launchedGames,
    publish: (destination, key, payload) => {
      const body = encryptEvent(key, payload, frameKey);
      for (const client of clients) client.deliver(destination, body);
    },
    stop: () => {
      // `server.close` calls back only when no connection is left, so open ones would keep `stop`
      // waiting.
      for (const socket of sockets) socket.destroy();
      return new Promise((stopped) => server.close(() => stopped()));
    },
  };
}

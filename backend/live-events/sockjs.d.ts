/**
 * Types the part of `sockjs` that the live events use: an endpoint with a prefix, installed on an
 * HTTP server, that hands over a connection per client.
 */
declare module 'sockjs' {
  import type { EventEmitter } from 'node:events';
  import type { Server } from 'node:http';

  export interface Connection extends EventEmitter {
    write(message: string): void;
    close(code?: number, reason?: string): void;
  }

  export interface Endpoint {
    on(event: 'connection', listener: (connection: Connection) => void): void;
    installHandlers(server: Server): void;
  }

  const sockjs: {
    createServer(options: { prefix: string; log(severity: string, line: string): void }): Endpoint;
  };
  export default sockjs;
}

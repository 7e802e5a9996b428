/*
 * Lets phones join and leave rooms on the given HTTP server and tells `joined` of each join.
 * Callers send to the rooms through the returned server. Room names that are not strings are
 * ignored.
 */
import type { Server as HttpServer } from 'node:http';
import { Server } from 'socket.io';

/** Socket.IO on an application backend: phones join rooms by name, nothing else. */
export function openSocketIo(server: HttpServer, joined: (room: string) => void): Server {
  const io = new Server(server, { cors: { origin: '*' }, serveClient: false });
  io.on('connection', (socket) => {
    socket.on('joinRoom', (room: unknown) => {
      if (typeof room !== 'string') return;
      void socket.join(room);
      joined(room);
    });
    socket.on('leaveRoom', (room: unknown) => {
      if (typeof room === 'string') void socket.leave(room);
    });
  });
  return io;
}

import { inject } from '@angular/core';
import { Observable } from 'rxjs';
import { TokenService } from '../account/token.service';

/**
 * The rooms of a realtime connection. Joins are counted: a page that leaves a room does not silence the page
 * below it, so each join needs a leave of its own.
 */
export abstract class RoomClient {
  /** In the order of joining; a room joined twice is listed twice. */
  joinedRooms: string[] = [];

  constructor() {
    inject(TokenService).onLogout(() => this.leaveAllRooms());
  }

  joinSocketRoom(room: string): void {
    this.joinedRooms = [...this.joinedRooms, room];
    this.tell('joinRoom', room);
  }

  leaveRoom(room: string): void {
    const first = this.joinedRooms.indexOf(room);
    this.joinedRooms = this.joinedRooms.filter((_, index) => index !== first);
    if (!this.joinedRooms.includes(room)) this.tell('leaveRoom', room);
  }

  leaveAllRooms(): void {
    const left = this.joinedRooms;
    this.joinedRooms = [];
    left.forEach((room) => this.tell('leaveRoom', room));
  }

  /** In the room for as long as it is subscribed, also after a reconnect. */
  inRoom(room: string): Observable<never> {
    return new Observable(() => {
      this.joinSocketRoom(room);
      return () => this.leaveRoom(room);
    });
  }

  /** Tells the server; nothing is sent while the connection is down. */
  protected abstract tell(action: 'joinRoom' | 'leaveRoom', room: string): void;
}

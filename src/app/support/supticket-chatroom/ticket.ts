import { Injectable, inject } from '@angular/core';
import { Observable, firstValueFrom } from 'rxjs';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend, Outcome } from '../../core/http/backend';
import { Switch } from '../../core/records/settings';
import { ChinaDataService } from '../../core/session/china-data.service';
import { sameId } from '../../core/session/session-store';

/** What was asked for, and the talk about it. */
export interface TicketChat {
  song?: string;
  singer?: string;
  status?: string;
  chat_on?: Switch;
  chats?: { message: string; uid?: string }[];
}

export interface SendReply extends ApiReply {
  /** 1 when nobody can write any more. */
  chat_close?: Switch;
}

/** The staff's side of a request for a song, as each backend knows it. */
@Injectable({ providedIn: 'root' })
export class Tickets {
  private readonly backend = inject(Backend);
  private readonly china = inject(ChinaDataService);
  private readonly isChina = inject(Edition).is('china');
  private readonly base = this.isChina ? '/user' : '/api';

  /** Opened, it counts as read; in China only once it is there. */
  async open(id: string): Promise<TicketChat> {
    if (!this.isChina) this.markRead('/api/updateReadSongRequestChat', id);
    const chat: Observable<TicketChat | undefined> = this.backend.read(
      `${this.base}/getSongRequestChat`,
      { id },
      { verdict: 'needed' },
    );
    const ticket = await firstValueFrom(chat);
    if (this.isChina) this.markRead('/user/readSongRequestChat', id);
    return ticket ?? {};
  }

  send(id: string, uid: string, message: string): Promise<Outcome<SendReply>> {
    return this.isChina
      ? this.backend.send('/user/newSongRequestMessage', { id, message })
      : this.backend.send('/api/addSongRequestChat', { id, chat: { message, uid, [uid]: true } });
  }

  async end(id: string): Promise<boolean> {
    const isEnded = (await this.backend.send(`${this.base}/endSongRequestChat`, { id })).is === 'accepted';
    if (isEnded && this.isChina) this.close(id);
    return isEnded;
  }

  /** The China edition's list is not loaded again. */
  private close(id: string): void {
    const ended = { chat_on: 0, newmessage: false } as const;
    const requests = this.china.songRequest.value;
    this.china.updateSongRequests(requests.map((one) => (sameId(one.id, id) ? { ...one, ...ended } : one)));
  }

  private markRead(path: string, id: string): void {
    void this.backend.send(path, { id });
  }
}

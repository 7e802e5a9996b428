import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom, from, timeout } from 'rxjs';
import { Edition } from '../../core/edition';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { storedOutlet } from '../../core/session/here';
import { StageEntry } from '../../shared/outlet/stage-entry';
import { RealtimeDatabase, serverTime } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { DataService } from '../../core/session/data.service';

/** A singer who gets no answer may try again after so many ms. */
const patience = 15_000;

/** What a singer asks of the outlet; a rejection means that there was no answer. */
export abstract class StageRequests {
  protected readonly edition = inject(Edition);
  private readonly http = inject(HttpClient);

  protected get location(): string {
    return storedOutlet.read();
  }

  /** Whether the song begins. `first` is false when a song that runs already is started anew. */
  abstract start(first: boolean): Promise<boolean>;
  abstract giveUp(entry: StageEntry): Promise<boolean>;
  abstract report(entry: StageEntry, reason: string): Promise<boolean>;

  protected async post(path: string, body: object): Promise<ApiReply> {
    const reply$ = this.http.post<ApiReply>(this.edition.api + path, body);
    return firstValueFrom(reply$.pipe(timeout(patience)));
  }
}

@Injectable({ providedIn: 'root' })
export class InternationalStage extends StageRequests {
  private readonly database = inject(RealtimeDatabase);
  private readonly user = inject(DataService).userInfo;

  /** The outlet's player begins when it sees a new time. */
  async start(first: boolean): Promise<boolean> {
    const date = dbPath('countries', this.edition.country(), 'outlets', this.location, 'start', 'date');
    await firstValueFrom(from(this.database.set(date, serverTime)).pipe(timeout(patience)));
    if (first) {
      const giftBack = { userid: this.user.value.uid, location: this.location };
      this.post('/api/giftBack', giftBack).catch(() => undefined);
    }
    return true;
  }

  async giveUp({ key }: StageEntry): Promise<boolean> {
    const place = { location: this.location, country: this.edition.country() };
    return accepted(await this.post('/user/giveUpSong', { ...place, firebase_key: key }));
  }

  async report({ song, performers: [singer] }: StageEntry, reason: string): Promise<boolean> {
    const person = { uid: singer?.uid, phone: this.user.value.phone ?? '', name: singer?.name };
    return isTaken(await this.post('/newReport', { song, reason, ...person, location: this.location }));
  }
}

@Injectable({ providedIn: 'root' })
export class ChinaStage extends StageRequests {
  async start(): Promise<boolean> {
    return accepted(await this.post('/user/startSong', { country: 'china', location: this.location }));
  }

  async giveUp({ key }: StageEntry): Promise<boolean> {
    const place = { location: this.location, country: 'china' };
    return accepted(await this.post('/user/finishSong', { ...place, key }));
  }

  async report({ song }: StageEntry, reason: string): Promise<boolean> {
    return isTaken(await this.post('/user/reportSong', { song, reason, location: this.location }));
  }
}

/** The service for reports may answer without a verdict, and has taken the report then too. */
const isTaken = (reply: ApiReply | null) => reply?.success === undefined || accepted(reply);

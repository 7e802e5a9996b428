import { Injectable, inject } from '@angular/core';
import { byEdition } from '../../core/edition';
import { Backend, Outcome } from '../../core/http/backend';
import { RealtimeDatabase, serverTime } from '../../core/realtime/database';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { isConnected } from '../../device/network';
import { StageEntry } from './stage-entry';

/** What became of a singer's wish. One that is "unsent" has never left the phone. */
export type Answer = Outcome<object>['is'] | 'unsent';

/** A singer who gets no answer may try again after so many ms. */
const patience = 15_000;

/** What a singer asks of the outlet. */
export abstract class StageRequests {
  protected readonly here = inject(Here);
  private readonly backend = inject(Backend);

  /** `first` is false when a song that runs already is started anew. */
  abstract start(first: boolean): Promise<Answer>;
  abstract giveUp(entry: StageEntry): Promise<Answer>;
  abstract report(entry: StageEntry, reason: string): Promise<Answer>;

  protected async send(path: string, body: object): Promise<Answer> {
    return answerIn(await this.backend.send(path, body, { patience }));
  }

  /** The service for reports may answer without a verdict, and has taken the report then too. */
  protected async sendReport(path: string, report: object): Promise<Answer> {
    const body = { ...report, location: this.here.location };
    return answerIn(await this.backend.send(path, body, { patience, verdict: 'optional' }));
  }
}

const answerIn = (outcome: Outcome<object>): Answer =>
  outcome.is === 'lost' && outcome.unsent ? 'unsent' : outcome.is;

@Injectable()
class InternationalStage extends StageRequests {
  private readonly database = inject(RealtimeDatabase);
  private readonly user = inject(DataService).userInfo;

  /** The outlet's player begins when it sees a new time. */
  async start(first: boolean): Promise<Answer> {
    // The database would write it whenever there is a network again, for whoever is on stage then.
    if (!isConnected()) return 'unsent';
    try {
      await this.database.set(this.here.ofOutlet('start', 'date'), serverTime);
    } catch {
      return 'lost';
    }
    if (first) void this.send('/api/giftBack', { userid: this.user.value.uid, location: this.here.location });
    return 'accepted';
  }

  giveUp({ key }: StageEntry): Promise<Answer> {
    return this.send('/user/giveUpSong', { ...this.here.place(), firebase_key: key });
  }

  report({ song, performers: [singer] }: StageEntry, reason: string): Promise<Answer> {
    const person = { uid: singer?.uid, phone: this.user.value.phone ?? '', name: singer?.name };
    return this.sendReport('/newReport', { song, reason, ...person });
  }
}

@Injectable()
class ChinaStage extends StageRequests {
  start(): Promise<Answer> {
    return this.send('/user/startSong', this.here.place());
  }

  giveUp({ key }: StageEntry): Promise<Answer> {
    return this.send('/user/finishSong', { ...this.here.place(), key });
  }

  report({ song }: StageEntry, reason: string): Promise<Answer> {
    return this.sendReport('/user/reportSong', { song, reason });
  }
}

/** What a page provides that lets somebody sing. */
export const stageRequests = byEdition(StageRequests, {
  international: InternationalStage,
  china: ChinaStage,
});

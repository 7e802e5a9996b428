import { Injectable, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { soundRecords } from '../../core/records/sound-records';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { Appointment, upcoming } from './appointment';

/** The coach sessions that a page tells of. The page provides it. */
@Injectable()
export class Appointments {
  private readonly backend = inject(Backend);
  private readonly guest = inject(Guest);

  readonly all = signal<Appointment[]>([]);

  /** As the backend has it now; undefined for one that is not listed. Rejects when no answer comes. */
  async find(id: unknown): Promise<Appointment | undefined> {
    const listed = await firstValueFrom(this.backend.read('/getAngelAppointment'));
    return soundRecords<Appointment>(listed, 'id', 'asking_price').find((one) => sameId(one.id, id));
  }

  /** It is no longer to come. */
  drop(begun: Appointment): void {
    this.all.update((all) => all.filter(({ id }) => id !== begun.id));
  }

  /** With one partner, or all. Without an answer they stay; a refusal says that there are none. */
  async load(partner?: string): Promise<void> {
    const { uid } = await firstValueFrom(this.guest.known$);
    const about = partner ? { angel_id: partner, user_id: uid } : {};
    const reply = await this.backend.ask<ApiReply>('/getAngelAppointment', about).catch(() => undefined);
    const sessions = accepted(reply) ? soundRecords<Appointment>(reply?.data, 'id') : [];
    if (reply) this.all.set(upcoming(sessions, uid, partner));
  }
}

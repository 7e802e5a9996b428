import { Injectable, computed, effect, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { apiBaseUrl } from '../../../environments/environment';
import { accepted } from '../../core/http/api-reply';
import { Backend, reasonOf } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Dialogs } from '../../core/overlays/dialogs';
import { SocketService } from '../../core/realtime/socket.service';
import { Franchise } from '../../core/records/settings';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { Appointments } from '../../shared/coaches/appointments';
import { gemsInWords } from '../../shared/payments/gems';
import { kindOf } from '../message-kinds';
import { Conversation } from './conversation';
import { CoachInvitation } from './coach-invitation';
import { momentOf, nextSlot } from './session-time';

/** What a coach asks for a session. */
interface Offer {
  kgem_per_session?: number;
  /** In minutes. */
  duration_per_session?: number;
}

interface CoachStatus {
  active?: unknown;
  /** What the coach gets of a gem. */
  conversion_rate?: number;
}

interface CoachReply<T> {
  success?: 0 | 1;
  angel?: T;
}

/** Coaches in a conversation: the partner's offer, the guest's own sessions, and invitations to them. */
@Injectable()
export class Coaching {
  private readonly appointments = inject(Appointments);
  private readonly backend = inject(Backend);
  private readonly conversation = inject(Conversation);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly translate = inject(TranslateService);

  /** Undefined for a partner who is no coach. */
  readonly offer = signal<Offer | undefined>(undefined);
  private readonly status = signal<CoachStatus>({});
  readonly isCoach = computed(() => isOn(this.status().active));
  readonly share = computed(() => this.status().conversion_rate ?? 1);

  private readonly all = this.data.franchisesInfo.signal;
  /** Where a session can be: the chain's own outlets of the country. */
  readonly outlets = computed(() =>
    this.all().filter(
      ({ country, type_event, karvio }) => country === this.here.country && !type_event && isOn(karvio),
    ),
  );

  /** What the guest has put into the form, until it is sent. */
  readonly draft = signal({ location: '', ...nextSlot(Date.now()), price: null as number | null });

  private readonly partnerUid = computed(() => this.conversation.partner()?.uid);

  constructor() {
    void this.ask<CoachStatus>('/checkAngelStatus').then((status) => status && this.status.set(status));
    effect(() => {
      const uid = this.partnerUid();
      if (uid) untracked(() => void this.meet(uid));
    });
    inject(SocketService)
      .socketChat<{ type?: string }>()
      .pipe(
        filter((message) => kindOf(message).abroad === 'change'),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.appointments.load(this.partnerUid()));
  }

  /** Whoever comes back to the room, or has waited too long, finds the form at the next time to come. */
  enter(): void {
    this.draft.update((draft) => ({ ...draft, ...nextSlot(Date.now()) }));
  }

  /** The invitation appears in the conversation as it does for the partner: when the backend tells of it. */
  async invite(): Promise<boolean> {
    const { location, date, time, price } = this.draft();
    const partner = this.conversation.partner();
    const outlet = this.outlets().find(({ id }) => id === location) as Franchise;
    const outcome = await this.backend.send<{ appointment_id?: number | string }>('/angelsInvite', {
      receiver: partner?.uid,
      msg: outlet.name,
      type: 'angel',
      location,
      country: this.here.country,
      time: momentOf(date, time),
      askingPrice: price,
      picture: partner?.picture,
    });
    if (outcome.is !== 'accepted') {
      this.dialogs.toast({ message: reasonOf(outcome) });
      return false;
    }
    void this.agree(outcome.reply.appointment_id, 'angel', 'accepted');
    this.dialogs.toast({
      message: 'angel.Your invitation has been sent',
      icon: 'checkmark-circle',
    });
    return true;
  }

  /** Whoever accepts pays. The card changes when the backend tells both. */
  async answer(invitation: CoachInvitation, status: 'accepted' | 'rejected'): Promise<void> {
    const { appointment_id, time } = invitation;
    if (time <= this.conversation.now()) {
      this.dialogs.toast({ message: 'angel.Expired', color: 'warning' });
      return;
    }
    if (status === 'accepted' && !(await this.takesWhatItShows(invitation))) return;
    const outcome = await this.agree(appointment_id, 'user', status);
    if (outcome.is === 'accepted') await this.appointments.load(this.partnerUid());
    else this.dialogs.toast({ message: reasonOf(outcome) });
  }

  /** The card is a message, and can be forged: what is paid stands in the appointment. */
  private async takesWhatItShows(card: CoachInvitation): Promise<boolean> {
    try {
      const session = await this.appointments.find(card.appointment_id);
      const isShown = session?.location_name === card.msg && Number(session.time) === Number(card.time);
      if (!session || !isShown) {
        this.dialogs.toast({ message: 'ui.This is no longer here', color: 'warning', lasts: 3000 });
        return false;
      }
      if (Number(session.asking_price) === Number(card.askingPrice)) return true;
      const cost = { price: gemsInWords(session.asking_price) };
      const title = this.translate.instant('angel.This session costs', cost);
      void this.dialogs.message({ icon: 'warning', title });
    } catch {
      this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    }
    return false;
  }

  private agree(appointmentId: unknown, agreementType: 'angel' | 'user', status: string) {
    const answer = { appointmentId, agreementType, status };
    return this.backend.send('/updateAngelsAgreementDeductKgemFirst', answer);
  }

  private async meet(uid: string): Promise<void> {
    void this.appointments.load(uid);
    this.offer.set(await this.ask<Offer>(`/checkAngelInfo?uid=${encodeURIComponent(uid)}`));
  }

  private async ask<T>(path: string): Promise<T | undefined> {
    const reply = await this.backend.get<CoachReply<T>>(apiBaseUrl + path).catch(() => undefined);
    return accepted(reply) ? reply?.angel : undefined;
  }
}

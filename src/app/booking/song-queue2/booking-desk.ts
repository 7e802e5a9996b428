import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, Observable, from } from 'rxjs';
import { Edition } from '../../core/edition';
import { loggable } from '../../core/http/api-reply';
import { Backend, reasonOf } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { endedSessions } from '../../core/overlays/silence';
import { OnlineUserEntry } from '../../core/records/people';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { isConnected } from '../../device/network';
import { HeldPasses } from '../../shared/outlet/held-passes';
import { gemName } from '../../shared/payments/gems';
import { Booking, BookingReply, BookingOrder, Song } from './booking';
import { BookingQuestion } from './booking-question';
import { Invitation, InvitationState, SentInvitation } from './invitation';
import { QueueWatch } from './queue-watch';

const notBooked = 'song-queue.Your song is not booked';

/** Takes a booking from the tap on Queue Now into the queue. What differs between the editions is theirs to say. */
@Injectable()
export abstract class BookingDesk<O extends BookingOrder = BookingOrder> {
  protected readonly backend = inject(Backend);
  protected readonly dialogs = inject(Dialogs);
  protected readonly edition = inject(Edition);
  protected readonly here = inject(Here);
  protected readonly languages = inject(Languages);
  protected readonly passes = inject(HeldPasses);
  protected readonly places = inject(Places);
  protected readonly translate = inject(TranslateService);
  private readonly gemName = inject(gemName);
  private readonly question = inject(BookingQuestion);
  private readonly queue = inject(QueueWatch);
  private readonly sheets = inject(Sheets);
  private readonly session = endedSessions();

  /** An attempt is under way. Nothing else starts until it has ended. */
  readonly busy = signal(false);
  readonly partner = signal<OnlineUserEntry | undefined>(undefined);

  private invitation?: Invitation;
  private isLeft = false;

  protected abstract readonly duetBooked: string;
  /** The guest is back from paying for missing gems: the word that they are missing can go. */
  protected readonly back$: Observable<unknown> = EMPTY;
  /** The order to send; undefined when the outlet takes none now. Rejects when nobody says so. */
  protected abstract prepare(booking: Booking): Promise<O | undefined>;
  protected abstract invite(partner: OnlineUserEntry, song: Song): Promise<SentInvitation>;
  /** Counts down what a booking has used up. */
  protected abstract count(order: O): void;
  /** Books the express slot for gems, for which there was no pass. */
  protected abstract payInstead(order: O, reply: BookingReply): Promise<void>;
  /** The guest has too few gems. */
  protected abstract topUp(order: O): Promise<unknown>;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.isLeft = true;
      this.invitation?.close();
    });
  }

  book(booking: Booking): Promise<void> {
    return this.run(() => this.attempt(booking));
  }

  /** One thing at a time; whatever comes of it, the guest can go on. */
  protected async run(step: () => Promise<void>): Promise<void> {
    if (this.busy()) return;
    if (!isConnected()) return this.tell('swal.Nothing was sent');
    this.busy.set(true);
    try {
      await step();
    } catch (error) {
      console.warn('A booking has failed.', loggable(error));
      this.tell(notBooked);
    } finally {
      this.busy.set(false);
    }
  }

  protected async attempt(booking: Booking): Promise<void> {
    if (!(await this.question.ask(booking))) return;
    const order = await this.prepare(booking);
    // Whoever has left the page meanwhile does not sing.
    if (order && !this.isLeft) await this.place(order);
  }

  /** A duet is booked once the partner has agreed. */
  protected async place(order: O): Promise<void> {
    const { duet, partner, song } = order.booking;
    // Nobody is asked again for a duet that has reached the queue after all.
    if (!duet || !partner || this.queue.isThere()) return this.send(order);

    const sending = this.invite(partner, song);
    const invitation = (this.invitation = new Invitation(sending));
    const waiting = () => import('./waiting-sheet').then((m) => m.WaitingSheet);
    void this.sheets.open(waiting, { partner, invitation }, { firm: true });
    sending.then(
      () =>
        invitation.isWaiting() &&
        this.toast('swal.Invitation Sent', 'purple', 'checkmark-circle', from(invitation.ended)),
      () => undefined,
    );
    const end = await invitation.ended;
    if (end === 'accepted') return this.send(order);
    invitation.close();
    this.tellEnd(end);
  }

  protected async send(order: O): Promise<void> {
    if (this.queue.isThere()) return this.succeed(order);
    const { song, slot } = order.booking;
    this.queue.begin(slot.uid || this.edition.user.value.uid || '', song.path);

    const uncover = this.dialogs.load('swal.Please wait');
    const outcome = await this.backend.send<BookingReply>(order.path, order.body, { verdict: 'ignored' });
    const isThere = outcome.is === 'lost' && (await this.queue.hasArrived());
    uncover();
    this.invitation?.close();
    // The guest stands on the sign-in page.
    if (this.session !== endedSessions()) return;
    if (isThere) return this.succeed(order);
    // A slow outlet may still book it, and charge for it.
    if (outcome.is === 'lost') return void this.dialogs.message({ icon: 'error', text: reasonOf(outcome) });
    this.queue.end();
    await this.receive(order, outcome.reply);
  }

  /** The pass has been used on another phone. Only an express slot can be paid at once: it has been taken for that. */
  private async withoutPass(order: O, reply: BookingReply): Promise<void> {
    if (order.booking.slot.kind === 'express') {
      this.passes.lose('express');
      if (await this.wouldPay(reply)) await this.payInstead(order, reply);
      return;
    }
    this.passes.lose('singing');
    this.passes.reload();
    this.tell('song-queue.Your sing passes are used up');
  }

  private async receive(order: O, reply: BookingReply): Promise<void> {
    const { noticket, limitTime: seconds, message, amount, back, nomoney } = reply;
    if (this.isBooked(order, reply)) return this.succeed(order);
    if (isOn(noticket)) return this.withoutPass(order, reply);
    this.refused(reply);
    const { pass, slot } = order.booking;
    // It may have been used on another phone, whatever the reply says.
    if (pass || (slot.kind === 'express' && this.passes.express() > 0)) this.passes.reload();
    if (seconds) this.tell('swal.Please wait for {{seconds}} seconds to queue next song', { seconds });
    else this.tell(message || notBooked, { amount, kgem: this.gemName });
    if (isOn(back)) await this.goHome();
    // The guest may take their time to pay, and do something else meanwhile.
    if (isOn(nomoney) || this.leadsToShop(order)) void this.topUp(order);
  }

  protected isBooked(_order: O, { success }: BookingReply): boolean {
    return success === true;
  }

  /** A refusal means too few gems, whatever it says. */
  protected leadsToShop(_order: O): boolean {
    return false;
  }

  protected refused(_reply: BookingReply): void {}

  /** Whether the guest pays gems where there is no pass. */
  private wouldPay({ message = 'swal.Something Went Wrong', amount }: BookingReply): Promise<boolean> {
    const text = this.translate.instant(message, { amount, kgem: this.gemName });
    return this.dialogs.confirm({ icon: 'warning', title: 'swal.Opps', text, yes: 'swal.Pay' });
  }

  protected tellEnd(end: InvitationState): void {
    if (end === 'failed') this.tell(notBooked);
    if (end === 'declined')
      void this.dialogs.message({ icon: 'info', text: 'swal.Invitation rejected', lasts: 3000 });
    if (end === 'expired') this.toast('swal.Invitation Expired', 'danger');
  }

  private toast(message: string, color: string, icon?: string, until?: Observable<unknown>): void {
    this.dialogs.toast({ message, color, icon, position: 'top', lasts: 3000, button: 'swal.Dismiss', until });
  }

  private tell(message: string, values?: object): void {
    const text = this.translate.instant(message, values);
    void this.dialogs.message({ icon: 'error', text, lasts: 3000, until: this.back$ });
  }

  private async succeed(order: O): Promise<void> {
    this.queue.end();
    this.count(order);
    await this.goHome();
    this.dialogs.done(order.booking.duet ? this.duetBooked : 'swal.Youve joined the queue');
  }

  private async goHome(): Promise<void> {
    // A late answer must not take the guest away from where they have gone.
    if (this.isLeft) return;
    // While a payment was under way, the guest may have opened one.
    await this.sheets.closeAll();
    await this.places.goHome();
  }
}

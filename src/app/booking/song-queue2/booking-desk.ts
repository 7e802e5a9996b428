import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { blankPicture } from '../../../environments/environment';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { closeSheets, openOverlay } from '../../core/overlays/overlay';
import { answerOf } from '../../core/http/answer-of';
import { isUndecided, loggable } from '../../core/http/api-reply';
import { isOn } from '../../core/is-on';
import { UserInfo } from '../../core/records/user';
import { Bill } from './bill';
import { Invitation, SentInvitation, Stage } from './invitation';
import { QueueWatch } from './queue-watch';
import { Theme } from './theme';
import { WaitingSheet } from './waiting-sheet';

/** Someone at the outlet who can sing along. */
export interface Partner {
  uid: string;
  name: string;
  picture?: string;
  followers?: number;
  following?: number;
}

export interface Song {
  path: string;
  name: string;
  singer: string;
}

/** The place in the queue that the page was opened for, as its address tells. */
export interface Place {
  type: string;
  /** The slot to fill. */
  key?: string;
  gslot: boolean;
  /** Whose gift slot it is. */
  uid?: string;
  /** The names that came with the song, if any did. */
  songName?: string;
  singerName?: string;
}

/** What the guest has confirmed: this is booked, whatever changes on the page meanwhile. */
export interface Choice {
  song: Song;
  place: Place;
  duet: boolean;
  partner?: Partner;
  theme: Theme;
  /** A sing pass pays for the song. */
  pass: boolean;
  bill: Bill;
  /** Agreed on when there was no express pass. */
  gems?: number;
}

/** A booking as it is sent. */
export interface Order {
  path: string;
  body: object;
  choice: Choice;
}

/** Only the value true queues the song. */
export interface BookingReply {
  success?: unknown;
  /** A translation key, which may take `amount`. */
  message?: string;
  amount?: number;
  noticket?: unknown;
  nomoney?: unknown;
  finished?: unknown;
  back?: unknown;
}

/** Nobody knows whether the booking was made. */
function isLost(error: unknown): boolean {
  return !(error instanceof HttpErrorResponse) || (isUndecided(error) && error.status !== 429);
}

/** Takes a booking from the tap on Queue Now into the queue. What differs between the editions is theirs to say. */
@Injectable()
export abstract class BookingDesk<O extends Order = Order> {
  protected readonly dialogs = inject(Dialogs);
  protected readonly edition = inject(Edition);
  protected readonly nav = inject(NavController);
  protected readonly translate = inject(TranslateService);
  private readonly http = inject(HttpClient);
  private readonly modals = inject(ModalController);
  private readonly queue = inject(QueueWatch);

  /** An attempt is under way. Nothing else starts until it has ended. */
  readonly busy = signal(false);
  readonly partner = signal<Partner | undefined>(undefined);

  private invitation?: Invitation;
  private isLeft = false;

  protected abstract readonly duetQuestion: string;
  protected abstract readonly duetBooked: string;
  protected abstract guest(): UserInfo;
  /** The order to send; undefined when it cannot be made now. */
  protected abstract prepare(choice: Choice): Promise<O | undefined>;
  protected abstract invite(partner: Partner, song: Song): Promise<SentInvitation>;
  /** Counts down what a booking has used up. */
  protected abstract count(order: O): void;
  /** The guest has no express pass left. */
  protected abstract withoutPass(order: O, reply: BookingReply): Promise<void>;
  /** The guest has too few gems. */
  protected abstract topUp(order: O): Promise<unknown>;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.isLeft = true;
      this.invitation?.close();
    });
  }

  book(choice: Choice): Promise<void> {
    return this.run(() => this.attempt(choice));
  }

  /** One thing at a time; whatever comes of it, the guest can go on. */
  protected async run(step: () => Promise<void>): Promise<void> {
    if (this.busy()) return;
    this.busy.set(true);
    try {
      await step();
    } catch (error) {
      console.warn('A booking has failed.', loggable(error));
      this.tell('swal.Something Went Wrong');
    } finally {
      this.busy.set(false);
    }
  }

  protected async attempt(choice: Choice): Promise<void> {
    if (!(await this.isConfirmed(choice))) return;
    const order = await this.prepare(choice);
    // Whoever has left the page meanwhile does not sing.
    if (order && !this.isLeft) await this.place(order);
  }

  /** A duet is booked once the partner has agreed. */
  protected async place(order: O): Promise<void> {
    const { duet, partner, song } = order.choice;
    // Nobody is asked again for a duet that has reached the queue after all.
    if (!duet || !partner || this.queue.isThere()) return this.send(order);

    const sending = this.invite(partner, song);
    const invitation = (this.invitation = new Invitation(sending));
    const sheet = openOverlay(
      this.modals.create({
        component: WaitingSheet,
        componentProps: { partner, invitation },
        cssClass: 'bottom-sheet',
        backdropDismiss: false,
      }),
    );
    sending.then(
      () => invitation.isWaiting() && this.toast('swal.Invitation Sent', 'purple', 'checkmark-circle'),
      () => undefined,
    );
    const end = await invitation.ended;
    sheet.close();
    if (end === 'accepted') return this.send(order);
    invitation.close();
    this.tellEnd(end);
  }

  protected async send(order: O): Promise<void> {
    if (this.queue.isThere()) return this.succeed(order);
    const { song, place } = order.choice;
    this.queue.begin(place.uid || this.guest().uid || '', song.path);

    const uncover = this.dialogs.load('swal.Please wait');
    let reply: BookingReply;
    try {
      reply = await this.ask<BookingReply>(order.path, order.body);
      this.queue.end();
    } catch (error) {
      if (isLost(error)) {
        if (await this.queue.hasArrived()) return this.succeed(order);
      } else this.queue.end();
      if (!(error instanceof HttpErrorResponse) || error.status !== 429) throw error;
      const seconds = error.error?.limitTime;
      return this.tell('swal.Please wait for {{seconds}} seconds to queue next song', { seconds });
    } finally {
      uncover();
      this.invitation?.close();
    }
    await this.receive(order, reply);
  }

  private async receive(order: O, reply: BookingReply): Promise<void> {
    if (reply.success === true) return this.succeed(order);
    if (isOn(reply.noticket)) return this.withoutPass(order, reply);
    this.refused(reply);
    this.tell(reply.message || 'swal.Something Went Wrong', { amount: reply.amount });
    if (isOn(reply.back)) await this.goHome();
    // The guest may take their time to pay, and do something else meanwhile.
    if (isOn(reply.nomoney)) void this.topUp(order);
  }

  protected refused(_reply: BookingReply): void {}

  /** Whether the guest pays gems where there is no pass. */
  protected wouldPay({ message = 'swal.Something Went Wrong', amount }: BookingReply): Promise<boolean> {
    const text = this.translate.instant(message, { amount });
    return this.dialogs.confirm({ icon: 'warning', title: 'swal.Opps', text });
  }

  protected ask<T>(path: string, body: object): Promise<T> {
    return answerOf(this.http.post<T>(this.edition.api + path, body));
  }

  protected tellEnd(end: Stage): void {
    if (end === 'declined')
      void this.dialogs.message({ icon: 'info', text: 'swal.Invitation rejected', lasts: 3000 });
    if (end === 'expired') this.toast('swal.Invitation Expired', 'danger');
  }

  private toast(message: string, color: string, icon?: string): void {
    this.dialogs.toast({ message, color, icon, position: 'top', lasts: 3000, button: 'swal.Dismiss' });
  }

  protected tell(message: string, values?: object): void {
    const text = this.translate.instant(message, values);
    void this.dialogs.message({ icon: 'error', text, lasts: 3000 });
  }

  private isConfirmed({ song, duet, partner }: Choice): Promise<boolean> {
    const title = 'swal.Confirmation';
    const names = [song.name, song.singer].filter(Boolean).join(' - ');
    if (!duet || !partner) {
      const text = `${this.translate.instant('swal.Confirm to sing')}\n${names}`;
      return this.dialogs.confirm({ icon: 'info', title, text });
    }
    const text = `${this.translate.instant(this.duetQuestion)}${partner.name}\n${names}`;
    return this.dialogs.confirm({ picture: partner.picture || blankPicture, title, text });
  }

  private async succeed(order: O): Promise<void> {
    this.queue.end();
    this.count(order);
    await this.goHome();
    const text = order.choice.duet ? this.duetBooked : 'swal.Youve joined the queue';
    setTimeout(() => void this.dialogs.message({ icon: 'success', text, lasts: 3000 }), 500);
  }

  private async goHome(): Promise<void> {
    // A late answer must not take the guest away from where they have gone.
    if (this.isLeft) return;
    // While a payment was under way, the guest may have opened one.
    await closeSheets(this.modals);
    await this.nav.navigateRoot(this.edition.is('china') ? 'china-tabs/china-home' : 'tabs/home');
  }
}

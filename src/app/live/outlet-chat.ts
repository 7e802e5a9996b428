import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, map } from 'rxjs';
import { SsoService } from '../core/account/sso.service';
import { Edition } from '../core/edition';
import { Backend, Outcome, outcomeOfReply, reasonOf } from '../core/http/backend';
import { isOn } from '../core/is-on';
import { Dialogs } from '../core/overlays/dialogs';
import { secondsLeft } from '../core/seconds-left';
import { Here } from '../core/session/here';
import { sameId } from '../core/session/session-store';
import { Guest } from '../core/user/guest';
import { PublicLine } from '../shared/chat/public-line';
import { PublicMessage, PublicPlace } from '../shared/chat/public-message';
import { SenderColours } from '../shared/chat/sender-colours';
import { Page, Timeline } from '../shared/chat/timeline';
import { tellUnpaid } from '../shared/payments/tell-unpaid';
import { TableHere } from './table-here';

/** After a text has got through, the next one waits so many seconds. */
const breather = 3;

/**
 * The public chat of the outlet where the guest is. An outlet may read what is written before it shows: then an own
 * text stands there when it comes back.
 */
@Injectable()
export abstract class OutletChat {
  protected readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  protected readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  protected readonly here = inject(Here);
  protected readonly line = inject(PublicLine);
  private readonly table = inject(TableHere);
  protected readonly isChina = this.edition.is('china');

  readonly place: PublicPlace = {
    ...this.here.place(),
    ...(this.isChina && { chattype: 'normal', guildId: null }),
  };
  readonly timeline = new Timeline<PublicMessage>({
    id: 'id',
    load: (offset, page) => this.past(offset, page),
    shows: ({ type }) => this.showsPast(type),
  });
  readonly colours = new SenderColours();

  readonly text = signal('');
  /** A text is on its way, or has just got through. */
  readonly isResting = signal(false);
  /** Seconds of that pause that are left. */
  readonly counter = signal(0);
  /** What was sent last, until it has come back or been answered. */
  private awaited?: string;

  readonly outlet = computed(() => this.here.outlet());
  /** How the outlet's own word for it goes on to the others; one that is not in the list checks nothing. */
  private readonly control = computed(() => {
    const outlet = this.outlet();
    return outlet ? (outlet.chat_control ?? this.silence) : 0;
  });
  protected readonly isChecked = computed(() => this.control() === undefined || isOn(this.control()));

  constructor() {
    this.line
      .live(this.place)
      .pipe(takeUntilDestroyed())
      .subscribe((said) => this.hear(said));
    void this.timeline.open();
  }

  /** What it means that an outlet says nothing of checking texts: undefined, that it does. */
  protected abstract readonly silence: 0 | undefined;

  /** Which kinds are told as they happen, and which of the past. */
  protected abstract showsLive(type: string): boolean;
  protected abstract showsPast(type: string): boolean;

  async send(msg: string, type: 'text' | 'bigtext' = 'text'): Promise<void> {
    if (this.isResting()) return;
    this.isResting.set(true);
    this.counter.set(0);
    this.text.set('');
    this.awaited = msg;
    const message = this.own(type, msg);
    const isChecked = this.isChecked();
    const outcome = await (isChecked
      ? this.deliver(message)
      : this.timeline.send(message, (own) => this.deliver(own)));
    if (outcome.is !== 'lost') this.awaited = undefined;
    if (outcome.is === 'accepted' || (outcome.is === 'lost' && !this.awaited)) return this.rest();
    this.isResting.set(false);
    // Elsewhere the text stands in the chat, and says so itself.
    if (isChecked) this.text.update((text) => text || msg);
    if (type === 'bigtext') tellUnpaid(outcome, this.dialogs);
    else if (isChecked) this.dialogs.toast({ message: reasonOf(outcome) });
  }

  /** What the guest has just paid for. */
  addSticker(picture: string): void {
    this.timeline.add(this.own('sticker', picture));
  }

  /** The way to the outlet, which differs from page to page. */
  protected deliver(message: PublicMessage): Promise<Outcome<object>> {
    return this.line.send(message);
  }

  protected past(offset: number, page: number): Observable<Page<PublicMessage>> {
    if (this.isChina) return this.line.page(this.place, offset, page);
    const latest = this.backend.read<PublicMessage[] | undefined>('/api/getoutletchat', this.here.place());
    return latest.pipe(map((messages = []) => ({ messages, isLast: true })));
  }

  private own(type: string, msg: string): PublicMessage {
    const { uid = '', name } = this.guest.user();
    const writer = { sendby: uid, sender_name: name, date: Date.now(), msg, type, ...this.place };
    return this.isChina ? writer : { ...writer, tablenum: this.table.name(), verifyAction: this.control() };
  }

  private hear(said: PublicMessage): void {
    if (!this.showsLive(said.type)) return;
    const isOwn = sameId(said.sendby, this.guest.uid());
    if (isOwn && said.msg === this.awaited) this.endWait();
    // What the guest has given is no news to them.
    if (isOwn && this.isChina && said.type === 'gift') return;
    const comesBack = this.isChecked() && said.type !== 'sticker';
    if (isOwn && !comesBack) this.timeline.recognise(said);
    else this.timeline.receive(said);
  }

  /** Without an answer it was put back into the field, and need not be sent again. */
  private endWait(): void {
    if (!this.isResting() && this.text() === this.awaited) this.text.set('');
    this.awaited = undefined;
  }

  private rest(): void {
    secondsLeft(breather).subscribe((left) => {
      this.counter.set(left);
      if (!left) this.isResting.set(false);
    });
  }
}

const onScreen = ['text', 'bigtext', 'sticker'];

/** As the page of the chat has it: its texts go to the outlet's screen as well. */
@Injectable()
export class ScreenChat extends OutletChat {
  private readonly sso = inject(SsoService);
  protected readonly silence = this.isChina ? undefined : 0;

  protected showsLive(type: string): boolean {
    return this.isChina || onScreen.includes(type);
  }

  protected showsPast(type: string): boolean {
    return this.showsLive(type);
  }

  protected override async deliver(message: PublicMessage): Promise<Outcome<object>> {
    if (this.isChina) return super.deliver(message);
    const record = {
      outletCode: this.here.location,
      messageType: message.type.toUpperCase(),
      messagePayload: message.msg,
    };
    return outcomeOfReply(this.sso.sendText(record));
  }
}

/** Over the film of the stage, only texts are told as they come. */
@Injectable()
export class FilmChat extends OutletChat {
  protected readonly silence = undefined;

  protected showsLive(type: string): boolean {
    return type === 'text';
  }

  protected showsPast(): boolean {
    return true;
  }
}

/*
 * Keeps the last message of the outlet's public chat and, in China, of the guest's guild. Each
 * talk is held in a slot that is filled in two ways: by a request, made at once and again whenever
 * something may have been missed, and by messages from the socket. The constructor picks the
 * stream of the edition, and that one subscription drives everything until the service is
 * destroyed. The signals for the rows are read straight from the slots.
 */
import { Injectable, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Observable, filter, merge, of, switchMap, tap } from 'rxjs';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { Held, change, held, loadInto } from '../../core/held';
import { missedInView } from '../../core/missed';
import { Places } from '../../core/navigation/places';
import { newsOf } from '../../core/realtime/news-of';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { SocketService } from '../../core/realtime/socket.service';
import { soundRecords } from '../../core/records/sound-records';
import { Here } from '../../core/session/here';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { OutletQueue } from '../../shared/outlet/outlet-queue';

/** The last that was said where everybody reads it. */
export interface LastTalk {
  name?: string;
  msg?: string;
  type?: string;
  date?: number;
}

/**
 * One shape for list records and socket messages. The sender's name is in name or in user.name,
 * depending on where the message came from.
 */
interface PublicMessage extends LastTalk {
  country?: string;
  location?: string;
  from?: string;
  chattype?: string;
  guildId?: number | string;
  /** As the list of the rooms spells it. */
  guildid?: number | string;
  user?: { name?: string };
}

interface RoomsReply extends ApiReply {
  outletdata?: PublicMessage[];
  publicChatrooms?: PublicMessage[];
}

/** What was said last in one of the rooms. In one that is not among them, nobody has said anything. */
const takeRoom = (talk: Held<LastTalk | undefined>, isMeant: (room: PublicMessage) => boolean) =>
  loadInto(
    talk,
    ({ publicChatrooms }: RoomsReply) => soundRecords<PublicMessage>(publicChatrooms).find(isMeant) ?? {},
  );

/** The chat of the outlet where the guest is, and in China that of the guest's guild. */
@Injectable()
export class PublicTalks {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly places = inject(Places);
  private readonly isChina = this.edition.is('china');
  /** Now, and whenever something may have been missed. */
  private readonly looks$ = merge(of(undefined), missedInView());

  /**
   * Undefined until the queue has told of a stage; openOutlet then passes no mode.
   */
  private readonly onStage = toSignal(inject(OutletQueue).onStage);

  /**
   * Read once at creation; it does not follow a later change of place.
   */
  readonly isAtOutlet = !!this.here.location;
  /**
   * Undefined means not known yet, while an empty object means that the answer had no message. The
   * row shows a blank line for the first and "nobody has said anything" for the second.
   */
  private readonly ofOutletRoom = held<LastTalk | undefined>(undefined);
  private readonly ofGuildRoom = held<LastTalk | undefined>(undefined);
  readonly outletTalk = this.ofOutletRoom.signal;
  readonly guildTalk = this.ofGuildRoom.signal;
  readonly outlet = computed(() => this.here.outlet());
  /**
   * Undefined outside China and for guests without a guild, so a reader can test it to see whether
   * there is a guild chat.
   */
  readonly guild = computed(() => {
    const { guildid, guilddetails = {} } = this.guest.user();
    return this.isChina && guildid ? { id: guildid, ...guilddetails } : undefined;
  });

  constructor() {
    // Each socket service is injected only in its own edition. This has to happen in the
    // constructor, where inject() is allowed.
    const talks$ = this.isChina
      ? this.ofChina(inject(ChinaSocketService))
      : this.ofOutlet(inject(SocketService));
    talks$.pipe(takeUntilDestroyed()).subscribe();
  }

  openOutlet(): void {
    const userid = this.guest.uid();
    void this.places.open('home-singing', this.isChina ? { userid } : { mode: this.onStage()?.type, userid });
  }

  openGuild(): void {
    void this.places.open('globalchat-detail2', { type: 'guild', guildid: this.guild()?.id });
  }

  private ofOutlet(socket: SocketService): Observable<unknown> {
    const { country, location } = this.here.place();
    // The merge joins the room, asks for the last message and listens, all in one subscription. A
    // new look cancels the request before it. The answer's first record with a msg is taken, and
    // messages count only if they are global and from this very country and location.
    return merge(
      this.looks$.pipe(
        switchMap(() =>
          this.backend
            .refreshReply<RoomsReply>('/api/gclastmessage2', { country, location })
            .pipe(
              loadInto(
                this.ofOutletRoom,
                ({ outletdata }: RoomsReply) => soundRecords<PublicMessage>(outletdata, 'msg')[0] ?? {},
              ),
            ),
        ),
      ),
      socket.inRoom(country + location),
      socket.socketChat<PublicMessage>().pipe(
        filter((said) => said.from === 'global' && said.country === country && said.location === location),
        tap((said) => change(this.ofOutletRoom, () => said)),
      ),
    );
  }

  private ofChina(socket: ChinaSocketService): Observable<unknown> {
    const { country, location } = this.here.place();
    // The reply lists many rooms, so it is searched for the outlet's and for the guild's.
    const asked$ = this.backend.refreshReply<RoomsReply>('/user/getAllPublicChatRooms', {
      country,
      location,
    });
    const isHere = (room: PublicMessage) =>
      room.chattype === 'normal' && room.location === this.here.location;
    const isOf = (guildid: unknown) => (room: PublicMessage) =>
      room.chattype === 'guild' && sameId(room.guildid, guildid);
    // Both slots are filled from the same answer, one after the other in the pipe, so a look costs
    // one request and not two.
    const look = (guildid: unknown) =>
      asked$.pipe(takeRoom(this.ofOutletRoom, isHere), takeRoom(this.ofGuildRoom, isOf(guildid)));
    // A guest who changes from guild 7 to guild 9 restarts this: the room of 7 is left, that of 9
    // joined, and the rooms are searched again with the new id. Without a guild no guild room is
    // joined.
    const ofGuest$ = this.guest.known$.pipe(
      switchMap(({ guildid }) =>
        merge(
          this.looks$.pipe(switchMap(() => look(guildid))),
          ...(guildid ? [socket.inRoom(`publicchatguild${guildid}`)] : []),
        ),
      ),
    );
    return merge(
      socket.inRoom(`publicchat${country}${location}`),
      ofGuest$,
      newsOf<PublicMessage>(socket, 'newpublicmessage').pipe(tap((said) => this.hear(said))),
    );
  }

  /**
   * A guild message counts only for the guest's own guild and is otherwise dropped; it never
   * reaches the outlet's slot. Whatever else comes is the outlet's if the location matches.
   */
  private hear({ chattype, guildId, location, msg, type, user }: PublicMessage): void {
    // The date is the time of arrival on this device, not one sent along. The talk is written with
    // change(), so an answer still on its way does not replace it with older words.
    const talk = { msg, type, name: user?.name, date: Date.now() };
    if (chattype === 'guild') {
      if (sameId(guildId, this.guild()?.id)) change(this.ofGuildRoom, () => talk);
    } else if (location === this.here.location) change(this.ofOutletRoom, () => talk);
  }
}

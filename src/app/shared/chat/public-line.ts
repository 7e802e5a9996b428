/*
 * Reads, follows and sends public chat, with one implementation per edition behind an abstract
 * class that callers inject by way of `publicLine`. The past comes from `page`, new messages from
 * `live`, and `send` resolves with an outcome. In both editions `live` merges the stay in a socket
 * room with the news of that socket, and filters the news by place before passing it on.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, defer, filter, map, merge } from 'rxjs';
import { apiBaseUrl } from '../../../environments/environment';
import { byEdition } from '../../core/edition';
import { Backend, Outcome, askAgain } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { newsOf } from '../../core/realtime/news-of';
import { SocketService } from '../../core/realtime/socket.service';
import { Switch } from '../../core/records/settings';
import { sameId } from '../../core/session/session-store';
import { chinaPage } from './china-pages';
import { PublicMessage, PublicPlace } from './public-message';
import { sayIfSensitive } from './sensitive-words';
import { saidOk } from './said-ok';
import { Page } from './timeline';

/**
 * Either field may be missing: `publicPage` then counts a total of 0 or an empty list.
 */
interface Past<M> {
  total?: number;
  data?: M[];
}

/** What has been said at a place, from the newest message on. */
export function publicPage<M>(
  backend: Backend,
  api: string,
  offset: number,
  place: Record<string, string>,
): Observable<Page<M>> {
  const query = new URLSearchParams({ offset: String(offset), ...place });
  // `defer` calls the backend on each subscription, so subscribing again sends a new request
  // instead of reusing the old one.
  return defer(() => backend.get<Past<M>>(`${api}/api/gcallmessage?${query}`)).pipe(
    askAgain(),
    map(({ total = 0, data: messages = [] }) => {
      // Offset 40 with 20 messages of a total of 60 is the last page; with a total of 61 it is
      // not. An empty page ends the past whatever the total says, and so does a missing total.
      return { messages, isLast: !messages.length || offset + messages.length >= total };
    }),
  );
}

/** How an edition reads and writes what is said in public. */
export abstract class PublicLine {
  /**
   * `offset` counts messages and `page` counts pages from 0. The international edition uses the
   * first, China the second.
   */
  abstract page(place: PublicPlace, offset: number, page: number): Observable<Page<PublicMessage>>;
  /** What is said from now on; the room is left with the subscription. */
  abstract live(place: PublicPlace): Observable<PublicMessage>;
  abstract send(message: PublicMessage): Promise<Outcome<object>>;
}

@Injectable()
class InternationalLine implements PublicLine {
  private readonly backend = inject(Backend);
  private readonly socket = inject(SocketService);

  page({ country, location }: PublicPlace, offset: number): Observable<Page<PublicMessage>> {
    return publicPage(this.backend, apiBaseUrl, offset, { country, location });
  }

  live({ country, location }: PublicPlace): Observable<PublicMessage> {
    return merge(
      this.socket.inRoom(country + location),
      this.socket
        .socketChat<PublicMessage>()
        .pipe(filter((said) => said.country === country && said.location === location)),
    );
  }

  send(message: PublicMessage): Promise<Outcome<object>> {
    // An accepted reply without "Ok" comes back from `saidOk` as refused, so the sender sees the
    // message fail.
    return saidOk(this.backend.send('/api/insergcmessage', message, { verdict: 'ignored' }));
  }
}

@Injectable()
class ChinaLine implements PublicLine {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly socket = inject(ChinaSocketService);

  page(place: PublicPlace, _: number, page: number): Observable<Page<PublicMessage>> {
    const { chattype: type, guildId, country, location } = place;
    return chinaPage(this.backend, '/user/getPublicMessages', { type, guildId, country, location }, page);
  }

  live({ country, location, chattype, guildId }: PublicPlace): Observable<PublicMessage> {
    const isGuild = chattype === 'guild';
    // Guild 12 gives "publicchatguild12"; country "cn" with location "global" gives
    // "publicchatcnglobal".
    const room = isGuild ? `publicchatguild${guildId}` : `publicchat${country}${location}`;
    return merge(
      this.socket.inRoom(room),
      newsOf<PublicMessage & { user?: Partial<PublicMessage> }>(this.socket, 'newpublicmessage').pipe(
        filter((said) => said.country === country && said.location === location),
        // The connection may be in other rooms as well.
        filter(
          (said) => (said.chattype === 'guild') === isGuild && (!isGuild || sameId(said.guildId, guildId)),
        ),
        map(({ user, ...said }) => {
          // Fields of `user` win over those of the message, except these four. With message id 90
          // and user id 5, the result keeps 90, which the timeline needs to recognise it.
          const { id, date, type, msg } = said;
          return { ...said, ...user, id, date, type, msg };
        }),
      ),
    );
  }

  async send(message: PublicMessage): Promise<Outcome<object>> {
    const outcome = await this.backend.send<{ sensitive?: Switch }>('/user/newPublicMessage', message);
    sayIfSensitive(outcome, this.dialogs);
    return outcome;
  }
}

/** What a page provides that shows what is said. */
export const publicLine = byEdition(PublicLine, { international: InternationalLine, china: ChinaLine });

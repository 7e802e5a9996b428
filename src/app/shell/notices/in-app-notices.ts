import { Injectable, inject } from '@angular/core';
import { Observable, filter, ignoreElements, map, merge } from 'rxjs';
import { Edition } from '../../core/edition';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { onEach } from '../../core/realtime/on-each';
import { WebsocketService } from '../../core/realtime/websocket.service';
import { QueryValues } from '../../core/navigation/route-url';
import { ChinaDataService } from '../../core/session/china-data.service';
import { ResultPages } from '../../core/navigation/result-pages';
import { LevelUps } from '../visit-news/level-ups';

interface Notice {
  type?: string;
  data?: object;
}

interface BalanceChange {
  type?: string;
  amount?: number;
  from?: string;
  country?: string;
}

interface Celebration {
  page: string;
  /** In the international edition, another announcement of the same event opens the page. */
  onlyInChina?: boolean;
  /** The guest has paid for it. */
  bought?: boolean;
  query?: (payload: Record<string, string | number | undefined>) => QueryValues;
  /** Puts the payload where the page reads it; the international level pages read the user's record. */
  keep?: (store: ChinaDataService, payload: object) => void;
}

/** What each type of notice shows. */
const celebrations = new Map(
  Object.entries<Celebration>({
    topup: {
      page: 'topup-success',
      bought: true,
      onlyInChina: true,
      query: ({ point: kgem, kgem_base, kgem_bonus, kgem_picture }) => ({
        kgem,
        kgem_base,
        kgem_bonus,
        kgem_picture,
      }),
    },
    p2ptransfer: {
      page: 'transfer-receive',
      // In the order of the database, whose record of the same transfer opens the same page.
      query: (user) => ({ user: Object.fromEntries(Object.entries(user).sort()) }),
    },
    newsvip: { page: 'topup-level', keep: (store, svip) => store.reachSvip(svip) },
    membershipsubscribe: {
      page: 'my-subscription-detail',
      bought: true,
      query: ({ no }) => ({ id: no }),
    },
    newuserlevel: { page: 'sing-level', keep: (store, level) => store.reachLevel(level) },
    newguidlevel: {
      page: 'guild-details-levelup',
      keep: (store, guild) => store.newGuildLevel({ ...guild }),
    },
    newguiduserlevel: {
      page: 'guild-levelup',
      keep: (store, member) => store.newGuildUserLevel({ ...member }),
    },
  }),
);

/** What the backend announces to a signed-in user: balance changes are booked, the rest has a page to celebrate it. */
@Injectable({ providedIn: 'root' })
export class InAppNotices {
  private readonly edition = inject(Edition);
  private readonly chinaStore = inject(ChinaDataService);
  private readonly sockets = { international: inject(WebsocketService), china: inject(ChinaSocketService) };
  private readonly levels = inject(LevelUps);
  private readonly pages = inject(ResultPages);

  follow(): Observable<never> {
    return merge(
      this.announced<BalanceChange>('point_transaction').pipe(onEach((change) => this.book(change))),
      this.announced<Notice>('inappnotification').pipe(onEach((notice) => this.show(notice))),
    ).pipe(ignoreElements());
  }

  private announced<T>(action: string): Observable<T> {
    return this.sockets[this.edition.name].newFrames.pipe(
      filter((frame) => frame.action === action),
      map(({ data }) => (data ?? {}) as T),
    );
  }

  private book({ type, amount = 0, from, country }: BalanceChange): void {
    if (country !== this.edition.country()) return;
    const { store } = this.edition;
    // The gift history books its gems itself.
    if (type === 'kgem' && from !== 'gifthistory') store.updateKGEMBalance(amount);
    if (type === 'kpoint') store.updateKPointBalance(amount);
    if (type === 'hpoint') store.updateHPointBalance(amount);
  }

  private show({ type = '', data }: Notice): void {
    const celebration = celebrations.get(type);
    celebration?.keep?.(this.chinaStore, data ?? {});
    if (!celebration || (celebration.onlyInChina && !this.edition.is('china'))) return;
    const { page, query, bought } = celebration;
    // Internationally a record announces new levels, too.
    const isLevel = type === 'newuserlevel' && !this.edition.is('china');
    void this.pages.open(this.edition.path(page), query?.({ ...data }), {
      kind: bought ? 'deed' : 'news',
      isDue: isLevel ? () => this.levels.isUnseen() : undefined,
    });
  }
}

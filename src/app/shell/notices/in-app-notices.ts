import { Injectable, inject } from '@angular/core';
import { Router, isActive } from '@angular/router';
import { Observable, concatMap, filter, ignoreElements, map, merge } from 'rxjs';
import { Edition } from '../../core/edition';
import { Modals } from '../../core/overlays/modals';
import { closeSheets } from '../../core/overlays/overlay';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { onEach } from '../../core/realtime/on-each';
import { WebsocketService } from '../../core/realtime/websocket.service';
import { QueryValues, routeUrl } from '../../core/navigation/route-url';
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
    p2ptransfer: { page: 'transfer-receive', query: (user) => ({ user }) },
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
  private readonly modals = inject(Modals);
  private readonly pages = inject(ResultPages);
  private readonly router = inject(Router);

  follow(): Observable<never> {
    return merge(
      this.announced<BalanceChange>('point_transaction').pipe(onEach((change) => this.book(change))),
      this.announced<Notice>('inappnotification').pipe(
        onEach((notice) => this.keep(notice)),
        concatMap((notice) => this.show(notice).catch(() => console.warn('A notice did not open.'))),
      ),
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

  private keep({ type = '', data }: Notice): void {
    celebrations.get(type)?.keep?.(this.chinaStore, data ?? {});
  }

  /** Opens the page of a notice, unless it is there already with the same values. */
  private async show({ type = '', data = {} }: Notice): Promise<void> {
    const celebration = celebrations.get(type);
    if (!celebration || (celebration.onlyInChina && !this.edition.is('china'))) return;
    const page = this.edition.path(celebration.page);
    const query = celebration.query?.({ ...data });
    if (isActive(routeUrl(page, query), this.router, exactly)()) return;
    // What was bought may still lie open to be paid again.
    if (celebration.bought) await closeSheets(this.modals);
    // Internationally a record announces new levels, too.
    const isLevel = type === 'newuserlevel' && !this.edition.is('china');
    await this.pages.open(page, query, isLevel ? () => this.levels.isUnseen() : undefined);
  }
}

const exactly = {
  paths: 'exact',
  queryParams: 'exact',
  matrixParams: 'ignored',
  fragment: 'ignored',
} as const;

import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable, map } from 'rxjs';
import { Edition } from '../core/edition';
import { ApiReply, accepted } from '../core/http/api-reply';
import { Backend, Outcome, answerOf, orUnsent } from '../core/http/backend';
import { isOn } from '../core/is-on';
import { Places } from '../core/navigation/places';
import { Dialogs } from '../core/overlays/dialogs';
import { endedSessions } from '../core/overlays/silence';
import { DataService } from '../core/session/data.service';
import { sameId } from '../core/session/session-store';
import { OutletQueue } from '../shared/outlet/outlet-queue';
import { actionOf } from '../shared/outlet/slot-kinds';
import { StageEntry } from '../shared/outlet/stage-entry';
import { showsSoon } from '../shared/outlet/shows-soon';
import { waitsNoMore } from '../shared/outlet/waits-no-more';
import { countryGemName } from '../shared/payments/gems';
import { InstantTopup } from '../shared/payments/instant-topup';

/** A song for an entry that is in the queue already, which costs gems. */
export interface SongOrder {
  /** In the place of the song that is there, or a party song for an open slot. */
  kind: 'change' | 'party';
  key: string;
  song: string;
  /** Undefined while the outlet has not told it. */
  price?: number;
  path: string;
  body: object;
}

interface OrderReply extends ApiReply {
  /** The price, which `message` may name. */
  amount?: number;
  back?: unknown;
  nomoney?: unknown;
}

const words = {
  change: {
    icon: 'info',
    purpose: 'swal.K Gem to change song',
    done: 'swal.Song changed successfully',
    way: 'wallet',
    action: 'changesong',
  },
  party: {
    icon: 'warning',
    purpose: 'swal.K Gem to purchase this DJ song',
    done: 'swal.Youve joined the queue',
    way: 'page',
    action: 'djsong',
  },
} as const;

/** Names the price, sends the order and goes home, whatever the page and the edition. */
@Injectable({ providedIn: 'root' })
export class SongOrders {
  private readonly backend = inject(Backend);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly gemName = countryGemName();
  private readonly instantTopup = inject(InstantTopup);
  private readonly places = inject(Places);
  private readonly queue = inject(OutletQueue);
  private readonly translate = inject(TranslateService);

  async place(order: SongOrder): Promise<void> {
    if (order.price === undefined) return this.fail();
    if (await this.refusesLate(order)) return;
    const isSure = await this.agreesTo(order, order.price);
    // The question ends with the song's wait, as a no.
    if ((await this.refusesLate(order)) || !isSure) return;
    const session = endedSessions();
    const outcome = await this.send(order);
    // The guest stands on the sign-in page.
    if (session !== endedSessions()) return;
    if (outcome.is === 'accepted') return this.succeed(order);
    if (outcome.is === 'lost') return this.fail(orUnsent('swal.Something Went Wrong', outcome));
    const { message, amount, back, nomoney } = outcome.reply;
    // A refused change does not say why.
    const isPoor = order.kind === 'change' ? this.gems() < order.price : isOn(nomoney);
    if (order.kind === 'party' || !isPoor) {
      this.fail(message && this.translate.instant(message, { amount, kgem: this.gemName() }));
    }
    if (isOn(back)) await this.places.goHome();
    if (isPoor) await this.topUp(order, order.price);
  }

  private agreesTo({ kind, key }: SongOrder, price: number): Promise<boolean> {
    const { icon, purpose } = words[kind];
    const text = [
      this.translate.instant('swal.You will need to spend'),
      price,
      this.translate.instant(purpose, { kgem: this.gemName() }),
    ];
    const yes = actionOf(kind);
    const until = waitsNoMore(this.queue.entries, key);
    return this.dialogs.confirm({ title: 'swal.Confirmation', text: text.join(''), icon, yes, until });
  }

  /** Whoever wants to change a song that is on stage already, or gone, is led home. Says whether it was so. */
  private async refusesLate({ kind, key }: SongOrder): Promise<boolean> {
    if (kind !== 'change') return false;
    // Nobody is held back by a queue that does not come.
    const entries = await answerOf(this.queue.entries, 1000).catch(() => undefined);
    if (!entries || entries.slice(1).some((entry) => sameId(entry.key, key))) return false;
    await this.places.goHome();
    void this.dialogs.message({ icon: 'info', text: 'swal.It is too late to change this song' });
    return true;
  }

  /** The queue tells of a song whose answer was lost, now or the last time, so that nobody pays twice. */
  private async send(order: SongOrder): Promise<Outcome<OrderReply>> {
    const done = { is: 'accepted', reply: {} } as const;
    const uncover = this.dialogs.load('swal.Please wait');
    try {
      const isThere = this.isThere(order);
      if (await answerOf(isThere, 1000).catch(() => false)) return done;
      const outcome = await this.backend.send<OrderReply>(order.path, order.body, { verdict: 'ignored' });
      if (outcome.is === 'lost') return (await showsSoon(isThere)) ? done : outcome;
      if (outcome.is === 'refused' || this.isDone(order, outcome.reply)) return outcome;
      return { is: 'refused', reply: outcome.reply };
    } finally {
      uncover();
    }
  }

  /** The China backend says true where it has changed a song, and only then. */
  private isDone({ kind }: SongOrder, reply: OrderReply): boolean {
    return kind === 'change' && this.edition.is('china') ? reply.success === true : accepted(reply);
  }

  /** Whoever is quicker can take the open slot with the same party song; a queued song may be changed by others. */
  private isThere({ kind, key, song }: SongOrder): Observable<boolean> {
    const isOurs = ({ performers }: StageEntry) =>
      kind === 'change' || performers.some(({ uid }) => sameId(uid, this.edition.user.value.uid));
    return this.queue.entries.pipe(
      map((entries) =>
        entries.some((entry) => sameId(entry.key, key) && entry.song.endsWith(song) && isOurs(entry)),
      ),
    );
  }

  /** After a payment in place the order is sent once more. */
  private async topUp(order: SongOrder, price: number): Promise<void> {
    if (this.edition.is('international') && this.data.countrySettings.value.showInstantTopUp) {
      const { way, action } = words[order.kind];
      if (!(await this.instantTopup.pay(way, price, action, order.body))) return;
      if (await this.refusesLate(order)) return;
      return (await this.send(order)).is === 'accepted' ? this.succeed(order) : this.fail();
    }
    if (order.kind === 'change') void this.dialogs.message({ title: 'swal.Not enough K Gem' });
    await this.places.open('package2', this.edition.is('china') ? {} : { tab: 'package' });
  }

  private gems(): number {
    return this.edition.store.kgemBalance.value;
  }

  private async succeed({ kind }: SongOrder): Promise<void> {
    await this.places.goHome();
    this.dialogs.done(words[kind].done);
  }

  private fail(reason?: string): void {
    const text = reason || 'swal.Something Went Wrong';
    void this.dialogs.message({ icon: 'error', text, lasts: 3000, until: this.instantTopup.back$ });
  }
}

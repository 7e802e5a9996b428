import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { Edition } from '../../core/edition';
import { isKnown } from '../../core/held';
import { ApiReply } from '../../core/http/api-reply';
import { Backend, Outcome, isUnsure, reasonOf } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import { soundRecords } from '../../core/records/sound-records';
import { Exchange, ExchangeMode, exchanges } from './exchange';
import { PointPackage, affords } from './point-package';
import { SummaryRow } from './summary-sheet';

const summary = () => import('./summary-sheet').then((m) => m.SummarySheet);

/** Exchanges points, once the guest has seen what that comes to. */
@Injectable({ providedIn: 'root' })
export class ExchangeDesk {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly sheets = inject(Sheets);
  private readonly store = this.edition.store;

  /** What points can become; outside China, the smallest sum of money comes first. */
  packages(mode: ExchangeMode): Observable<PointPackage[]> {
    const country = this.edition.country();
    const { packages } = exchanges[mode][this.edition.name];
    if (this.edition.is('china'))
      return this.backend.read<unknown>(packages, { country }, { verdict: 'needed' }).pipe(map(sound));
    const all = this.backend.read<unknown>(packages, { country, type: mode }, { verdict: 'ignored' });
    return all.pipe(
      map(sound),
      map((list) => (mode === 'withdraw' ? list.toSorted(byMoney) : list)),
    );
  }

  /** The answer, once it is done; undefined when it is not. `rows` are read again whenever a balance changes. */
  async exchange<T>(
    { path, order }: Pick<Exchange, 'path' | 'order'>,
    pack: PointPackage,
    rows: () => SummaryRow[],
  ): Promise<ApiReply<T> | undefined> {
    await this.guest.arrived();
    const points = this.store.kpointBalance;
    if (isKnown(points) && !affords(points.value, pack)) {
      await this.dialogs.message({ icon: 'warning', title: 'swal.Insufficient points' });
      return undefined;
    }
    let paying: Promise<Outcome<ApiReply<T>>> | undefined;
    const act = async () => {
      paying = this.pay<T>(path, order(pack, this.edition.country()));
      const outcome = await paying;
      // What has cost nothing leaves the sheet as it was.
      return outcome.is === 'accepted' || isUnsure(outcome);
    };
    await this.sheets.open(summary, { rows, act });
    // The sheet may be gone before the answer is there.
    const outcome = await paying;
    return outcome?.is === 'accepted' ? outcome.reply : undefined;
  }

  private async pay<T>(path: string, order: object): Promise<Outcome<ApiReply<T>>> {
    const outcome = await this.backend.send<ApiReply<T>>(path, order, { cover: true });
    // The points may have gone: a second try could take them again.
    const unsure = { title: 'swal.Something Went Wrong', text: 'singearn.Look at your balance first' };
    const words = isUnsure(outcome) ? unsure : { title: reasonOf(outcome) };
    if (outcome.is !== 'accepted') void this.dialogs.message({ icon: 'error', ...words });
    return outcome;
  }
}

const sound = (list: unknown) => soundRecords<PointPackage>(list, 'kpoint');
const byMoney = (a: PointPackage, b: PointPackage) => (a.money ?? 0) - (b.money ?? 0);

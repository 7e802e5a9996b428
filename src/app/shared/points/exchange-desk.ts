import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend, Outcome, reasonOf } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { Exchange } from './exchange';
import { PointPackage, affords } from './point-package';
import { SummaryRow } from './summary-sheet';

const summary = () => import('./summary-sheet').then((m) => m.SummarySheet);

/** Exchanges points, once the guest has seen what that comes to. */
@Injectable({ providedIn: 'root' })
export class ExchangeDesk {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly sheets = inject(Sheets);
  private readonly store = this.edition.store;

  /** The answer, once it is done; undefined when it is not. `rows` are read again whenever a balance changes. */
  async exchange<T>(
    { path, order }: Pick<Exchange, 'path' | 'order'>,
    pack: PointPackage,
    rows: () => SummaryRow[],
  ): Promise<ApiReply<T> | undefined> {
    if (!affords(this.store.kpointBalance.value, pack)) {
      await this.dialogs.message({ icon: 'warning', title: 'swal.Insufficient points' });
      return undefined;
    }
    let paying: Promise<Outcome<ApiReply<T>>> | undefined;
    const act = async () => {
      paying = this.pay<T>(path, order(pack, this.edition.country()));
      // A refusal leaves the sheet as it was.
      return (await paying).is !== 'refused';
    };
    await this.sheets.open(summary, { rows, act });
    // The sheet may be gone before the answer is there.
    const outcome = await paying;
    return outcome?.is === 'accepted' ? outcome.reply : undefined;
  }

  private async pay<T>(path: string, order: object): Promise<Outcome<ApiReply<T>>> {
    const outcome = await this.backend.send<ApiReply<T>>(path, order, { cover: true });
    // The points may have gone: a second try could take them again.
    const text = outcome.is === 'lost' ? 'singearn.Look at your balance first' : undefined;
    if (outcome.is !== 'accepted')
      void this.dialogs.message({ icon: 'error', title: reasonOf(outcome), text });
    return outcome;
  }
}

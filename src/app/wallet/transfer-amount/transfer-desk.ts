import { Signal, signal } from '@angular/core';
import { Loading } from '../../core/http/loading';
import { Outcome } from '../../core/http/backend';
import { TransferReceiver } from '../../shared/transfers/receivers';

/** One of the amounts that can be sent. */
export interface TransferPackage {
  id: number | string;
  kgem: number;
  /** In percent of the amount, which it is taken from. */
  fee: number;
}

/** What a transfer needs, as an edition provides it. */
export abstract class TransferDesk {
  /** How far it is known who gets the gems. */
  readonly lookup: Pick<Loading<unknown>, 'state' | 'again'> = {
    state: signal('there'),
    again: () => undefined,
  };
  /** Undefined until that is certain. */
  abstract readonly receiver: Signal<TransferReceiver | undefined>;
  abstract readonly packages: Loading<TransferPackage[]>;
  abstract send(pack: TransferPackage, receiver: TransferReceiver, remark: string): Promise<Outcome<object>>;
  /** Shows the sender what was sent. */
  abstract conclude(
    reply: { data?: object },
    pack: TransferPackage,
    to: TransferReceiver,
    remark: string,
  ): Promise<unknown>;
}

export function feeOf({ kgem, fee }: TransferPackage): number {
  return (kgem * fee) / 100;
}

/** All but the last two signs are hidden. */
export function maskString(text: string): string {
  return text.length > 2 ? '*'.repeat(text.length - 2) + text.slice(-2) : text;
}

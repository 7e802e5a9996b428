import { Injectable, effect, inject } from '@angular/core';
import { Guest } from '../../../core/user/guest';
import { storedRecord } from '../../../device/storage';
import { HomeQueue } from '../queue/home-queue';

/** What the guest has left of the gems paid for a battle, and what they have done in it. */
export interface Deposit {
  /** Whose it is; older ones don't tell. */
  uid?: string;
  game_kgem_deposit: number;
  game_type?: string;
  game_damage_dealt: number;
  /** The challenge it belongs to; the next one begins anew. */
  game_battle_count: number;
}

const ledger = storedRecord<Record<string, Deposit>>('KR_GAME_DEPOSIT', {});

/** Keeps the deposits on the phone while Home is left, by the key of the battle's entry in the queue. */
@Injectable()
export class Deposits {
  private readonly uid = inject(Guest).uid;

  constructor() {
    const queue = inject(HomeQueue);
    let battle = '';
    effect(() => {
      const entry = queue.onStage();
      if (entry?.type === 'taptitan') battle = entry.key;
      if (queue.length() !== 0 || !battle) return;
      const { [battle]: _over, ...others } = ledger.read();
      ledger.write(others);
      battle = '';
    });
  }

  of(battle: string): Deposit | undefined {
    const deposit = ledger.read()[battle];
    return !deposit?.uid || deposit.uid === this.uid() ? deposit : undefined;
  }

  keep(battle: string, deposit: Deposit): void {
    ledger.write({ ...ledger.read(), [battle]: { ...deposit, uid: this.uid() } });
  }
}

import { DecimalPipe } from '@angular/common';
import { Component, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { FriendshipTier, TextByLanguage } from '../../core/records/settings';
import { inLanguage } from '../../core/texts/by-language';
import { DayPipe } from '../../core/texts/day';
import { Languages } from '../../core/texts/languages';
import { tierName } from './chest';
import { ChestBox } from './chest-box';

export interface Reward {
  thumbnail?: string;
  title?: string | TextByLanguage;
  /** "kgem" and "kpoint" come with an amount, a "voucher" with the end of its time. */
  type?: string;
  amount?: number;
  date?: number;
}

const currencies = ['kgem', 'kpoint'];

/** What something has brought the guest, in a box that they open first. */
@Component({
  selector: 'app-reward-sheet',
  imports: [ChestBox, DayPipe, DecimalPipe, TranslatePipe],
  templateUrl: './reward-sheet.html',
  styleUrl: './reward-sheet.css',
})
export class RewardSheet {
  private readonly languages = inject(Languages);
  protected readonly close = injectClose();
  protected readonly tierName = tierName;

  readonly rewards = input<Reward[]>([]);
  readonly wrapped = input(false);
  /** Of a friendship chest, which has a look of its own. */
  readonly tier = input<FriendshipTier>();
  protected readonly isWrapped = linkedSignal(() => this.wrapped());

  protected titleOf({ title }: Reward): string {
    return inLanguage(title, this.languages.current());
  }

  protected isMoney({ type = '' }: Reward): boolean {
    return currencies.includes(type);
  }
}

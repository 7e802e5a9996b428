/*
 * Lists the rewards of a mission and, where wrapped is set, keeps a box in front of them. The
 * state of the box runs from closed through pressed and open to undefined, which also stands for
 * no box at all.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { Languages } from '../../../core/texts/languages';
import { inLanguage } from '../../../core/texts/by-language';
import { haptic } from '../../../device/haptics';
import { Reward } from './missions';

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** What a mission brings, in a box that the guest opens first. */
@Component({
  selector: 'app-reward-sheet',
  imports: [TranslatePipe],
  templateUrl: './reward-sheet.html',
  styleUrl: './reward-sheet.css',
})
export class RewardSheet {
  private readonly languages = inject(Languages);
  protected readonly modals = inject(ModalController);

  readonly rewards = input<Reward[]>([]);
  readonly wrapped = input(false);
  /**
   * Follows wrapped until open() writes over it; a later change of wrapped sets it anew.
   */
  protected readonly box = linkedSignal<'closed' | 'pressed' | 'open' | undefined>(() =>
    this.wrapped() ? 'closed' : undefined,
  );

  protected async open(): Promise<void> {
    // A second call during the opening finds another state and ends here, so the sequence never
    // runs twice at once.
    if (this.box() !== 'closed') return;
    this.box.set('pressed');
    await pause(500);
    this.box.set('open');
    await haptic('Heavy', 200);
    await pause(700);
    this.box.set(undefined);
  }

  protected titleOf({ title }: Reward): string {
    return inLanguage(title, this.languages.current());
  }
}

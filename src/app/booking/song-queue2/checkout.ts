import { Component, computed, inject, input, model, output } from '@angular/core';
import { DecimalPipe } from '@angular/common';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown, chevronForward, chevronUp, mic } from 'ionicons/icons';
import { oneAtATime } from '../../core/one-at-a-time';
import { CalmTap } from '../../ui/calm-tap';
import { Gem } from '../../ui/gem';
import { Bill } from './bill';
import { Gems } from './gems';
import { Theme } from './theme';

/** What the song price stands for, by the kind of place that is booked. */
const labels: Record<string, string> = {
  ...{ sing: 'song-queue.Song', vip: 'song-queue.Song', express_pass: 'song-queue.Song' },
  ...{ beatbox: 'song-queue.Beatbox', rap: 'song-queue.Rap', dance: 'song-queue.Dance' },
};

interface Line {
  label: string;
  rules: string[];
  sign: '+' | '-';
  amount: number;
  /** Told in short too, when it is free. */
  isSong?: true;
}

/** The bill at the foot of the page, in short or line by line, and the one button that books. */
@Component({
  selector: 'app-checkout',
  imports: [CalmTap, DecimalPipe, Gem, Gems, IonFooter, IonIcon, TranslatePipe],
  templateUrl: './checkout.html',
  styleUrl: './checkout.css',
})
export class Checkout {
  private readonly sheets = inject(ModalController);

  readonly type = input.required<string>();
  readonly bill = input.required<Bill>();
  readonly theme = input<Theme>();
  readonly isReady = input(true);
  readonly busy = input(false);
  /** Sing passes that could pay for this song. */
  readonly singingPasses = input(0);
  readonly expressPasses = input(0);
  readonly pass = model(false);
  readonly minized = model(true);
  readonly queueNow = output();

  /** What adds up to the total. A place without a name of its own is called by the rule of its price. */
  protected readonly lines = computed((): Line[] => {
    const { song, description, happyHour, theme, discount } = this.bill();
    const lines: Line[] = [];
    if (song !== undefined) {
      const label = labels[this.type()];
      const rules = [label ? description : '', happyHour ? 'song-queue.Happy hour' : ''].filter(Boolean);
      lines.push({ label: label ?? description, rules, sign: '+', amount: song, isSong: true });
    }
    const chosen = this.theme();
    const name = chosen?.nameDisplay || chosen?.name;
    lines.push({ label: 'song-queue.Theme', rules: name ? [name] : [], sign: '+', amount: theme });
    if (discount !== undefined)
      lines.push({ label: 'song-queue.discount', rules: [], sign: '-', amount: discount });
    return lines;
  });
  protected readonly isExpress = computed(() => this.type() === 'vip' || this.type() === 'express_pass');

  protected readonly chooseVoucher = oneAtATime(async () => {
    const { VoucherSheet } = await import('./voucher-sheet');
    const sheet = await this.sheets.create({
      component: VoucherSheet,
      componentProps: { count: this.singingPasses(), applied: this.pass() },
      cssClass: 'bottom-sheet',
    });
    await sheet.present();
    const { data: use } = await sheet.onWillDismiss<boolean>();
    if (use !== undefined) this.pass.set(use);
  });

  constructor() {
    addIcons({ chevronDown, chevronForward, chevronUp, mic });
  }
}

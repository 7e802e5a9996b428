/*
 * Turns the bill into labelled lines for the foot of the page and reports the tap that books; it
 * books nothing itself. The page passes in the kind, bill, theme and pass counts. The lines are
 * computed from these, so they follow each change. Whether a pass is used is a two-way model: the
 * voucher sheet sets it here, and the owner can react with a new bill.
 */
import { Component, computed, inject, input, model, output } from '@angular/core';
import { DecimalPipe } from '@angular/common';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown, chevronForward, chevronUp, mic, ticket } from 'ionicons/icons';
import { Sheets } from '../../core/overlays/sheets';
import { Gems } from '../../shared/payments/gems';
import { SlotKind, slotKinds } from '../../shared/outlet/slot-kinds';
import { PriceRule } from '../../shared/songs/song-price';
import { CalmTap } from '../../ui/calm-tap';
import { Gem } from '../../ui/gem';
import { Bill } from './bill';
import { Theme } from './theme';

/**
 * The amount stays as the bill gives it, and the sign tells its direction: +100 for the song, +20
 * for the theme and -100 as discount leave 20.
 */
interface Line {
  label: string;
  rules: PriceRule[];
  sign: '+' | '-';
  amount: number;
  /** Told in short too, when it is free. */
  isSong?: true;
}

/** The bill at the foot of the page, in short or line by line, and the one button that books. */
@Component({
  selector: 'app-checkout-bar',
  imports: [CalmTap, DecimalPipe, Gem, Gems, IonFooter, IonIcon, TranslatePipe],
  templateUrl: './checkout-bar.html',
  styleUrl: './checkout-bar.css',
})
export class CheckoutBar {
  private readonly sheets = inject(Sheets);

  readonly kind = input.required<SlotKind | undefined>();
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

  protected readonly isExpress = computed(() => this.kind() === 'express');
  /** What adds up to the total. */
  protected readonly lines = computed((): Line[] => {
    const { song, rule, happyHour, theme, discount } = this.bill();
    const lines: Line[] = [];
    // While the song has no price its line is left out, but the theme line below is still shown.
    if (song !== undefined) {
      const kind = this.kind();
      const label = (kind && slotKinds[kind].title) ?? 'song-queue.Song';
      // A fresh array, so adding the happy hour does not change the bill. A price with a rule
      // during happy hour carries two rules.
      const rules = rule ? [rule] : [];
      if (happyHour) rules.push({ text: 'song-queue.Happy hour' });
      lines.push({ label, rules, sign: '+', amount: song, isSong: true });
    }
    // An empty display name falls back to the plain name; before a theme is chosen, the line
    // stands without one.
    const chosen = this.theme();
    const name = chosen?.nameDisplay || chosen?.name;
    lines.push({ label: 'song-queue.Theme', rules: name ? [{ text: name }] : [], sign: '+', amount: theme });
    // A discount of 0 still gets its line; only undefined leaves it out.
    if (discount !== undefined) {
      lines.push({ label: 'song-queue.discount', rules: [], sign: '-', amount: discount });
    }
    return lines;
  });

  constructor() {
    addIcons({ chevronDown, chevronForward, chevronUp, mic, ticket });
  }

  protected async chooseVoucher(): Promise<void> {
    const sheet = () => import('./voucher-sheet').then((m) => m.VoucherSheet);
    const use = await this.sheets.open(sheet, { count: this.singingPasses() });
    // False is an answer and takes the pass off; undefined means that nothing was chosen, and the
    // pass stays as it was.
    if (use !== undefined) this.pass.set(use);
  }
}

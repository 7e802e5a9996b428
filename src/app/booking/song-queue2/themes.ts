import { HttpClient } from '@angular/common/http';
import { DestroyRef, Injectable, Signal, computed, inject, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslateService } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/helper/dialogs';
import { answerOf } from '../../core/http/answer-of';
import { ApiReply, accepted, loggable } from '../../core/http/api-reply';
import { Theme, randomTheme, startingTheme, themeToPlay } from './theme';
import { ThemeSheet } from './theme-sheet';

const storedAs = 'defaultTheme';

/** The stage backgrounds to choose from. The editions load and sell them their own way. */
@Injectable()
export abstract class Themes {
  protected readonly edition = inject(Edition);
  protected readonly http = inject(HttpClient);
  protected readonly dialogs = inject(Dialogs);
  private readonly sheets = inject(ModalController);
  private readonly translate = inject(TranslateService);

  private readonly outletThemes = signal<Theme[] | undefined>(undefined);
  protected abstract readonly offersRandom: Signal<boolean>;
  /** Undefined while they are on their way. */
  readonly list = computed(() => {
    const themes = this.outletThemes();
    return themes?.length && this.offersRandom() ? [randomTheme, ...themes] : themes;
  });
  readonly chosen = signal<Theme | undefined>(undefined);
  private isLeft = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.isLeft = true));
  }

  protected abstract fetch(type: string): Promise<Theme[]>;
  /** The body that buys a theme for good. */
  protected abstract order(theme: Theme): object;

  async load(type: string): Promise<void> {
    const themes = await this.fetch(type).catch((error) => {
      console.warn('No themes have come.', loggable(error));
      return [];
    });
    this.outletThemes.set(themes);
    const first = startingTheme(themes, this.remembersChoice() ? localStorage.getItem(storedAs) : null);
    // Nothing is offered for sale to a guest who has gone on.
    if (first && !this.chosen() && !this.isLeft) await this.selectTheme(first);
  }

  /** One that the guest does not own is offered for sale. */
  async selectTheme(theme: Theme): Promise<void> {
    if (theme.owned > 0) {
      this.chosen.set(theme);
      localStorage.setItem(storedAs, String(theme.no));
    } else {
      const buy = () => this.buyTheme(theme);
      const sheet = await this.sheets.create({
        component: ThemeSheet,
        componentProps: { theme, buy },
        cssClass: 'bottom-sheet',
      });
      await sheet.present();
    }
  }

  /** The theme that the stage will show; undefined when there is none to show. */
  toPlay(): Theme | undefined {
    const chosen = this.chosen();
    return chosen && themeToPlay(chosen, this.outletThemes() ?? [], Math.random());
  }

  protected remembersChoice(): boolean {
    return true;
  }

  /** Whether the theme is the guest's now. */
  private async buyTheme(theme: Theme): Promise<boolean> {
    const { name, cost: amount } = theme;
    const text = this.translate.instant('swal.Do you want to buy', { name, amount });
    if (!(await this.dialogs.confirm({ icon: 'info', title: 'swal.Confirmation', text }))) return false;

    const uncover = this.dialogs.load('swal.Please wait');
    const sold = this.http.post<ApiReply & { nomoney?: 0 | 1 | boolean }>(
      `${this.edition.api}/user/buyTheme`,
      this.order(theme),
    );
    const reply = await answerOf(sold)
      .catch(() => undefined)
      .finally(uncover);
    if (!reply) return false;
    if (!accepted(reply)) {
      const title = (reply.nomoney && reply.message) || 'swal.Something Went Wrong';
      void this.dialogs.message({ icon: 'error', title, lasts: 3000 });
      return false;
    }
    void this.dialogs.message({ icon: 'success', title: 'swal.Purchase Successfully', lasts: 3000 });
    const owned = { ...theme, owned: 1, price: 0 };
    this.outletThemes.update((list) => list?.map((other) => (other.no === theme.no ? owned : other)));
    await this.selectTheme(owned);
    return true;
  }
}

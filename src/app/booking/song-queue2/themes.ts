import { HttpClient } from '@angular/common/http';
import { DestroyRef, Injectable, Signal, computed, inject, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslateService } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { Overlay, openOverlay } from '../../core/overlays/overlay';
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
  /** One that is for sale, while the guest looks at it. */
  private offer?: Overlay;
  private isLeft = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.isLeft = true;
      this.offer?.close();
    });
  }

  protected abstract fetch(type: string): Promise<Theme[]>;
  /** The body that buys a theme for good. */
  protected abstract order(theme: Theme): object;

  async load(type: string): Promise<void> {
    this.outletThemes.set(undefined);
    const themes = await answerOf(this.fetch(type)).catch((error) => {
      console.warn('No themes have come.', loggable(error));
      return [];
    });
    this.outletThemes.set(themes);
    const first = startingTheme(themes, this.remembersChoice() ? localStorage.getItem(storedAs) : null);
    // Nothing is offered for sale to a guest who has gone on.
    if (first && !this.chosen() && !this.isLeft) this.selectTheme(first);
  }

  /** One that the guest does not own is offered for sale. */
  selectTheme(theme: Theme): void {
    if (theme.owned > 0) {
      this.chosen.set(theme);
      localStorage.setItem(storedAs, String(theme.no));
    } else if (!this.offer) {
      const buy = () => this.buyTheme(theme);
      this.offer = openOverlay(
        this.sheets.create({
          component: ThemeSheet,
          componentProps: { theme, buy },
          cssClass: 'bottom-sheet',
        }),
      );
      void this.offer.closed.finally(() => (this.offer = undefined));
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

  private async buyTheme(theme: Theme): Promise<void> {
    const { name, cost: amount } = theme;
    const text = this.translate.instant('swal.Do you want to buy', { name, amount });
    if (!(await this.dialogs.confirm({ icon: 'info', title: 'swal.Confirmation', text }))) return;

    const uncover = this.dialogs.load('swal.Please wait');
    const sold = this.http.post<ApiReply & { nomoney?: 0 | 1 | boolean }>(
      `${this.edition.api}/user/buyTheme`,
      this.order(theme),
    );
    const reply = await answerOf(sold)
      .catch(() => undefined)
      .finally(uncover);
    if (!reply) return;
    if (!accepted(reply)) {
      const title = (reply.nomoney && reply.message) || 'swal.Something Went Wrong';
      void this.dialogs.message({ icon: 'error', title, lasts: 3000 });
      return;
    }
    void this.dialogs.message({ icon: 'success', title: 'swal.Purchase Successfully', lasts: 3000 });
    const owned = { ...theme, owned: 1, price: 0 };
    this.outletThemes.update((list) => list?.map((other) => (other.no === theme.no ? owned : other)));
    this.selectTheme(owned);
    this.offer?.close();
  }
}

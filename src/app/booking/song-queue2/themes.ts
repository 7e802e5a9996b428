import { Injectable, Signal, computed, effect, inject, signal, untracked } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable, firstValueFrom } from 'rxjs';
import { Backend, reasonOf } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { Here } from '../../core/session/here';
import { storedText } from '../../device/storage';
import { gemName } from '../../shared/payments/gems';
import { Theme, randomTheme, startingTheme, themeToPlay } from './theme';

const storedTheme = storedText('defaultTheme');

/** The stage backgrounds to choose from. The editions load and sell them their own way. */
@Injectable()
export abstract class Themes {
  protected readonly backend = inject(Backend);
  protected readonly here = inject(Here);
  private readonly dialogs = inject(Dialogs);
  private readonly gemName = inject(gemName);
  private readonly sheets = inject(Sheets);
  private readonly translate = inject(TranslateService);

  readonly loaded = loading(() => this.fetch());
  /** Bought since they were loaded, by number. */
  private readonly bought = signal<number[]>([]);
  private readonly ofOutlet = computed(() =>
    this.loaded.value()?.map((theme) => {
      return this.bought().includes(theme.no) ? { ...theme, owned: 1, price: 0 } : theme;
    }),
  );
  protected abstract readonly offersRandom: Signal<boolean>;
  /** Undefined while they are on their way. */
  readonly list = computed(() => {
    const themes = this.ofOutlet();
    return themes?.length && this.offersRandom() ? [randomTheme, ...themes] : themes;
  });
  readonly chosen = signal<Theme | undefined>(undefined);
  /** The number of one whose purchase got no answer: the guest may own it. */
  private doubtful?: number;

  protected abstract fetch(): Observable<Theme[]>;
  /** The body that buys a theme for good. */
  protected abstract order(theme: Theme): object;
  protected readonly purchasePath: string = '/user/buyTheme';
  protected readonly choosesBought: boolean = true;

  constructor() {
    effect(() => {
      const themes = this.loaded.value();
      if (themes) untracked(() => this.start(themes));
    });
  }

  /** One that the guest does not own is offered for sale. */
  selectTheme(theme: Theme): void {
    if (theme.owned > 0) {
      this.chosen.set(theme);
      if (this.remembersChoice()) storedTheme.write(String(theme.no));
      return;
    }
    const sheet = () => import('./theme-sheet').then((m) => m.ThemeSheet);
    void this.sheets.open(sheet, { theme, buy: () => this.buyTheme(theme) });
  }

  /** The theme that the stage will show; undefined when there is none to show. */
  toPlay(): Theme | undefined {
    const chosen = this.chosen();
    return chosen && themeToPlay(chosen, this.ofOutlet() ?? [], Math.random());
  }

  /** The guest begins with the theme of the last time. */
  protected remembersChoice(): boolean {
    return true;
  }

  /** Chooses what the guest begins with. */
  protected start(themes: Theme[]): void {
    const first = startingTheme(themes, this.remembersChoice() ? storedTheme.read() : '');
    if (first && !this.chosen()) this.selectTheme(first);
  }

  /** Whether the guest has the theme now. Nobody pays again for one that may be theirs already. */
  private async buyTheme(theme: Theme): Promise<boolean> {
    if (this.doubtful === theme.no) {
      const isOwned = await this.isOwned(theme);
      if (isOwned !== false) return isOwned ? this.keep(theme) : this.fail();
    }
    const { name, cost: amount } = theme;
    const text = this.translate.instant('swal.Do you want to buy', { name, amount, kgem: this.gemName });
    const question = { title: 'swal.Confirmation', text, yes: 'song-list.Buy' };
    if (!(await this.dialogs.confirm({ icon: 'info', ...question }))) return false;

    const outcome = await this.backend.send<{ nomoney?: unknown }>(this.purchasePath, this.order(theme), {
      cover: true,
    });
    if (outcome.is === 'accepted') return this.keep(theme);
    if (outcome.is === 'refused') return this.fail(outcome.reply.nomoney ? outcome.reply.message : undefined);
    this.doubtful = theme.no;
    // It may be theirs a moment later, and is looked for again before the next purchase.
    return (await this.isOwned(theme)) ? this.keep(theme) : this.fail(reasonOf(outcome));
  }

  /** Undefined when nobody says. */
  private async isOwned({ no }: Theme): Promise<boolean | undefined> {
    const uncover = this.dialogs.load('swal.Please wait');
    try {
      const themes = await firstValueFrom(this.fetch());
      return themes.some((theme) => theme.no === no && theme.owned > 0);
    } catch {
      return undefined;
    } finally {
      uncover();
    }
  }

  private keep(theme: Theme): true {
    this.doubtful = undefined;
    this.dialogs.done('swal.Purchase Successfully');
    this.bought.update((numbers) => [...numbers, theme.no]);
    if (this.choosesBought) this.selectTheme({ ...theme, owned: 1, price: 0 });
    return true;
  }

  private fail(title = 'swal.Something Went Wrong'): false {
    void this.dialogs.message({ icon: 'error', title, lasts: 3000 });
    return false;
  }
}

import { Directive, Signal, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Edition } from '../../core/edition';
import { goBack } from '../../core/navigation/go-back';
import { QueryValues, routeUrl } from '../../core/navigation/route-url';
import { PageHeader } from '../../ui/page-header';
import { SongFiles } from '../song-files';
import { SongItem } from '../song-item';
import { SongRows } from '../song-rows';

/** What the template that both editions share is made of. */
export const songMoreParts = [IonContent, PageHeader, SongRows];

/** All songs of one shelf, as both editions show them. */
@Directive()
export abstract class MorePage {
  protected readonly edition = inject(Edition);
  protected readonly nav = inject(NavController);
  protected readonly router = inject(Router);
  protected readonly files = inject(SongFiles);

  /** What the song is for. */
  readonly type = input('sing', { transform: (type?: string) => type || 'sing' });
  readonly uid = input('', { transform: (uid?: string) => uid ?? '' });

  protected abstract readonly title: Signal<string>;
  /** Undefined until they have been loaded. */
  protected abstract readonly songList: Signal<SongItem[] | undefined>;
  /** The action beside a song, as a translation key. */
  protected abstract readonly action: Signal<string>;
  /** The song that the guest has chosen, until it is clear what becomes of it. */
  protected readonly chosen = signal<SongItem | undefined>(undefined);

  /** Does with a song what the page was opened for. */
  protected abstract take(song: SongItem): Promise<void>;

  /** One song at a time, however often the guest taps. */
  protected async choose(song: SongItem): Promise<void> {
    if (this.chosen()) return;
    this.chosen.set(song);
    await this.take(song).finally(() => this.chosen.set(undefined));
  }

  /** Back to the search, which looks for the song by its name and goes on with what it was opened for. */
  protected async searchFor(keyword: string, visit: QueryValues): Promise<void> {
    const address = routeUrl(this.edition.path('song-list'), { keyword, ...visit, sent: Date.now() });
    await this.nav.navigateBack(address);
  }

  protected leave(): void {
    void goBack(this.nav, this.edition.path('song-list'));
  }
}

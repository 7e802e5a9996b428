import { Directive, Signal, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Edition } from '../../core/edition';
import { Loading } from '../../core/http/loading';
import { goBack } from '../../core/navigation/go-back';
import { QueryValues, routeUrl } from '../../core/navigation/route-url';
import { kindAsked } from '../../shared/outlet/slot-kinds';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { SongFiles } from '../song-files';
import { SongItem } from '../song-item';
import { SongRows } from '../song-rows';

/** What the one template of these pages is made of. */
export const songMoreParts = [IonContent, PageHeader, Placeholder, SongRows];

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
  readonly gslot = input(false, { transform: (gslot?: string) => gslot === 'true' });
  protected readonly kind = computed(() => kindAsked(this.type(), this.edition.name, this.gslot()));

  protected abstract readonly title: Signal<string>;
  protected abstract readonly songs: Pick<Loading<SongItem[]>, 'value' | 'state' | 'again'>;
  /** The action beside a song, as a translation key. */
  protected abstract readonly action: Signal<string>;
  /** The song that the guest has chosen, until it is clear what becomes of it. */
  protected readonly chosen = signal<SongItem | undefined>(undefined);
  /** The search from which the guest comes. */
  protected readonly searchPage: string = 'song-list';

  /** Does with a song what the page was opened for. */
  protected abstract take(song: SongItem): Promise<void>;

  /** One song at a time, however often the guest taps. */
  protected async choose(song: SongItem): Promise<void> {
    if (this.chosen()) return;
    this.chosen.set(song);
    await this.take(song).finally(() => this.chosen.set(undefined));
  }

  /** Back to the search, which looks for the song by its name and goes on with what it was opened for. */
  protected async searchFor(keyword: string, purpose: QueryValues): Promise<void> {
    const query = { keyword, ...purpose, sent: Date.now() };
    await this.nav.navigateBack(routeUrl(this.edition.path(this.searchPage), query));
  }

  protected leave(): void {
    void goBack(this.nav, this.edition.path(this.searchPage));
  }
}

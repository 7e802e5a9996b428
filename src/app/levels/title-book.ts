import { Injectable, computed, inject } from '@angular/core';
import { timeout } from 'rxjs';
import { Edition } from '../core/edition';
import { loading } from '../core/http/loading';
import { isOn } from '../core/is-on';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { Badge } from '../core/records/user';
import { CountrySettingsLoader } from '../core/session/country-settings';
import { DataService } from '../core/session/data.service';
import { sameId } from '../core/session/session-store';
import { inLanguage } from '../core/texts/by-language';
import { Languages } from '../core/texts/languages';
import { localeOf } from '../core/texts/locale';
import { SongNames } from '../core/texts/song-names';
import { Guest } from '../core/user/guest';
import { UserLoader } from '../core/user/user-loader';
import { titleText } from '../shared/people/title-text';
import { Wardrobe } from '../shared/people/wardrobe';

export interface Title {
  id: Badge['id'];
  name: string;
  meaning: string;
  picture?: string;
  date?: number;
  owned: boolean;
  /** It is the one that the guest has put on. */
  applied: boolean;
  /** Its place among several that are worn, else a tick; empty when it is not worn. */
  mark: string;
  badge: Badge;
}

/** These are won anew each month. */
const monthly = ['topkstar', 'female_livehouse'];

/** All titles of the country, and what they are to the guest. */
@Injectable({ providedIn: 'root' })
export class TitleBook {
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly languages = inject(Languages);
  private readonly names = inject(SongNames);
  private readonly wardrobe = inject(Wardrobe);
  private readonly isChina = this.edition.is('china');
  private readonly account = inject(DataService).SSOuserInfo.signal;
  private readonly badges = this.edition.store.countryBadges.signal;
  private readonly settings = inject(CountrySettingsLoader);
  private readonly user = inject(UserLoader);

  /** They come with the visit. Whoever finds none here asks for them, and sees what becomes of that. */
  readonly loaded = loading<unknown>(
    () =>
      (this.isChina ? this.settings.loadChina() : this.user.badges(this.edition.country())).pipe(
        timeout(30_000),
      ),
    computed(() => this.badges().length === 0 || undefined),
  );

  readonly titles = computed((): Title[] => {
    const language = this.languages.current();
    const month = new Date().toLocaleString(localeOf(language), { month: 'long' });
    const read = (text: Badge['title'] | undefined) =>
      titleText(text, language, (chinese) => this.names.read(chinese));
    return this.badges().map((badge) => ({
      id: badge.id,
      name: read(badge.title) + (monthly.includes(badge.type) ? ` (${month})` : ''),
      meaning: read(badge.desc ?? badge.description),
      picture: badge.picture,
      date: badge.date,
      owned: isOn(badge.owned),
      applied: this.isChina ? isOn(badge.using_title) : badge.type === this.guest.user().title_type,
      mark: this.markOf(badge),
      badge,
    }));
  });

  /** The account's list of worn titles may have changed on another phone. */
  refresh(): void {
    if (!this.isChina) void this.wardrobe.reload();
  }

  find(id: unknown): Title | undefined {
    return this.titles().find((title) => sameId(title.id, id));
  }

  /** Puts a title on; in the international edition a worn one can be taken off. */
  readonly change = oneAtATime(async ({ badge, applied }: Title, takesOff: boolean) => {
    const { titleobj: title, type, owned_id = -1 } = badge;
    if (this.isChina && applied) return;
    const done = await (this.isChina
      ? this.wardrobe.use(owned_id)
      : this.wardrobe.wear(applied && takesOff ? { title: {}, type: '' } : { title, type }));
    await this.dialogs.message(
      done
        ? { icon: 'success', title: 'swal.Success', text: 'swal.Profile updated' }
        : { icon: 'error', title: 'swal.Something Went Wrong' },
    );
  });

  private markOf({ titleobj, using_title }: Badge): string {
    if (this.isChina) return isOn(using_title) ? '✓' : '';
    const worn = this.account().title ?? [];
    const picture = inLanguage(titleobj, 'English');
    const place = picture ? worn.findIndex(({ English }) => English === picture) : -1;
    if (place < 0) return '';
    return worn.length > 1 ? String(place + 1) : '✓';
  }
}

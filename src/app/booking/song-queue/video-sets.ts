import { Injectable, inject, signal } from '@angular/core';
import { Observable, map } from 'rxjs';
import { soundRecords } from '../../core/records/sound-records';
import { DataService } from '../../core/session/data.service';
import { Theme } from '../song-queue2/theme';
import { Themes } from '../song-queue2/themes';

/** A set of background videos for the outlets' screens. */
export interface SongVideoSet {
  key: string;
  name: string;
  nameDisplay?: string;
  screenthemename: string;
  thumbnail: string;
  picture?: string;
  preview_link?: string | null;
  /** What it adds to each booking. */
  price: number;
  price_onetime: number;
  price_lifetime: number;
  owned: number;
  /** The videos, by outlet. */
  outlets?: Record<string, unknown>;
  upgrades?: Record<string, unknown>;
}

/** The stage backgrounds of the older booking page, whose bookings carry the videos themselves. */
@Injectable()
export class VideoSets extends Themes {
  private readonly user = inject(DataService).userInfo;
  protected readonly offersRandom = signal(false);
  protected override readonly purchasePath = '/api/buyTheme2';
  protected override readonly choosesBought = false;
  /** A set's place here is its number as a theme; it stays when the sets are loaded again. */
  private readonly sets: SongVideoSet[] = [];

  /** The set of a theme, as a booking or a purchase names it. */
  setOf({ no }: Theme): SongVideoSet {
    return this.sets[no];
  }

  videosOf(theme: Theme): unknown {
    return this.setOf(theme).outlets?.[this.here.location];
  }

  protected fetch(): Observable<Theme[]> {
    const about = { country: this.here.country, svip_level: this.user.value.svip_level };
    return this.backend.read('/api/getSongVideoSet', about, { verdict: 'ignored' }).pipe(
      map((sets) =>
        soundRecords<SongVideoSet>(sets, 'outlets')
          .filter(({ outlets }) => outlets![this.here.location])
          .sort((a, b) => b.owned - a.owned)
          .map((set) => this.themeOf(set)),
      ),
    );
  }

  protected order(theme: Theme): object {
    const set = this.setOf(theme);
    const { country, location } = this.here;
    return {
      ...set,
      country,
      userid: this.user.value.uid,
      kcredit: set.price_lifetime,
      toowned: 1,
      oriprice: set.price_onetime,
      oriname: set.name,
      oripicture: set.picture,
      videos: set.outlets?.[location],
      upgradevideo: set.upgrades?.[location],
    };
  }

  /** The first set plays without being owned too; its price is part of the bill. */
  protected override start([first]: Theme[]): void {
    if (first && !this.chosen()) this.chosen.set(first);
  }

  protected override remembersChoice(): boolean {
    return false;
  }

  private themeOf(set: SongVideoSet): Theme {
    const known = this.sets.findIndex(({ key }) => key === set.key);
    const no = known < 0 ? this.sets.length : known;
    this.sets[no] = set;
    return {
      no,
      name: set.name,
      nameDisplay: set.nameDisplay,
      thumbnail: set.thumbnail,
      picture: set.picture,
      preview: set.preview_link,
      owned: set.owned,
      price: set.price,
      cost: set.price_lifetime,
    };
  }
}

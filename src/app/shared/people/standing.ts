import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { inLanguage } from '../../core/texts/by-language';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { Languages } from '../../core/texts/languages';
import { Guest } from '../../core/user/guest';
import { Emblem, levelEmblem } from '../../ui/emblems';

/** How far the guest has come: levels, titles, and what they bring. */
@Injectable({ providedIn: 'root' })
export class Standing {
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly data = inject(DataService);
  private readonly chinaData = inject(ChinaDataService);
  private readonly isChina = this.edition.is('china');
  private readonly user = inject(Guest).user;

  private readonly account = this.data.SSOuserInfo.signal;
  private readonly badges = this.edition.store.countryBadges.signal;
  private readonly videos = this.edition.store.svipVideoRecord.signal;
  private readonly levels = this.edition.store.userLevelLibrary.signal;
  readonly svipLevels = toSignal(this.isChina ? this.chinaData.newSvipInfo : this.data.svipInfo, {
    requireSync: true,
  });

  readonly svipLevel = computed(() => this.user().svip?.svip_level ?? this.user().svip_level ?? 0);
  /** Undefined for those who are no SVIP. */
  readonly svip = computed(() =>
    this.svipLevel() ? this.svipLevels().find(({ level }) => level === this.svipLevel()) : undefined,
  );
  /** The guest's own film may run on the outlet's screen. */
  readonly hasVideo = computed(() => isOn(this.svip()?.playvideo) && isOn(this.videos().canPlay));

  readonly level = computed(() => {
    const {
      user_level = 0,
      user_level_total_kpoint: points,
      user_level_next_level_kpoint: next,
    } = this.user();
    const entry = this.levels().find(({ tier }) => tier === user_level);
    return {
      number: user_level,
      badge: user_level > 0 ? entry?.badge : undefined,
      name: inLanguage(entry?.name, 'English'),
      progress: next ? Math.min(1, (points ?? 0) / next) : 0,
    };
  });

  /** The pictures of the titles that the guest wears. */
  readonly titles = computed(() => {
    const lang = this.languages.current();
    const worn = this.isChina
      ? [this.badges().find(({ using_title }) => isOn(using_title))?.badge ?? this.user().badge]
      : (this.account().title ?? []);
    return worn.map((title) => inLanguage(title, lang)).filter(Boolean);
  });

  private readonly titleEmblems = computed(() => this.titles().map((picture) => ({ picture })));
  private readonly levelEmblems = computed(() => ({
    svip: levelEmblem('SVIP', this.svip()?.level, this.svip()?.svip_badge),
    singer: levelEmblem('LV.', this.level().number, this.level().badge),
  }));
  /** What stands beside the guest's name. */
  readonly emblems = computed((): Emblem[] => {
    const { svip, singer } = this.levelEmblems();
    return [...this.titleEmblems(), ...svip, ...singer];
  });
  /** The level that Home does not tell in words: the singer's in China, the SVIP's elsewhere. */
  readonly furtherLevel = computed(() => (this.isChina ? this.level().number : this.svipLevel()));
  /** The pictures that go with it. */
  readonly furtherEmblems = computed((): Emblem[] => {
    const { svip, singer } = this.levelEmblems();
    return [...this.titleEmblems(), ...(this.isChina ? singer : svip)];
  });

  /** Some records name only the badge of an SVIP: the country's table tells the level. */
  numbered(badge: Emblem): Emblem {
    const level = this.svipLevels().find(({ svip_badge }) => svip_badge === badge.picture)?.level;
    return level ? { ...badge, level, label: `SVIP ${level}` } : badge;
  }
}

/*
 * Shows the guest's level as a singer and how far the next one is. The edition settles once where
 * the level comes from: in China from the level record and the table of levels, elsewhere from the
 * user record. Both become the same SingerLevel, so name and filled need not ask which it was;
 * only short() still does, for the way numbers are written.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { informationCircleOutline, lockClosed } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { shortNumber } from '../../core/texts/figures';
import { injectClose } from '../../core/overlays/sheets';
import { ChinaDataService } from '../../core/session/china-data.service';
import { inLanguage } from '../../core/texts/by-language';
import { DayPipe } from '../../core/texts/day';
import { Languages } from '../../core/texts/languages';
import { PageHeader } from '../../ui/page-header';
import { Point } from '../../ui/point';
import { chinaLevel, internationalLevel } from './singer-level';

/** The guest's level as a singer: what it brings, what keeps it, and what comes next. */
@Component({
  selector: 'app-qidol-info',
  imports: [DayPipe, DecimalPipe, IonContent, IonIcon, PageHeader, Point, TranslatePipe],
  templateUrl: './qidol-info.page.html',
  styleUrl: './qidol-info.page.css',
})
export class QidolInfoPage {
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly china = inject(ChinaDataService);
  private readonly user = this.edition.user.signal;
  protected readonly isChina = this.edition.is('china');
  protected readonly back = injectClose(this.edition.tab('profile'));

  /**
   * Only the records of the branch taken are tracked, so a change in the user record does not make
   * China's level be worked out again.
   */
  protected readonly level = computed(() =>
    this.isChina
      ? chinaLevel(this.china.userLevel.signal(), this.china.userLevelLibrary.signal())
      : internationalLevel(this.user()),
  );
  /**
   * chinaLevel() sets no name, so inLanguage() is given undefined there.
   */
  protected readonly name = computed(() => inLanguage(this.level().name, this.languages.current()));
  /**
   * The part of the way that is done, at most 1: 300 points of a span of 1500 give 0.2. China's
   * points are not capped by the span, hence the minimum. A span of 0 gives 0 instead of a
   * division by zero.
   */
  protected readonly filled = computed(() => {
    const { points, span } = this.level();
    return span ? Math.min(points / span, 1) : 0;
  });

  constructor() {
    addIcons({ informationCircleOutline, lockClosed });
  }

  /** China writes every digit. */
  protected short(points: number): string {
    // Rounded before it is written, so 1234.6 becomes "1,235".
    return this.isChina ? Math.round(points).toLocaleString('en-US') : shortNumber(points);
  }
}

/*
 * Shows the first performer of the entry on stage, the song's title and a sum of marks. It only
 * reads: the stage gives the singer and the song, and the edition decides where the marks come
 * from and whether a setting can hide them. The marks become one formatted text, or undefined,
 * which takes the whole line out of the template.
 */
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { star } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { Picture } from '../../ui/picture';
import { GuestOnStage } from './guest-on-stage';

/** Who is on stage, with what, and the marks so far. */
@Component({
  selector: 'app-singer-card',
  imports: [IonIcon, Picture, TranslatePipe],
  template: `
    <ui-picture [src]="singer()?.picture" [name]="singer()?.name" />
    <div class="who">
      @if (singer()?.titles?.length) {
        <p class="titles">
          @for (title of singer()!.titles; track $index) {
            <img [src]="title" alt="" />
          }
        </p>
      }
      <h2 class="two-lines">{{ singer()?.name }}</h2>
      <p class="song two-lines">{{ stage.song().title }}</p>
    </div>
    @if (marks() !== undefined) {
      <p class="marks figures">
        <ion-icon name="star" [attr.aria-label]="'tabs.marks' | translate" />{{ marks() }}
      </p>
    }
  `,
  styleUrl: './singer-card.css',
})
export class SingerCard {
  protected readonly stage = inject(GuestOnStage);
  private readonly isChina = inject(Edition).is('china');
  private readonly shown = inject(DataService).showMarks.signal;
  private readonly mark = inject(DataService).markInfo.signal;
  private readonly marksOfAll = inject(ChinaDataService).currentMarks.signal;

  /**
   * Undefined while there is no entry, hence the question marks in the template. Others who sing
   * along are not shown.
   */
  protected readonly singer = computed(() => this.stage.entry()?.performers[0]);
  /** Undefined where the outlet keeps them to itself. */
  protected readonly marks = computed(() => {
    // The setting must be exactly true, so marks stay hidden while it is missing. The China
    // edition does not ask for it.
    if (!this.isChina && this.shown().selfMarks !== true) return undefined;
    // In the China edition all current marks are added up; elsewhere the list has just the one.
    const marks = this.isChina ? Object.values(this.marksOfAll()) : [this.mark()];
    // A mark that is missing or not a number counts as 0; otherwise one of them would turn the
    // whole sum into NaN.
    const sum = marks.reduce<number>((total, one) => total + (Number(one) || 0), 0);
    // Rounded after adding: three marks of 0.4 give 1, where rounding each would give 0. The fixed
    // locale writes 1,235 in every language.
    return Math.round(sum).toLocaleString('en-US');
  });

  constructor() {
    addIcons({ star });
  }
}

/*
 * Asks in an action sheet whether the singer or the song is the trouble, then opens the report
 * page with a flat record made from the stage entry. No report is sent from here.
 */
import { Injectable, inject } from '@angular/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { TranslateService } from '@ngx-translate/core';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { Places } from '../../../core/navigation/places';

/** Asks what is wrong on stage, and leads to the report about it. */
@Injectable()
export class ReportSong {
  private readonly places = inject(Places);
  private readonly sheets = inject(ActionSheetController);
  private readonly translate = inject(TranslateService);

  async report({ key, type, look, song, name, performers }: StageEntry): Promise<void> {
    const text = (words: string): string => this.translate.instant(words);
    const sheet = await this.sheets.create({
      header: text('home2.What do you want to report?'),
      subHeader: text('home2.Your report is anonymous'),
      buttons: [
        { text: text('home2.Singer is Causing Disturbance'), data: 'singer' },
        { text: text('home2.Song Issue'), data: 'song' },
        { text: text('home2.Close'), role: 'cancel' },
      ],
    });
    await sheet.present();
    const { data: reportType } = await sheet.onDidDismiss<'singer' | 'song'>();
    // The cancel button carries no data, and neither does a tap beside the sheet, so both end
    // here.
    if (!reportType) return;

    // Of a group nobody is singled out.
    const [first, second] = look === 'group' ? [] : performers;
    // For a group both performers are undefined: singer falls back to the name of the entry,
    // singeruid and picture stay undefined, and the fields of the second singer become empty
    // strings. A solo differs only in having the first performer filled in.
    const report = {
      key,
      type,
      song,
      reportType,
      singer: first?.name ?? name,
      singeruid: first?.uid,
      picture: first?.picture,
      singer2: second?.name ?? '',
      singeruid2: second?.uid ?? '',
      picture2: second?.picture ?? '',
    };
    await this.places.open('song-report', { song: report });
  }
}

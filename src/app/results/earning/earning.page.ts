/*
 * Follows what one song has received, found by the singer's uid and the result id, and leads on
 * from there. A profile or the full result opens as another page, so a surrounding sheet is closed
 * first. Sharing stays where it is: it loads the result anew and opens the share sheet over it.
 */
import { DecimalPipe } from '@angular/common';
import { Component, ElementRef, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Point } from '../../ui/point';
import { RankedRow } from '../../ui/ranked-row';
import { Results } from '../history-perform/results';
import { ReceivedGifts } from '../received-gifts';

/** What a song has earned, and who gave it. */
@Component({
  selector: 'app-earning',
  imports: [DecimalPipe, IonContent, PageHeader, Placeholder, Point, RankedRow, TranslatePipe],
  templateUrl: './earning.page.html',
  styleUrl: './earning.page.css',
})
export class EarningPage {
  private readonly dialogs = inject(Dialogs);
  private readonly gifts = inject(ReceivedGifts);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly places = inject(Places);
  private readonly results = inject(Results);
  private readonly sheets = inject(Sheets);
  readonly back = injectClose(inject(Edition).tab('home'));

  readonly result_id = input('');
  readonly uid = input('');
  /**
   * Both inputs go to ReceivedGifts as one object from a computed, which is built anew when either
   * of them changes.
   */
  protected readonly received = loading(
    (song) => this.gifts.follow(song),
    computed(() => ({ uid: this.uid(), id: this.result_id() })),
  );

  protected async userProfile(uid: string): Promise<void> {
    await this.leaveSheet();
    await this.places.open('chat-profile', { uid });
  }

  protected async seeMore(): Promise<void> {
    await this.leaveSheet();
    await this.places.open('history-perform', { key: this.result_id(), uid: this.uid() });
  }

  /**
   * A failed load is turned into undefined, so it ends in the same error message as a result that
   * names no singer.
   */
  protected readonly share = oneAtATime(async () => {
    // The type makes resultOf keep exactly one singer, whom the card then names. In the China
    // edition Results does not use it, and the slot in the record decides instead.
    const asked = { key: this.result_id(), uid: this.uid(), type: 'single' };
    const result = await firstValueFrom(this.results.load(asked)).catch(() => undefined);
    const [singer] = result?.singers ?? [];
    if (!result || !singer)
      return this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
    // The sheet's code is imported only when a result is there to share.
    const sheet = () => import('../history-perform/share-sheet').then((m) => m.ShareSheet);
    // The singer gives the name and picture, the result gives the points, date and song. The two
    // have no field in common, so neither overwrites the other.
    await this.sheets.open(sheet, { result: { ...singer, ...result } });
  });

  /** It would lie over the page that opens. */
  private async leaveSheet(): Promise<void> {
    // Looks up through the ancestors for a modal. Opened as a page there is none, and going back
    // would then leave the page before the next one opens.
    if (this.host.closest('ion-modal')) await this.back();
  }
}

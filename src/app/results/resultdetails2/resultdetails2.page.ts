/*
 * Shows what one song earned, following the result that the inputs uid and result_id name. From
 * there the guest can leave the page to look up the same song in the song list, or write one text
 * that goes to everybody in the reward list.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Backend, reasonOf } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { SongNames } from '../../core/texts/song-names';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Point } from '../../ui/point';
import { PerformanceResult, Received, ReceivedGifts } from '../received-gifts';

/** What the guest got for a song: a way to thank everybody, and to sing it again. */
@Component({
  selector: 'app-resultdetails2',
  imports: [DecimalPipe, IonContent, PageHeader, Placeholder, Point, TranslatePipe],
  templateUrl: './resultdetails2.page.html',
  styleUrl: './resultdetails2.page.css',
})
export class Resultdetails2Page {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly gifts = inject(ReceivedGifts);
  private readonly places = inject(Places);
  protected readonly names = inject(SongNames);
  readonly close = injectClose(inject(Edition).tab('home'));

  readonly result_id = input('');
  readonly uid = input('');
  /** "profile" for the guest's own profile, from where they thank everybody. */
  readonly from = input('');
  /**
   * Both ids travel as one value. While either is still an empty string, follow yields undefined
   * without asking the database.
   */
  protected readonly received = loading(
    (song) => this.gifts.follow(song),
    computed(() => ({ uid: this.uid(), id: this.result_id() })),
  );

  protected async addToQueue({ song }: PerformanceResult): Promise<void> {
    // The page closes even when the result names no song, and the song list is opened only after
    // the closing is done.
    await this.close();
    if (!song) return;
    // The song may be a path: runs of backslashes become one slash, the last part is taken and cut
    // at its first dot. So KTV\Moon.v2.mp4 searches for Moon.
    const [name] = song.replace(/\\+/g, '/').split('/').at(-1)!.split('.');
    await this.places.open('song-list', { keyword: name, type: 'sing' });
  }

  protected readonly sayThankYou = oneAtATime(async ({ rewardList }: Received) => {
    const text = await this.dialogs.ask({
      title: 'resultdetails2.Send Appreciation to All',
      placeholder: 'resultdetails2.Your words',
    });
    // Undefined ends it without a word, whereas blank text is answered with a message. Other text
    // is sent as typed, untrimmed.
    if (text === undefined) return;
    if (!text.trim()) return this.dialogs.message({ icon: 'error', title: 'swal.Please say something' });
    const gifter = rewardList.map(({ uid }) => uid);
    const outcome = await this.backend.send('/api/sayThankYou', { gifter, text }, { verdict: 'optional' });
    if (outcome.is === 'accepted') this.dialogs.done('resultdetails2.Your thanks have been sent');
    else this.dialogs.toast({ message: reasonOf(outcome) });
  });
}

import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { SongNames } from '../../core/texts/song-names';
import { PageHeader } from '../../ui/page-header';
import { Point } from '../../ui/point';
import { ReceivedGifts, nothing } from '../received-gifts';

/** What the guest got for a song: a way to thank everybody, and to sing it again. */
@Component({
  selector: 'app-resultdetails2',
  imports: [DecimalPipe, IonContent, PageHeader, Point, TranslatePipe],
  templateUrl: './resultdetails2.page.html',
  styleUrl: './resultdetails2.page.css',
})
export class Resultdetails2Page {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly gifts = inject(ReceivedGifts);
  private readonly places = inject(Places);
  protected readonly names = inject(SongNames);
  protected readonly isChina = this.edition.is('china');
  readonly close = injectClose(this.edition.tab('home'));

  readonly result_id = input('');
  readonly uid = input('');
  /** "profile" for the guest's own profile, from where they thank everybody. */
  readonly from = input('');
  private readonly about = computed(() => ({ uid: this.uid(), id: this.result_id() }));
  protected readonly received = toSignal(
    toObservable(this.about).pipe(switchMap(({ uid, id }) => this.gifts.follow(uid, id))),
    { initialValue: nothing },
  );
  protected readonly canThank = computed(
    () => this.from() === 'profile' && !!this.received().result.rewardList?.length,
  );

  protected async addToQueue(): Promise<void> {
    const { song } = this.received().result;
    await this.close();
    if (!song) return;
    const [name] = song.replace(/\\+/g, '/').split('/').at(-1)!.split('.');
    await this.places.open('song-list', { keyword: name, type: 'sing' });
  }

  protected readonly sayThankYou = oneAtATime(async () => {
    const text = await this.dialogs.ask({
      title: 'resultdetails2.Send Appreciation to All',
      placeholder: 'resultdetails2.Your words',
    });
    if (text === undefined) return;
    if (!text.trim()) return this.dialogs.message({ icon: 'error', title: 'swal.Please say something' });
    const gifter = this.received().rewardList.map(({ uid }) => uid);
    await this.backend.send('/api/sayThankYou', { gifter, text });
  });
}

/*
 * Shows the guest's song requests from one of two lists: in China the one that the China data
 * service holds, elsewhere the page's own copy of what it has loaded. Opening a request clears its
 * newmessage mark in that same list first and then goes to the chat room, so the mark goes without
 * another load.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { Rounds } from '../../core/http/rounds';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { SongRequest } from '../../core/records/chat';
import { ChinaDataService } from '../../core/session/china-data.service';
import { SongRequests } from '../../shared/songs/song-requests';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';

/** The songs that the guest has asked for, and what the staff say. */
@Component({
  selector: 'app-supticket',
  imports: [IonContent, IonIcon, IonRefresher, IonRefresherContent, PageHeader, Placeholder, TranslatePipe],
  providers: [Rounds],
  templateUrl: './supticket.page.html',
  styleUrl: './supticket.page.css',
})
export class SupticketPage {
  private readonly china = inject(ChinaDataService);
  private readonly edition = inject(Edition);
  private readonly places = inject(Places);
  private readonly requests = inject(SongRequests);
  protected readonly rounds = inject(Rounds);
  private readonly isChina = this.edition.is('china');
  protected readonly close = injectClose(this.edition.tab('profile'));

  protected readonly loaded = loading(() => this.requests.load());
  /**
   * A linked signal can be written to, so toDetails can change a row here. The next loaded value
   * replaces such changes, and before the first one the list is empty.
   */
  private readonly own = linkedSignal(() => this.loaded.value() ?? []);
  protected readonly songRequest = computed(() =>
    this.isChina ? this.china.songRequest.signal() : this.own(),
  );

  constructor() {
    addIcons({ add });
    this.rounds.anew(() => this.loaded.again());
  }

  /** The China edition keeps what it has until the guest pulls the page down. */
  ionViewWillEnter(): void {
    // Coming back repeats only a load that has finished, so the first entry does not start a
    // second one beside it.
    if (!this.isChina && this.loaded.state() === 'there') this.loaded.again();
  }

  protected addNew(): void {
    void this.places.open('asksong');
  }

  protected toDetails({ id, chat_on }: SongRequest): void {
    // A request whose chat is off does not open. Tickets sets chat_on to 0 in China's list when a
    // chat is ended there, and that has this effect.
    if (!isOn(chat_on)) return;
    // The list and the changed row are copies: a signal given the same array again would tell
    // nobody.
    const read = this.songRequest().map((one) => (one.id === id ? { ...one, newmessage: false } : one));
    if (this.isChina) this.china.updateSongRequests(read);
    else this.own.set(read);
    void this.places.open('supticket-chatroom', { id });
  }
}

import { HttpClient } from '@angular/common/http';
import { Component, OnInit, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { refresh } from 'ionicons/icons';
import { finalize } from 'rxjs';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { acceptedData } from '../../core/http/accepted-data';
import { ApiReply } from '../../core/http/api-reply';
import { Switch } from '../../core/records/settings';
import { ChinaDataService } from '../../core/session/china-data.service';
import { OnlineUserEntry } from '../../core/records/people';
import { DataService } from '../../core/session/data.service';
import { storedOutlet } from '../../core/session/here';
import { Picture } from '../../ui/picture';
import { SearchField } from '../../ui/search-field';
import { isAvailable } from './online-user';

/** Whoever is at the outlet now. Closes with the one chosen, or with nothing. */
@Component({
  selector: 'app-online-user',
  imports: [IonContent, IonIcon, Picture, SearchField, TranslatePipe],
  templateUrl: './online-user.page.html',
  styleUrl: './online-user.page.css',
})
export class OnlineUserPage implements OnInit {
  private readonly china = inject(ChinaDataService);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly http = inject(HttpClient);
  protected readonly modals = inject(ModalController);

  /** Shown until the list has been loaded. */
  readonly onlineUser = input<OnlineUserEntry[]>([]);
  /** The China edition asks its store instead. */
  readonly outletSetting = input<{ singer_verify?: Switch }>({});
  /** The kind of place that is booked. */
  readonly type = input('');
  /** Somebody who is not to choose from. */
  readonly selected_uid = input('');
  readonly includeYou = input(false);
  /** Also those who are not verified, whatever the outlet. */
  readonly anyone = input(false);
  readonly heading = input('');

  private readonly isChina = this.edition.is('china');
  private readonly chinaSetting = this.china.outletSettings.signal;
  private readonly verifies = computed(() => {
    const { singer_verify } = this.isChina ? this.chinaSetting() : this.outletSetting();
    return !!singer_verify && !this.anyone();
  });

  protected readonly keyword = signal('');
  protected readonly isLoading = signal(false);
  protected readonly onlineList = linkedSignal(() => this.onlineUser());
  protected readonly found = computed(() => {
    const keyword = this.keyword().toLowerCase();
    return this.onlineList()
      .filter(({ name }) => (name ?? '').toLowerCase().includes(keyword))
      .map((user) => ({ user, available: isAvailable(user, this.verifies(), this.type()) }));
  });

  constructor() {
    addIcons({ refresh });
  }

  ngOnInit(): void {
    if (!this.isChina || !this.onlineUser().length) this.getOnline();
  }

  protected getOnline(): void {
    const url = `${this.edition.api}/api/getonlineuserbybranch`;
    const place = { location_id: storedOutlet.read() };
    this.isLoading.set(true);
    this.http
      .post<ApiReply<OnlineUserEntry[] | Record<string, OnlineUserEntry>>>(url, place)
      .pipe(
        acceptedData(),
        finalize(() => this.isLoading.set(false)),
      )
      .subscribe((people) => this.show(Object.values(people)));
  }

  protected choose(user: OnlineUserEntry, available: boolean): void {
    if (available) void this.modals.dismiss(user);
    else {
      const text = 'You cannot duet with unverified user';
      void this.dialogs.message({ icon: 'error', title: 'Unverified User', text });
    }
  }

  private show(people: OnlineUserEntry[]): void {
    const { uid } = this.edition.user.value;
    const others = people.filter((user) => user.uid !== uid && user.uid !== this.selected_uid());
    const list = this.includeYou() ? people : others;
    this.onlineList.set(list);
    if (!this.isChina) this.data.updateOnline(Object.fromEntries(list.map((user) => [user.uid, user])));
  }
}

import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { refresh } from 'ionicons/icons';
import { map, tap } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { Switch } from '../../core/records/settings';
import { ChinaDataService } from '../../core/session/china-data.service';
import { OnlineUserEntry } from '../../core/records/people';
import { DataService } from '../../core/session/data.service';
import { storedOutlet } from '../../core/session/here';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';
import { isAvailable } from './online-user';

type People = OnlineUserEntry[] | Record<string, OnlineUserEntry>;

/** Whoever is at the outlet now. Closes with the one chosen, or with nothing. */
@Component({
  selector: 'app-online-user',
  imports: [IonContent, IonIcon, Picture, Placeholder, SearchField, TranslatePipe],
  templateUrl: './online-user.page.html',
  styleUrl: './online-user.page.css',
})
export class OnlineUserPage {
  private readonly china = inject(ChinaDataService);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly backend = inject(Backend);
  readonly close = injectClose<OnlineUserEntry>();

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
  /** The China edition asks only when it is told to, or was handed nobody. */
  private readonly asks = signal(!this.isChina);
  protected readonly people = loading(
    () =>
      this.backend.read<People>('/api/getonlineuserbybranch', { location_id: storedOutlet.read() }).pipe(
        map((people) => this.toChooseFrom(Object.values(people ?? {}))),
        tap((list) => this.publish(list)),
      ),
    computed(() => this.asks() || !this.onlineUser().length || undefined),
  );
  protected readonly found = computed(() => {
    const keyword = this.keyword().toLowerCase();
    return (this.people.value() ?? this.onlineUser())
      .filter(({ name }) => (name ?? '').toLowerCase().includes(keyword))
      .map((user) => ({ user, available: isAvailable(user, this.verifies(), this.type()) }));
  });

  constructor() {
    addIcons({ refresh });
  }

  protected refresh(): void {
    if (this.people.state() === 'loading') this.asks.set(true);
    else this.people.again();
  }

  protected choose(user: OnlineUserEntry, available: boolean): void {
    if (available) void this.close(user);
    else {
      const text = 'You cannot duet with unverified user';
      void this.dialogs.message({ icon: 'error', title: 'Unverified User', text });
    }
  }

  private toChooseFrom(people: OnlineUserEntry[]): OnlineUserEntry[] {
    const { uid } = this.edition.user.value;
    if (this.includeYou()) return people;
    return people.filter((user) => user.uid !== uid && user.uid !== this.selected_uid());
  }

  private publish(list: OnlineUserEntry[]): void {
    if (!this.isChina) this.data.updateOnline(Object.fromEntries(list.map((user) => [user.uid, user])));
  }
}

import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown, location, scanOutline } from 'ionicons/icons';
import { Edition } from '../../../core/edition';
import { isOn } from '../../../core/is-on';
import { Guest } from '../../../core/user/guest';
import { LeaveOutlet } from '../../../shared/outlet/leave-outlet';
import { HomeQueue } from '../queue/home-queue';
import { Outlet } from '../outlet';
import { Places } from '../../../core/navigation/places';
import { Table } from './table';
import { noTable } from '../../../shared/outlet/seat-record';

/** Where the guest is: the outlet, the table, and the way to scan what stands there. */
@Component({
  selector: 'app-home-head',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './home-head.html',
  styleUrl: './home-head.css',
})
export class HomeHead {
  private readonly isChina = inject(Edition).is('china');
  private readonly leaving = inject(LeaveOutlet);
  private readonly queue = inject(HomeQueue);
  private readonly settings = inject(Guest).country;
  protected readonly outlet = inject(Outlet);
  protected readonly places = inject(Places);
  protected readonly table = inject(Table);

  protected readonly scans = computed(() => this.isChina || isOn(this.settings().showQRScan));
  /** Without another button beside it, this one can say what it does. */
  protected readonly namesScan = computed(() => this.isChina || !isOn(this.settings().show_new_subscription));
  protected readonly seats = computed(
    () =>
      (this.isChina || !this.scans()) &&
      isOn(this.settings().allowChangeTable) &&
      this.table.all().length > 0,
  );
  protected readonly seat = computed(() =>
    this.table.current() === noTable ? 'home2.Choose a table' : this.table.current(),
  );

  constructor() {
    addIcons({ chevronDown, location, scanOutline });
  }

  /** To the other outlets. Whoever has a song in the queue is asked first. */
  protected leave(): void {
    void (this.queue.hasOwn() ? this.leaving.ask() : this.places.leaveFor('landing'));
  }
}

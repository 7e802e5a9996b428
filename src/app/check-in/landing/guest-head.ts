import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { Edition } from '../../core/edition';
import { Country } from '../../core/records/settings';
import { ChinaUserInfo } from '../../core/records/user';
import { Standing } from '../../shared/people/standing';
import { settingsOutline } from '../../ui/first-icons';
import { Gem } from '../../ui/gem';
import { NameLine } from '../../ui/name-line';
import { Picture } from '../../ui/picture';

/** Who the guest is, what they have, and the ways to change that. */
@Component({
  selector: 'app-guest-head',
  imports: [DecimalPipe, Gem, IonIcon, NameLine, Picture, TranslatePipe],
  templateUrl: './guest-head.html',
  styleUrl: './guest-head.css',
})
export class GuestHead {
  private readonly edition = inject(Edition);
  private readonly standing = inject(Standing);

  readonly user = input.required<ChinaUserInfo>();
  readonly country = input<Country>();
  readonly profile = output();
  readonly topUp = output();
  readonly countries = output();
  readonly settings = output<Event>();

  protected readonly gems = this.edition.store.kgemBalance.signal;
  /** The China edition knows a country by its code. */
  protected readonly flag = computed(() => !this.edition.is('china') && this.country()?.icon);
  protected readonly titles = computed(() => this.standing.titles().map((picture) => ({ picture })));

  constructor() {
    addIcons({ settingsOutline });
  }
}

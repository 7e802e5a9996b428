/*
 * Shows the guest's record and standing, and decides where the button for the videos leads. The
 * record comes from Guest and the right to check in from the store of the edition, both as
 * signals, so the card follows them without being told.
 */
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { film, play } from 'ionicons/icons';
import { Edition } from '../../../core/edition';
import { isOn } from '../../../core/is-on';
import { Sheets } from '../../../core/overlays/sheets';
import { Emblems } from '../../../ui/emblems';
import { NameLine } from '../../../ui/name-line';
import { Picture } from '../../../ui/picture';
import { Guest } from '../../../core/user/guest';
import { Places } from '../../../core/navigation/places';
import { Standing } from '../../../shared/people/standing';

/**
 * Fetched when it is first needed, since it is of use just to guests who can check in.
 */
const svipWelcome = () => import('../svip/svip-welcome').then((m) => m.SvipWelcome);

/** Who the guest is here. What it holds stands at its end: each edition has doors of its own there. */
@Component({
  selector: 'app-guest-card',
  imports: [Emblems, IonIcon, NameLine, Picture, TranslatePipe],
  templateUrl: './guest-card.html',
  styleUrl: './guest-card.css',
})
export class GuestCard {
  private readonly sheets = inject(Sheets);
  private readonly videos = inject(Edition).store.svipVideoRecord.signal;
  protected readonly user = inject(Guest).user;
  private readonly places = inject(Places);
  protected readonly standing = inject(Standing);
  /**
   * A template reaches members of its class but not imports, so the function is passed on here.
   */
  protected readonly isOn = isOn;
  /** An SVIP's own film may be queued once a visit. */
  protected readonly canCheckIn = computed(() => isOn(this.videos().canCheckIn));

  constructor() {
    addIcons({ film, play });
  }

  protected showVideos(): void {
    // Decided at the tap: while the check-in is open the welcome sheet comes up, and once the flag
    // is off the same button leads to the page of videos.
    if (this.canCheckIn()) void this.sheets.open(svipWelcome);
    else void this.places.open('personal-videos');
  }
}

import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { flagOutline, gift, mic } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Here } from '../../core/session/here';
import { GuestOnStage } from './guest-on-stage';
import { PlayerPanel } from './player/player-panel';
import { SingerCard } from './singer-card';
import { StageHead } from './stage-head';

/** All that a singer can do from the phone: the song, the outlet's player, and the way off the stage. */
@Component({
  selector: 'app-remote-control',
  imports: [IonIcon, PlayerPanel, SingerCard, StageHead, TranslatePipe],
  templateUrl: './remote-control.html',
  styleUrl: './remote-control.css',
  host: { 'animate.enter': 'rise', 'animate.leave': 'sink' },
})
export class RemoteControl {
  protected readonly stage = inject(GuestOnStage);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly settings = this.edition.store.outletSettings.signal;

  protected readonly isChina = this.edition.is('china');
  /** The player takes more commands than the pitch. */
  protected readonly isLed = computed(() => !!this.settings().karviobox);
  protected readonly hasPanel = computed(() => !this.isChina && isOn(this.here.outlet()?.pitchControl));

  constructor() {
    addIcons({ flagOutline, gift, mic });
  }
}

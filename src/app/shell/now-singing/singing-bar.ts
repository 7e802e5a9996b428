import { NgTemplateOutlet } from '@angular/common';
import { Component, DestroyRef, ElementRef, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown, flagOutline, gift, mic } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Here } from '../../core/session/here';
import { onBackButton } from '../../device/back-button';
import { Beat } from '../../ui/beat';
import { OutletPlayer } from './player/outlet-player';
import { PlayerPanel } from './player/player-panel';
import { SingerCard } from './singer-card';
import { GuestOnStage } from './guest-on-stage';

/** The remote control: a strip above the tabs, or the whole page. */
@Component({
  selector: 'app-singing-bar',
  imports: [Beat, IonIcon, NgTemplateOutlet, PlayerPanel, SingerCard, TranslatePipe],
  templateUrl: './singing-bar.html',
  styleUrl: './singing-bar.css',
  providers: [OutletPlayer],
})
export class SingingBar {
  protected readonly stage = inject(GuestOnStage);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly settings = this.edition.store.outletSettings.signal;

  protected readonly isChina = this.edition.is('china');
  /** The player takes more commands than the pitch. */
  protected readonly isLed = computed(() => !!this.settings().karviobox);
  protected readonly hasPanel = computed(() => !this.isChina && isOn(this.here.outlet()?.pitchControl));

  constructor() {
    addIcons({ chevronDown, flagOutline, gift, mic });
    const host: HTMLElement = inject(ElementRef).nativeElement;
    const isOpen = () => !this.stage.minimized() && host.checkVisibility();
    inject(DestroyRef).onDestroy(onBackButton('panel', () => this.stage.minimise(), isOpen));
  }
}

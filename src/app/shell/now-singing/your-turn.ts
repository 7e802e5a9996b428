import { Component, DestroyRef, ElementRef, effect, inject, viewChild } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { mic } from 'ionicons/icons';
import { onBackButton } from '../../device/back-button';
import { haptic } from '../../device/haptics';
import { GuestOnStage } from './guest-on-stage';
import { raiseOverSheets } from '../over-pages';

const rings = 5;
const ringMs = 1800;

/** The stage light opens on the guest's phone: their song is next, and one press begins it. */
@Component({
  selector: 'app-your-turn',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './your-turn.html',
  styleUrl: './your-turn.css',
})
export class YourTurn {
  protected readonly stage = inject(GuestOnStage);
  private readonly call = viewChild<ElementRef<HTMLElement>>('call');

  constructor() {
    addIcons({ mic });
    // The phone's way back leaves a page; here it asks whether to leave the stage.
    const { giveup, calls } = this.stage;
    inject(DestroyRef).onDestroy(onBackButton('call', () => void giveup(), calls));
    effect((onCleanup) => {
      if (this.stage.calls()) onCleanup(ring());
    });
    effect((onCleanup) => {
      const call = this.call()?.nativeElement;
      if (!call) return;
      onCleanup(raiseOverSheets(call));
      call.querySelector('button')?.focus({ preventScroll: true });
    });
  }
}

/** Rings as a phone does in a pocket, for a while or until the returned function is called. */
function ring(): () => void {
  let left = rings;
  const once = () => {
    void haptic('Heavy', 500);
    if (--left === 0) clearInterval(timer);
  };
  const timer = setInterval(once, ringMs);
  once();
  return () => clearInterval(timer);
}

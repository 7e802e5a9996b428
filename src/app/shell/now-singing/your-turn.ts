import { Component, effect, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { mic } from 'ionicons/icons';
import { haptic } from '../../device/haptics';
import { OnTop } from '../over-pages';
import { GuestOnStage } from './guest-on-stage';

const rings = 5;
const ringMs = 1800;

/** The stage light opens on the guest's phone: their song is next, and one press begins it. */
@Component({
  selector: 'app-your-turn',
  imports: [IonIcon, OnTop, TranslatePipe],
  templateUrl: './your-turn.html',
  styleUrl: './your-turn.css',
})
export class YourTurn {
  protected readonly stage = inject(GuestOnStage);

  constructor() {
    addIcons({ mic });
    effect((onCleanup) => {
      if (this.stage.calls()) onCleanup(ring());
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

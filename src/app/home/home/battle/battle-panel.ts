import { DecimalPipe } from '@angular/common';
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { scanOutline } from 'ionicons/icons';
import { Places } from '../../../core/navigation/places';
import { haptic } from '../../../device/haptics';
import { Gem } from '../../../ui/gem';
import { Battle } from './battle';
import { Skill } from './skill';

const hitMs = 500;
/** So long the next tap may take to go on with the combo. */
const comboMs = 1000;
const longestCombo = 999;

/** The boss on the outlet's screen, and how a guest attacks it. */
@Component({
  selector: 'app-battle-panel',
  imports: [DecimalPipe, Gem, IonIcon, TranslatePipe],
  providers: [Battle],
  templateUrl: './battle-panel.html',
  styleUrl: './battle-panel.css',
})
export class BattlePanel {
  protected readonly battle = inject(Battle);
  protected readonly places = inject(Places);
  protected readonly ceil = (attacks: number) => Math.max(0, Math.ceil(attacks));

  /** The last hit alone shows. */
  protected readonly hits = signal<{ id: number; critical: boolean; paid: boolean }[]>([]);
  /** Taps in a row, whatever the skill, on the one that was tapped last. */
  protected readonly combo = signal({ skill: '', count: 0 });
  private fading?: ReturnType<typeof setTimeout>;
  private resting?: ReturnType<typeof setTimeout>;

  constructor() {
    addIcons({ scanOutline });
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.fading);
      clearTimeout(this.resting);
    });
  }

  protected attack(skill: Skill): void {
    const hit = this.battle.attack(skill);
    if (!hit) return;
    if (hit.critical) void haptic('Medium', 500);

    this.hits.update(([last]) => [{ ...hit, id: (last?.id ?? 0) + 1, paid: !!skill.price }]);
    clearTimeout(this.fading);
    this.fading = setTimeout(() => this.hits.set([]), hitMs);

    this.combo.update(({ count }) => ({ skill: skill.uuid, count: Math.min(count + 1, longestCombo) }));
    clearTimeout(this.resting);
    this.resting = setTimeout(() => this.combo.set({ skill: '', count: 0 }), comboMs);
  }
}

import { Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { haptic } from '../../device/haptics';

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** A chest that wobbles until it is tapped, and then shows with a jolt that it is open. */
@Component({
  selector: 'app-chest-box',
  imports: [TranslatePipe],
  templateUrl: './chest-box.html',
  styleUrl: './chest-box.css',
})
export class ChestBox {
  /** Its pictures; without them, the house's own box is drawn. */
  readonly closed = input<string>();
  readonly open = input<string>();
  /** In ms: from the tap until the lid is off, and from there until it is over. */
  readonly times = input<readonly [number, number]>([500, 700]);
  /** The lid only comes off when this says so; else the guest may try again. */
  readonly unlocks = input<() => Promise<boolean>>();
  readonly opened = output();

  protected readonly state = signal<'closed' | 'pressed' | 'open'>('closed');

  protected async unlock(): Promise<void> {
    if (this.state() !== 'closed') return;
    const [squeeze, show] = this.times();
    this.state.set('pressed');
    await pause(squeeze);
    const unlocks = this.unlocks();
    if (unlocks && !(await unlocks())) {
      this.state.set('closed');
      return;
    }
    this.state.set('open');
    await haptic('Heavy', 200);
    await pause(show);
    this.opened.emit();
  }
}

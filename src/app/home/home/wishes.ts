import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { of } from 'rxjs';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Guest } from '../../core/user/guest';
import { LiveValues } from '../../core/realtime/live-values';

/** Whether the outlet takes wishes: its settings allow them, and the staff open them for a while. */
@Injectable()
export class Wishes {
  private readonly guest = inject(Guest);
  private readonly trigger = toSignal(
    inject(Edition).is('china') ? of(false) : inject(LiveValues).ofOutlet('make_wish_trigger'),
  );
  readonly open = computed(() => isOn(this.guest.outlet().make_a_wish) && isOn(this.trigger()));
}

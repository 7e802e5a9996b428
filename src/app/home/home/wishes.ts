import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { of } from 'rxjs';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Guest } from './guest';
import { HomeVisit } from './home-visit';

/** Whether the outlet takes wishes: its settings allow them, and the staff open them for a while. */
@Injectable()
export class Wishes {
  private readonly guest = inject(Guest);
  private readonly visit = inject(HomeVisit);
  private readonly trigger = toSignal(
    inject(Edition).is('china') ? of(false) : this.visit.ofOutlet('make_wish_trigger'),
  );
  readonly open = computed(() => isOn(this.guest.outlet().make_a_wish) && isOn(this.trigger()));
}

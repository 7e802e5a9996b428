import { Injectable, computed, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Guest } from '../../core/user/guest';
import { Here } from '../../core/session/here';

/** The outlet where the guest is. */
@Injectable()
export class Outlet {
  private readonly isChina = inject(Edition).is('china');
  private readonly store = inject(Edition).store;
  private readonly here = inject(Here);
  private readonly guest = inject(Guest);

  private readonly marks = this.store.showMarks.signal;

  readonly record = computed(() => this.here.outlet());
  readonly name = computed(() => this.record()?.name ?? '');

  private readonly noSinging = computed(() =>
    this.isChina ? this.guest.outlet().nosing : (this.record()?.nosing ?? false),
  );
  /** Only a plain "true" takes the singers off the boards. */
  readonly ranksSingers = computed(() => this.noSinging() !== true);
  readonly hasSingers = computed(() => !isOn(this.noSinging()));
  /** The China edition offers its quick links only once the outlet has said that people sing there. */
  readonly hasQuickLinks = computed(() => Number(this.noSinging() ?? 1) === 0);

  /** Marks and contributions are shown one by one, or all together. */
  shows(what: 'todayMarks' | 'todayContribution'): boolean {
    const marks: unknown = this.marks();
    return isOn(marks) || this.marks()?.[what] === true;
  }
}

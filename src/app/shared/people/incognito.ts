import { Injectable, computed, inject, signal } from '@angular/core';
import { TokenService } from '../../core/account/token.service';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Dialogs } from '../../core/overlays/dialogs';
import { Here } from '../../core/session/here';
import { Guest } from '../../core/user/guest';
import { storedText } from '../../device/storage';

/** "true" or "false"; guests who never said are seen. */
const storedIncognito = storedText('kincognito', 'false');

/** Whether the guest is hidden from those who look for people. China's backend remembers it, elsewhere the phone does. */
@Injectable({ providedIn: 'root' })
export class Incognito {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly isChina = this.edition.is('china');

  private readonly stored = signal(this.read());
  readonly isOn = computed(() => (this.isChina ? isOn(this.guest.user().incognito) : this.stored()));

  constructor() {
    // Whoever signs in next on this phone has not chosen to hide.
    inject(TokenService).onLogout(() => {
      storedIncognito.forget();
      this.stored.set(false);
    });
  }

  /** Shown at once, and taken back when the backend does not do it. */
  async goIncognito(incognito: boolean): Promise<void> {
    if (incognito === this.isOn()) return;
    this.keep(incognito);
    const { is } = this.isChina
      ? await this.backend.send(
          '/user/updateIncognito',
          { incognito },
          { verdict: 'optional', repeats: true },
        )
      : await this.backend.send('/api/insertonlineuser', this.record(), {
          verdict: 'optional',
          repeats: true,
        });
    if (is === 'accepted') return;
    this.keep(!incognito);
    this.dialogs.toast({ message: 'swal.Something Went Wrong' });
  }

  /** Where the guest is, and whether others may know. */
  record() {
    const { country, location: location_id } = this.here;
    const location = this.here.outlet()?.name ?? '';
    return { location_id, location, country, incognito: this.read() };
  }

  private read(): boolean {
    const incognito = storedIncognito.read() !== 'false';
    storedIncognito.write(String(incognito));
    return incognito;
  }

  private keep(incognito: boolean): void {
    if (this.isChina) return this.edition.store.changeUser({ incognito });
    storedIncognito.write(String(incognito));
    this.stored.set(incognito);
  }
}

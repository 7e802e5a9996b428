import { Injectable, computed, inject, linkedSignal } from '@angular/core';
import { TokenService } from '../../core/account/token.service';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Dialogs } from '../../core/overlays/dialogs';
import { endedSessions } from '../../core/overlays/silence';
import { Here } from '../../core/session/here';
import { Guest } from '../../core/user/guest';
import { storedText } from '../../device/storage';

/** "true" or "false"; guests who never said are seen. */
const storedIncognito = storedText('kincognito', 'false');
/** Who has chosen that. */
const storedChooser = storedText('kincognito_uid');

/** Whether the guest is hidden from those who look for people. China's backend remembers it, elsewhere the phone does. */
@Injectable({ providedIn: 'root' })
export class Incognito {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly tokens = inject(TokenService);
  private readonly isChina = this.edition.is('china');

  private readonly stored = linkedSignal({ source: this.guest.uid, computation: () => this.read() });
  readonly isOn = computed(() => (this.isChina ? isOn(this.guest.user().incognito) : this.stored()));

  /** Shown at once, and taken back when the backend does not do it. */
  async goIncognito(incognito: boolean): Promise<void> {
    if (incognito === this.isOn()) return;
    if (this.isChina) {
      this.edition.store.changeUser({ incognito }, this.isDone('/user/updateIncognito', { incognito }));
      return;
    }
    const session = endedSessions();
    this.keep(incognito);
    if (!(await this.isDone('/api/insertonlineuser', this.record())) && session === endedSessions())
      this.keep(!incognito);
  }

  /** Where the guest is, and whether others may know. */
  record() {
    const { country, location: location_id } = this.here;
    const location = this.here.outlet()?.name ?? '';
    return { location_id, location, country, incognito: this.read() };
  }

  private async isDone(path: string, body: object): Promise<boolean> {
    const { is } = await this.backend.send(path, body, { verdict: 'optional', repeats: true });
    if (is !== 'accepted') this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    return is === 'accepted';
  }

  /** What another guest of this phone has chosen waits for them. */
  private read(): boolean {
    const { uid = '' } = this.tokens;
    if (!uid || (storedChooser.read() || uid) !== uid) return false;
    const incognito = storedIncognito.read() !== 'false';
    this.write(incognito, uid);
    return incognito;
  }

  private keep(incognito: boolean): void {
    this.write(incognito, this.tokens.uid ?? '');
    this.stored.set(incognito);
  }

  private write(incognito: boolean, uid: string): void {
    storedIncognito.write(String(incognito));
    storedChooser.write(uid);
  }
}

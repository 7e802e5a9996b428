/*
 * Gets the phone's lasting id and uses it for two independent calls: one registers the device, the
 * other asks for its accounts. Failures are logged and go no further, so `register` does not
 * reject.
 */
import { Injectable, inject } from '@angular/core';
import { phoneId } from '../../core/account/phone-id';
import { SsoService } from '../../core/account/sso.service';
import { thisDevice } from '../../core/account/this-device';
import { loggable } from '../../core/http/api-reply';
import { DataService } from '../../core/session/data.service';

/** Makes the phone known to the services, and finds out whether it has a guest account already. */
@Injectable({ providedIn: 'root' })
export class DeviceRegistration {
  private readonly sso = inject(SsoService);
  private readonly data = inject(DataService);

  async register(): Promise<void> {
    try {
      const id = await phoneId();
      // Not awaited, so a slow registration does not hold up the question about the guest account.
      // `introduce` catches its own errors.
      void this.introduce(id);
      const { status, data: accounts } = await this.sso.accountVerify(encodeURIComponent(id));
      // Any other status leaves the option as it was.
      if (status === 'SUCCESS') this.data.updateGuestOpt(Number(accounts) === 0);
    } catch (error) {
      console.warn('It is not known whether this phone has a guest account.', loggable(error));
    }
  }

  private async introduce(uuid: string): Promise<void> {
    try {
      await this.sso.deviceRegister(await thisDevice(uuid));
    } catch (error) {
      console.warn('This phone could not be registered.', loggable(error));
    }
  }
}

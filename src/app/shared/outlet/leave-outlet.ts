import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { Here } from '../../core/session/here';

/** Ends the visit, once the guest has said yes. */
@Injectable({ providedIn: 'root' })
export class LeaveOutlet {
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly places = inject(Places);
  private readonly translate = inject(TranslateService);

  async ask(): Promise<void> {
    const name = this.here.outlet()?.name ?? '';
    const isSure = await this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Leave Branch',
      text: await this.translate.getAsync('swal.Are you sure to leave', { name }),
      yes: 'swal.Leave Branch',
    });
    if (isSure) await this.places.leaveFor('landing');
  }
}

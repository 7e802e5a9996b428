import { Injectable, inject } from '@angular/core';
import { ChinaDabboService } from './helper/china-dabbo.service';
import { DabboService } from './helper/dabbo.service';
import { RunningEdition } from './running-edition';

export type { EditionName } from './running-edition';

/** The running edition, with its shared helpers. */
@Injectable({ providedIn: 'root' })
export class Edition extends RunningEdition {
  private readonly internationalHelper = inject(DabboService);
  private readonly chinaHelper = inject(ChinaDabboService);

  get helper(): DabboService | ChinaDabboService {
    return this.is('china') ? this.chinaHelper : this.internationalHelper;
  }
}

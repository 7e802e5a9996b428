import { ApiReply } from '../../core/http/api-reply';
import { OutletSettings } from '../../core/records/outlet';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';

export interface OutletReply extends ApiReply<OutletSettings> {
  /** China. */
  milestones?: Record<string, unknown>;
}

/** Puts into the store what an outlet says of itself. An empty reply leaves nothing of it there. */
export function keepOutlet(
  store: DataService | ChinaDataService,
  { data = {}, milestones = {} }: OutletReply,
): void {
  store.updateShowMarks(data.showMarks ?? {});
  if (store instanceof ChinaDataService) {
    store.updateCurrentMarks(data.currentMarks ?? {});
    store.updateMilestones(milestones);
  } else {
    store.updateGslotSetting(data.gslot ?? {});
    store.updateTables(data.tables ?? []);
  }
  store.updateOuletSettings(data);
}

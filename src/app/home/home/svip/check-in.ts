/*
 * Builds a function that sends the SVIP's level, name and picture to the backend, with a waiting
 * dialog meanwhile and a message for the outcome. The services are injected up front, so
 * injectCheckIn needs an injection context, while the function it returns can run at any later
 * time.
 */
import { inject } from '@angular/core';
import { Edition } from '../../../core/edition';
import { Backend } from '../../../core/http/backend';
import { Dialogs } from '../../../core/overlays/dialogs';
import { Guest } from '../../../core/user/guest';
import { Standing } from '../../../shared/people/standing';

/** Has the SVIP's own film queued for the outlet's screen. True when it is. */
export function injectCheckIn() {
  const backend = inject(Backend);
  const dialogs = inject(Dialogs);
  const { store } = inject(Edition);
  const standing = inject(Standing);
  const { user } = inject(Guest);

  return async (): Promise<boolean> => {
    const { name, picture } = user();
    dialogs.wait('swal.Please wait', 'swal.We are queuing your svip video');
    const guest = { svip_level: standing.svipLevel(), name, picture };
    const outcome = await backend.send('/svipCheckin', guest, { here: true, verdict: 'optional' });
    dialogs.endWait();
    if (outcome.is !== 'accepted') {
      void dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
      return false;
    }
    // Only an accepted request uses up the check-in; after a refusal the record stays as it was.
    // The spread keeps its other fields.
    store.updateSvipVideoRecord({ ...store.svipVideoRecord.value, canCheckIn: false });
    void dialogs.message({
      icon: 'success',
      title: 'swal.Got it',
      text: 'swal.Your video will be play shortly',
    });
    return true;
  };
}

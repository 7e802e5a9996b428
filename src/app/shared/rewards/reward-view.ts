import { inject } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { Sheets } from '../../core/overlays/sheets';
import { endedSessions } from '../../core/overlays/silence';
import { FriendshipTier } from '../../core/records/settings';
import { Singing } from '../../core/session/singing';
import type { Reward } from './reward-sheet';

interface Brought {
  rewards: Reward[];
  wrapped?: boolean;
  tier?: FriendshipTier;
}

const sheet = () => import('./reward-sheet').then((m) => m.RewardSheet);

/** Shows what something has brought the guest; to a singer once they have put the remote control away. */
export function injectRewardView(): (brought: Brought) => Promise<void> {
  const sheets = inject(Sheets);
  const isFree$ = inject(Singing).isSteering.pipe(filter((steers) => !steers));
  return async (brought) => {
    const session = endedSessions();
    await firstValueFrom(isFree$);
    // Signing out puts it away, too.
    if (session !== endedSessions()) return;
    await sheets.open(sheet, brought);
  };
}

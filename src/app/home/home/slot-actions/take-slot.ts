import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { Edition } from '../../../core/edition';
import { Dialogs } from '../../../core/overlays/dialogs';
import { isOn } from '../../../core/is-on';
import { SingingRights } from '../../../shared/outlet/singing-rights';
import { HeldPasses } from '../../../shared/outlet/held-passes';
import { Hurdle, SlotKind } from '../../../shared/outlet/slot-kinds';
import { SlotSongs } from '../../../shared/outlet/slot-songs';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { Sheets } from '../../../core/overlays/sheets';
import { stillHere } from '../../../core/navigation/still-here';
import { Guest } from '../../../core/user/guest';
import { Standing } from '../../../shared/people/standing';
import { HomeQueue } from '../queue/home-queue';
import { Circumstances, hurdles } from './hurdles';

const svipOffer = () => import('./svip-offer').then((m) => m.SvipOffer);

/** Lets the guest sing on an open slot, if nothing stands in the way. */
export function injectTakeSlot() {
  const edition = inject(Edition);
  const dialogs = inject(Dialogs);
  const guest = inject(Guest);
  const passes = inject(HeldPasses);
  const queue = inject(HomeQueue);
  const rights = inject(SingingRights);
  const router = inject(Router);
  const sheets = inject(Sheets);
  const songs = inject(SlotSongs);
  const standing = inject(Standing);

  const circumstances = (): Circumstances => {
    const { ban, ban_till = 0, verifiedsing } = guest.user();
    return {
      banned: isOn(ban) && ban_till > Date.now(),
      approves: rights.approvesSingers(),
      approved: isOn(verifiedsing),
      expressForSvips: isOn(guest.country().expressSlot_SVIP),
      svip: standing.svipLevel() > 0,
      holdsPass: passes.express() > 0,
    };
  };

  /** Whether the guest gets over it; if not, they are told why. */
  const clears: Record<Hurdle, (slot: StageEntry, kind: SlotKind) => Promise<boolean> | void> = {
    ban: () => rights.tellBan(),
    noChallenge: () => undefined,
    newcomersOnly: () =>
      void dialogs.message({
        icon: 'error',
        title: 'swal.No Permission',
        text: 'swal.This slot is available to unverified users only.',
      }),
    svipsOnly: () => void sheets.open(svipOffer),
    approval: ({ location }, kind) => rights.isApproved(location, edition.is('china') ? {} : refusals(kind)),
  };

  /** The first open express slot, unless the guest insists on a later one. */
  const earliest = async (slot: StageEntry): Promise<StageEntry> => {
    const first = queue.rows().find(({ entry }) => entry.look === 'open' && entry.kind === 'express')?.entry;
    if (!first || first.key === slot.key) return slot;
    const question = { title: 'home2.Sing Earlier1', text: 'home2.Sing Earlier2' };
    return (await dialogs.confirm({ icon: 'warning', ...question })) ? first : slot;
  };

  return async (slot: StageEntry, kind: SlotKind): Promise<void> => {
    const isHere = stillHere(router);
    for (const hurdle of hurdles(edition.name, kind, circumstances()))
      if (!(await clears[hurdle](slot, kind))) return;
    if (!isHere()) return;
    const choice = kind === 'express' && edition.is('international') ? await earliest(slot) : slot;
    await songs.open(kind, { key: choice.key, location: slot.location });
  };
}

const refusals = (kind: SlotKind) => ({
  notApproved: 'swal.Please get approval from our Karvio staff',
  limitReached:
    kind === 'party' ? "swal.You've reached your singing limit" : 'swal.You have reached your singing limit',
});

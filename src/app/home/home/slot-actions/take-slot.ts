/*
 * Leads the guest from an open slot to the choice of a song. A list of hurdles is worked out from
 * the edition, the kind of slot and the guest's circumstances, and a table holds the step for each
 * hurdle. The steps run one after the other until one is not cleared. For an express slot in the
 * international edition an earlier open one is then proposed, and the key that results goes to the
 * song choice.
 */
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Edition } from '../../../core/edition';
import { Dialogs } from '../../../core/overlays/dialogs';
import { isOn } from '../../../core/is-on';
import { SingingRights } from '../../../shared/outlet/singing-rights';
import { HeldPasses } from '../../../shared/outlet/held-passes';
import { OutletQueue } from '../../../shared/outlet/outlet-queue';
import { Hurdle, SlotKind } from '../../../shared/outlet/slot-kinds';
import { SlotSongs } from '../../../shared/outlet/slot-songs';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { waitsNoMore } from '../../../shared/outlet/waits-no-more';
import { Sheets } from '../../../core/overlays/sheets';
import { stillHere } from '../../../core/navigation/still-here';
import { Guest } from '../../../core/user/guest';
import { Standing } from '../../../shared/people/standing';
import { HomeQueue } from '../queue/home-queue';
import { Circumstances, hurdles } from './hurdles';

const svipOffer = () => import('../../../shared/outlet/svip-offer').then((m) => m.SvipOffer);

/** Lets the guest sing on an open slot, if nothing stands in the way. */
@Injectable()
export class TakeSlot {
  private readonly edition = inject(Edition);
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly outlet = inject(OutletQueue);
  private readonly passes = inject(HeldPasses);
  private readonly queue = inject(HomeQueue);
  private readonly rights = inject(SingingRights);
  private readonly router = inject(Router);
  private readonly sheets = inject(Sheets);
  private readonly songs = inject(SlotSongs);
  private readonly standing = inject(Standing);

  /** Whether the guest gets over it; if not, they are told why. */
  private readonly clears: Record<Hurdle, (slot: StageEntry, kind: SlotKind) => Promise<boolean> | void> = {
    ban: () => this.rights.tellBan(),
    noChallenge: () => undefined,
    newcomersOnly: () =>
      void this.dialogs.message({
        icon: 'error',
        title: 'swal.No Permission',
        text: 'swal.This slot is available to unverified users only.',
      }),
    // The result of the sheet is dropped, so this step yields undefined and `take` stops, whatever
    // the guest does in the sheet.
    svipsOnly: () => void this.sheets.open(svipOffer),
    approval: ({ location }, kind) =>
      this.rights.isApproved(location, this.edition.is('china') ? {} : refusals(kind)),
  };

  async take(slot: StageEntry, kind: SlotKind): Promise<void> {
    const isHere = stillHere(this.router);
    // The circumstances are read once, before the first step, so a change during a dialog counts
    // only at the next call. The first falsy answer ends the loop, and the guest hears of one
    // reason at a time.
    for (const hurdle of hurdles(this.edition.name, kind, this.circumstances()))
      if (!(await this.clears[hurdle](slot, kind))) return;
    // A step may have waited for an answer while the guest went elsewhere; the song choice must
    // not open there. `isHere` is therefore made before the first await.
    if (!isHere()) return;
    const choice = kind === 'express' && this.edition.is('international') ? await this.earliest(slot) : slot;
    await this.songs.open(kind, { key: choice.key, location: slot.location });
  }

  private circumstances(): Circumstances {
    // `ban_till` is compared as milliseconds. A ban without an end counts as 0, which is never
    // later than now, so it does not bar the guest here.
    const { ban, ban_till = 0, verifiedsing } = this.guest.user();
    return {
      // Not `SingingRights.isBanned()`: in China that heeds no end, while an open place is free again after it.
      banned: isOn(ban) && ban_till > Date.now(),
      approves: this.rights.approvesSingers(),
      approved: isOn(verifiedsing),
      expressForSvips: isOn(this.guest.country().expressSlot_SVIP),
      svip: this.standing.svipLevel() > 0,
      holdsPass: this.passes.express() > 0,
    };
  }

  /** The first open express slot, unless the guest insists on a later one. */
  private async earliest(slot: StageEntry): Promise<StageEntry> {
    const first = this.queue
      .rows()
      .find(({ entry }) => entry.look === 'open' && entry.kind === 'express')?.entry;
    // No question if the tapped slot is itself the first open one, or if no row is an open express
    // slot any more.
    if (!first || first.key === slot.key) return slot;
    const question = { title: 'home2.Sing Earlier1', text: 'home2.Sing Earlier2' };
    const answers = { yes: 'home2.Take the earlier one', no: 'home2.Keep this one' };
    // The earlier slot may be taken while the question stands, so the dialog gets a condition
    // bound to that slot's key and its 'open' look.
    const until = waitsNoMore(this.outlet.entries, first.key, ({ look }) => look === 'open');
    return (await this.dialogs.confirm({ icon: 'question', until, ...question, ...answers })) ? first : slot;
  }
}

const refusals = (kind: SlotKind) => ({
  notApproved: 'swal.Please get approval from our Karvio staff',
  limitReached:
    kind === 'party' ? "swal.You've reached your singing limit" : 'swal.You have reached your singing limit',
});

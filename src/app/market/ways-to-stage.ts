/*
 * Takes the guest from the bag to singing: to the song list, to an express slot in the outlet's
 * queue or to the scanner for a machine. Before a way opens, the edition's own conditions are
 * checked, and a failed check ends in a message, toast or offer instead. Since those checks take
 * time, singing and slot filling both make sure that the guest is still on the same page before
 * they go on.
 */
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Edition } from '../core/edition';
import { loggable } from '../core/http/api-reply';
import { Backend, answerOf } from '../core/http/backend';
import { isOn } from '../core/is-on';
import { Places } from '../core/navigation/places';
import { stillHere } from '../core/navigation/still-here';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { Sheets } from '../core/overlays/sheets';
import { Guest } from '../core/user/guest';
import { Microphone } from '../shared/outlet/microphone';
import { OutletQueue } from '../shared/outlet/outlet-queue';
import { SingingRights } from '../shared/outlet/singing-rights';
import { SlotSongs } from '../shared/outlet/slot-songs';
import { Standing } from '../shared/people/standing';

/** Why the outlet takes no songs, as translation keys. China edition. */
interface ClosedMic {
  data?: { title?: string; description?: string };
}

/**
 * The dynamic import loads the offer when this function is called, not together with this service.
 */
const svipOffer = () => import('../shared/outlet/svip-offer').then((m) => m.SvipOffer);

/** The ways from the bag to the stage. */
@Injectable()
export class WaysToStage {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly isChina = inject(Edition).is('china');
  private readonly microphone = inject(Microphone);
  private readonly places = inject(Places);
  private readonly queue = inject(OutletQueue);
  private readonly rights = inject(SingingRights);
  private readonly router = inject(Router);
  private readonly sheets = inject(Sheets);
  private readonly songs = inject(SlotSongs);
  private readonly standing = inject(Standing);

  readonly sing = oneAtATime(async (count: number) => {
    // Created before the wait and asked after it, so a guest who has moved on meanwhile is not
    // pulled to the song list.
    const isHere = stillHere(this.router);
    // In China applyPass is true whatever the count; elsewhere the count itself is passed, so 3
    // arrives as 3.
    if ((await (this.isChina ? this.chinaTakesSongs() : this.takesSongs())) && isHere())
      await this.places.open('song-list', { type: 'sing', applyPass: this.isChina || count });
  });

  readonly fillSlot = oneAtATime(async () => {
    // This comes before the queue is asked, so a China guest without an SVIP level sees the offer
    // even when no slot is free.
    if (this.isChina && isOn(this.guest.country().expressSlot_SVIP) && !this.standing.svipLevel()) {
      await this.sheets.open(svipOffer);
      return;
    }
    const isHere = stillHere(this.router);
    const uncover = this.dialogs.load('swal.Please wait', 1000);
    // A failure or timeout becomes undefined, which stays distinct from an empty queue: the first
    // shows an error, the second says that there is no express pass.
    const queue = await answerOf(this.queue.entries, 5000).catch(() => undefined);
    // The cover is lifted before the page check, so it also goes away for a guest who has left.
    uncover();
    if (!isHere()) return;
    // The first entry that is both open and express is taken.
    const slot = queue?.find(({ look, kind }) => look === 'open' && kind === 'express');
    if (!queue) this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    else if (!slot) void this.dialogs.message({ icon: 'warning', title: 'swal.Currently no express pass' });
    else if (!this.isChina && this.rights.isBanned()) this.rights.tellBan();
    else await this.songs.open('express', slot);
  });

  scanMachine(): void {
    this.dialogs.toast({ message: 'claw-machine.Scan QR', color: 'light' });
    void this.places.open('qrscan');
  }

  /**
   * The microphone is asked before the ban, so a banned guest at a closed microphone hears about
   * the microphone. True comes back only when neither stands in the way.
   */
  private async takesSongs(): Promise<boolean> {
    try {
      if (!(await this.microphone.isOpen())) void this.microphone.tellOff();
      else if (this.rights.isBanned()) this.rights.tellBan();
      else return true;
    } catch (error) {
      // Failing to find out counts as a no, so the song list stays shut.
      console.warn('Nobody says whether songs are taken.', loggable(error));
      this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    }
    return false;
  }

  private async chinaTakesSongs(): Promise<boolean> {
    const outcome = await this.backend.send<ClosedMic>('/user/checkMic', {}, { here: true });
    if (outcome.is === 'lost') this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    if (outcome.is === 'refused') {
      // A refusal may come without data; the empty object then leaves title and text undefined
      // instead of throwing.
      const { title, description } = outcome.reply.data ?? {};
      void this.dialogs.message({ icon: 'warning', title, text: description });
    }
    // A lost answer yields false as well, after its toast.
    return outcome.is === 'accepted';
  }
}

/*
 * Opens the gift sheet, learns from it who shall sing, and goes on to the song list with the
 * address of the gift slot and the singer's uid. It ends quietly when no singer is chosen.
 */
import { Injectable, inject } from '@angular/core';
import { Edition } from '../../../core/edition';
import { Places } from '../../../core/navigation/places';
import { Sheets } from '../../../core/overlays/sheets';
import { Here } from '../../../core/session/here';
import { addressOf } from '../../../shared/outlet/slot-kinds';
import { Guest } from '../../../core/user/guest';
import { chooseGuest } from './choose-guest';

const giftSlotSheet = () => import('./gift-slot-sheet').then((m) => m.GiftSlotSheet);

/** Shows how far the guest's gifts have come, and books a song into a slot that they have earned. */
@Injectable()
export class UseGiftSlot {
  private readonly guest = inject(Guest);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);

  async use(): Promise<void> {
    const singer = await this.sheets.open(giftSlotSheet);
    if (!singer) return;
    // Any answer but 'self' asks for another guest in a second step, which may also yield nobody.
    const uid = singer === 'self' ? this.guest.uid() : (await chooseGuest(this.sheets))?.uid;
    if (!uid) return;
    const slot = addressOf('gift', this.edition.name);
    // `location` stands after the spread, so it replaces one from `slot`, even with undefined
    // outside China.
    await this.places.open('song-list', {
      ...slot,
      location: this.edition.is('china') ? this.here.location : undefined,
      uid,
    });
  }
}

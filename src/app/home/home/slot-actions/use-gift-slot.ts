import { inject } from '@angular/core';
import { Edition } from '../../../core/edition';
import { Places } from '../../../core/navigation/places';
import { Sheets } from '../../../core/overlays/sheets';
import { Here } from '../../../core/session/here';
import { addressOf } from '../../../shared/outlet/slot-kinds';
import { Guest } from '../../../core/user/guest';
import { injectChooseGuest } from './choose-guest';

const giftSlotSheet = () => import('./gift-slot-sheet').then((m) => m.GiftSlotSheet);

/** Shows how far the guest's gifts have come, and books a song into a slot that they have earned. */
export function injectUseGiftSlot() {
  const choose = injectChooseGuest();
  const guest = inject(Guest);
  const edition = inject(Edition);
  const here = inject(Here);
  const places = inject(Places);
  const sheets = inject(Sheets);

  return async (): Promise<void> => {
    const singer = await sheets.open(giftSlotSheet);
    if (!singer) return;
    const uid = singer === 'self' ? guest.uid() : (await choose())?.uid;
    if (!uid) return;
    const slot = addressOf('gift', edition.name);
    await places.open('song-list', {
      ...slot,
      location: edition.is('china') ? here.location : undefined,
      uid,
    });
  };
}

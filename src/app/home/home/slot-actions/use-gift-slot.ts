import { inject } from '@angular/core';
import { Edition } from '../../../core/edition';
import { Guest } from '../guest';
import { HomeVisit } from '../home-visit';
import { Places } from '../../../core/navigation/places';
import { Sheets, anyoneHere } from '../sheets';

/** Shows how far the guest's gifts have come, and books a song into a slot that they have earned. */
export function injectUseGiftSlot() {
  const guest = inject(Guest);
  const isChina = inject(Edition).is('china');
  const { location } = inject(HomeVisit);
  const places = inject(Places);
  const sheets = inject(Sheets);

  return async (): Promise<void> => {
    const singer = await sheets.open<'self' | 'others'>('giftSlot');
    if (!singer) return;
    const uid =
      singer === 'self' ? guest.uid() : (await sheets.open<{ uid: string }>('guests', anyoneHere))?.uid;
    if (!uid) return;
    const slot = isChina ? { type: 'gslot', location } : { type: 'sing', gslot: true };
    await places.open('song-list', { ...slot, uid });
  };
}

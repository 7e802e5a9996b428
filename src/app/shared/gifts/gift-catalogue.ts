import { Injectable, inject } from '@angular/core';
import { Observable, concat, defer, filter, ignoreElements, map, tap } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { GiftCategory, GiftItem } from '../../core/records/gifts';
import { soundRecords } from '../../core/records/sound-records';
import { Here } from '../../core/session/here';

/** The gifts of the outlet where the guest is. They are loaded once and then held for every page. */
@Injectable({ providedIn: 'root' })
export class GiftCatalogue {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);

  /** Gifts and prices differ from outlet to outlet. */
  private heldFor = '';

  /** Those that are held, else as they load; and whatever takes their place. */
  categories(): Observable<GiftCategory[]> {
    return defer(() => {
      const { giftInfo } = this.edition.store;
      const isHeld = giftInfo.value.length > 0 && this.heldFor === this.here.location;
      return isHeld ? giftInfo.pipe(filter(({ length }) => length > 0)) : this.fresh();
    });
  }

  /** Those of now, and whatever takes their place. */
  fresh(): Observable<GiftCategory[]> {
    return concat(this.load().pipe(ignoreElements()), this.edition.store.giftInfo);
  }

  load(): Observable<GiftCategory[]> {
    const path = this.edition.is('china') ? '/user/readGift' : '/user/getGift';
    return this.backend.read(path, {}, { here: true }).pipe(
      map((categories) => soundRecords<GiftCategory>(categories, 'gift_list')),
      tap((categories) => {
        this.heldFor = this.here.location;
        this.edition.store.updateGift(categories);
      }),
    );
  }
}

/** Only guests of a high enough level may send it. */
export function isLocked({ svip, svip_level = 0 }: GiftItem, level = 0): boolean {
  return !!svip && svip_level > level;
}

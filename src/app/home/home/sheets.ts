import { DestroyRef, Injectable, Injector, Type, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';

/** The sheets of the Home tab. Each loads when it is first shown. */
const sheets = {
  friendships: () => import('./friendships/friendship-sheet').then((m) => m.FriendshipSheet),
  giftSlot: () => import('./slot-actions/gift-slot-sheet').then((m) => m.GiftSlotSheet),
  guests: () => import('../../people/online-user/online-user.page').then((m) => m.OnlineUserPage),
  missions: () => import('./missions/mission-sheet').then((m) => m.MissionSheet),
  rewards: () => import('./missions/reward-sheet').then((m) => m.RewardSheet),
  scanNotice: () => import('./arrival/scan-notice').then((m) => m.ScanNotice),
  seats: () => import('./head/seat-picker').then((m) => m.SeatPicker),
  svip: () => import('./svip/svip-sheet').then((m) => m.SvipSheet),
  svipOffer: () => import('./slot-actions/svip-offer').then((m) => m.SvipOffer),
  svipWelcome: () => import('./svip/svip-welcome').then((m) => m.SvipWelcome),
  welcomeGift: () => import('./arrival/welcome-gift').then((m) => m.WelcomeGift),
} satisfies Record<string, () => Promise<Type<unknown>>>;

/** What the list of the guests is told when a place in the queue is for any of them. */
export const anyoneHere = { heading: 'home2.Online User', anyone: true };

/** Long lists, which take the height that there is. */
const tall: (keyof typeof sheets)[] = ['guests'];

@Injectable()
export class Sheets {
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly modals = inject(ModalController);
  private readonly shown = new Set<keyof typeof sheets>();

  /** Resolves, once it is gone, with what it was closed with. A firm one goes by itself, or with the page. */
  async open<T>(name: keyof typeof sheets, inputs: object = {}, firm = false): Promise<T | undefined> {
    if (this.shown.has(name)) return undefined;
    this.shown.add(name);
    try {
      const sheet = await this.modals.create({
        component: await sheets[name](),
        componentProps: inputs,
        cssClass: tall.includes(name) ? 'tall-sheet' : 'bottom-sheet',
        backdropDismiss: !firm,
        injector: this.injector,
      });
      // The guest may have left the page while the sheet was being made.
      if (this.destroyRef.destroyed) return void sheet.remove();
      this.destroyRef.onDestroy(() => void sheet.dismiss());
      await sheet.present();
      return (await sheet.onDidDismiss<T>()).data;
    } finally {
      this.shown.delete(name);
    }
  }
}

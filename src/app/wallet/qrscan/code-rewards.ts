/*
 * Redeems the two kinds of codes that bring rewards and shows what came out. `openChest` redeems a
 * friend's chest, refreshes what the edition keeps about chests and shows the rewards a second
 * later through `show`. `redeem` sends a promo code and opens a sheet with the vouchers, from
 * which the guest may go on to the rewards page. In both, a reply that is not accepted ends in a
 * message and changes nothing else here.
 */
import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { Backend, reasonOf } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { VisitCode } from '../../core/scanned-code';
import { DataService } from '../../core/session/data.service';
import { Guest } from '../../core/user/guest';
import { UserLoader } from '../../core/user/user-loader';
import { rememberMeeting } from '../../shared/rewards/friendship-history';
import type { PromoReward } from '../../shared/rewards/promo-list';
import type { Reward } from '../../shared/rewards/reward-sheet';
import { injectRewardView } from '../../shared/rewards/reward-view';
import { WaitingChests } from '../../shared/rewards/waiting-chests';

/**
 * Both fields may be missing; `show` then falls back to tier 0 and an empty list.
 */
interface OpenedChest {
  friendship_tier?: number;
  gifter_present?: Reward[];
}

/**
 * Loaded when the sheet is opened. The reward types above are imported as types only, which leaves
 * no import behind at run time.
 */
const promoView = () => import('../../shared/rewards/promo-sheet').then((m) => m.PromoSheet);

/** The codes that bring something: a friend's chest, and a promo code. */
@Injectable({ providedIn: 'root' })
export class CodeRewards {
  private readonly backend = inject(Backend);
  private readonly chests = inject(WaitingChests);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);
  private readonly showRewards = injectRewardView();
  private readonly user = inject(UserLoader);

  async openChest({ fields, form }: VisitCode, reading: 'camera' | 'photo'): Promise<void> {
    const { friendship_id, receiver_id } = fields;
    const isChina = this.edition.is('china');
    const titles = this.data.SSOuserInfo.value.title ?? [];
    // `multi_title` is true from two titles on: one title, or no list at all, gives false.
    const body = isChina ? { id: friendship_id } : { friendship_id, multi_title: titles.length > 1 };
    const outcome = await this.backend.send<{ data?: OpenedChest }>('/user/redeemFriendship', body, {
      cover: true,
    });
    // A lost answer shows its own reason, since the chest may still be there to redeem; a refusal
    // is told as redeemed or expired.
    if (outcome.is !== 'accepted') {
      await this.dialogs.message(
        outcome.is === 'lost'
          ? { icon: 'error', title: reasonOf(outcome) }
          : {
              icon: 'error',
              title: 'qrscan.Friendship Unlock Unavailable!',
              text: 'qrscan.QR Redeemed / Expired',
            },
      );
      return;
    }
    // The new list goes straight into the store. Nothing waits for it, so the chest below may be
    // shown before it arrives.
    if (isChina) this.chests.load().subscribe(this.edition.store.updateFriendshiplist);
    else {
      const uid = this.guest.uid();
      // A meeting needs both ids. The field of a code may be a number, hence the `String`.
      if (uid && receiver_id) rememberMeeting(uid, String(receiver_id));
      // A record read by the camera skips this; a link from either source, or any code from a
      // photo, asks for the list.
      if (form === 'link' || reading === 'photo') this.user.getAllRewardList();
    }
    const chest = outcome.reply.data;
    // The method is done before the chest appears, so whoever awaits `openChest` does not wait for
    // this second or for the rewards.
    if (chest) setTimeout(() => void this.show(chest), 1000);
  }

  async redeem(code: string | number = ''): Promise<void> {
    const outcome = await this.backend.send<{ voucher?: PromoReward[] }>(
      '/api/redeempincode',
      { code },
      { cover: true },
    );
    if (outcome.is !== 'accepted') {
      await this.dialogs.message({ title: 'swal.Redemption Failed', text: reasonOf(outcome) });
      return;
    }
    // Resolves once the sheet is closed; a truthy result means that the guest wants to see the
    // rewards. A reply without vouchers opens the sheet with an empty list.
    const toBag = await this.sheets.open(promoView, { rewards: outcome.reply.voucher ?? [], asGift: true });
    if (toBag) await this.places.open('marketplacereward');
  }

  private async show({ friendship_tier = 0, gifter_present = [] }: OpenedChest): Promise<void> {
    // Tiers count from 1 and the list from 0: tier 2 reads index 1. A missing tier reads index -1,
    // which gives undefined.
    const tier = this.edition.store.friendshipchestInfo.value[friendship_tier - 1];
    await this.showRewards({ tier, rewards: gifter_present, wrapped: true });
    // Home asks anew for the chests that still wait.
    if (this.edition.is('international')) this.data.updateEvent(Date.now());
  }
}

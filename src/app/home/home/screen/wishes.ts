/*
 * Holds the state of a wish, its words and price, and sends it. Whether wishes are open follows
 * from an outlet setting together with a live trigger, and the prices come from the outlet's
 * features. A successful request clears the words, while a failed one keeps them for another try.
 */
import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { of } from 'rxjs';
import { SsoService } from '../../../core/account/sso.service';
import { Edition } from '../../../core/edition';
import { outcomeOf } from '../../../core/http/backend';
import { isOn } from '../../../core/is-on';
import { Dialogs } from '../../../core/overlays/dialogs';
import { LiveValues } from '../../../core/realtime/live-values';
import { soundRecords } from '../../../core/records/sound-records';
import { DataService } from '../../../core/session/data.service';
import { Here } from '../../../core/session/here';
import { Guest } from '../../../core/user/guest';
import { whyUnpaid } from '../../../shared/payments/tell-unpaid';
import { lacksGems, tooFewGems } from './lacks-gems';

interface WishPrice {
  value: number;
  thumbnail?: string;
}

/** Wishes for the outlet's screen. Its settings allow them, and the staff open them for a while. International edition. */
@Injectable()
export class Wishes {
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly sso = inject(SsoService);
  private readonly outlet = inject(DataService).SSOoutletInfo.signal;

  /**
   * The China edition gets a constant false and so never listens for the trigger.
   */
  private readonly trigger = toSignal(
    inject(Edition).is('china') ? of(false) : inject(LiveValues).ofOutlet('make_wish_trigger'),
  );
  readonly open = computed(() => isOn(this.guest.outlet().make_a_wish) && isOn(this.trigger()));

  /**
   * Values are cut to whole numbers: '12.9' gives 12, and what is no number gives 0.
   */
  readonly prices = computed(() =>
    soundRecords<WishPrice>(this.outlet().features?.WISHES, 'value').map(({ value, thumbnail }) => ({
      value: Math.trunc(Number(value)) || 0,
      thumbnail,
    })),
  );
  /**
   * The guest's choice overrides this until prices() is worked out anew; then it falls back to the
   * first price, or to 0 if there is none.
   */
  readonly price = linkedSignal(() => this.prices()[0]?.value ?? 0);
  /** Stays until it has been sent. */
  readonly text = signal('');

  async send(): Promise<void> {
    const uncover = this.dialogs.load('swal.Please wait');
    const wish = { messageType: 'WISHES', messagePayload: this.text(), amount: this.price() };
    // Both ways of failing end in one text: an answer other than 'Success' gives its own message
    // or a general one, and an error is put into words by whyUnpaid.
    const fault = await this.sso.requestWish({ outletCode: this.here.location, ...wish }).then(
      ({ message }) => (message === 'Success' ? undefined : message || 'swal.Something Went Wrong'),
      (error) => whyUnpaid(outcomeOf(error)),
    );
    // The cover goes before either message is shown, so that it does not lie over it.
    uncover();
    if (!fault) {
      this.text.set('');
      return this.dialogs.message({ icon: 'success', title: 'home2.Request Sent' });
    }
    await this.dialogs.message({ icon: 'error', title: lacksGems(fault) ? tooFewGems : fault });
  }
}

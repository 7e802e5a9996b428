/*
 * Lets a guest join a game by its key: `join` checks the key with the game service, has the guest
 * agree to a price if there is one, joins, and goes home. Failures of these steps meet in one
 * `catch`, which chooses its words by whether gems may already have been spent.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { SsoService } from '../../core/account/sso.service';
import { isUnsure, orUnsent, outcomeOf } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';

/**
 * These names are also the keys of `words`, so a new game needs its texts there before it can be
 * joined.
 */
type Game = 'luckydraw' | 'taptitan';

const words = {
  luckydraw: {
    title: 'swal.Lucky Draw Joined',
    text: 'swal.You have successfully joined the lucky draw',
    failed: 'swal.Failed to join the lucky draw',
  },
  taptitan: {
    title: 'game_noti.Joined',
    text: 'game_noti.Success joined',
    failed: 'game_noti.Failed join',
  },
};

/** The game service has no room for this guest any more. */
const tooLate = 44011;

/** The games on an outlet's screen, which guests join with the code beside them. */
@Injectable({ providedIn: 'root' })
export class Games {
  private readonly dialogs = inject(Dialogs);
  private readonly places = inject(Places);
  private readonly sso = inject(SsoService);
  private readonly translate = inject(TranslateService);

  async join(game: Game, key: string | number = ''): Promise<void> {
    const { title, text, failed } = words[game];
    // Stays 0 until the guest has agreed to pay, which is how the `catch` knows whether a failure
    // can have cost gems.
    let price = 0;
    try {
      // Thrown inside the `try` so that a code without a key ends in the same error dialog as a
      // failed request.
      if (!key) throw new Error('A game without a key.');
      // Keeps signs with a meaning in an address from breaking it: 'a/b' becomes 'a%2Fb'.
      const id = encodeURIComponent(key);
      const { status, data } = await this.covered(this.sso.gameChecker(id));
      const kgem = Number(data?.amount ?? 0);
      if (status !== 'SUCCESS' || !(await this.pays(kgem))) return;
      // Set right before the one request that can cost gems. Set any earlier, a failed check would
      // be told as a possible payment.
      price = kgem;
      const joined = await this.covered(this.sso.gameJoiner(id));
      if (joined.status !== 204) return;
      // Not awaited, so the way home begins while the message is still open.
      void this.dialogs.message({ icon: 'success', title: this.say(title), text: this.say(text) });
      await this.places.goHome();
    } catch (error) {
      const body = error instanceof HttpErrorResponse ? error.error : undefined;
      const outcome = outcomeOf<object>(error);
      // With a price of 20 and an outcome that is unsure, the guest is sent to look at their gems
      // before trying again. At a price of 0 the ordinary reason is shown.
      const mayHavePaid = price > 0 && isUnsure(outcome);
      const refusal = body?.message || this.say(failed);
      const reason = mayHavePaid ? 'swal.Look at your K GEM first' : orUnsent(refusal, outcome);
      await this.dialogs.message({ icon: 'error', title: 'swal.An error occured', text: reason });
      // Comes after the message has been put away. A body without a code gives NaN, which equals
      // nothing.
      if (game === 'taptitan' && Number(body?.code) === tooLate) await this.places.goHome();
    }
  }

  private async pays(kgem: number): Promise<boolean> {
    // Written as a negation so that NaN, like 0, asks no question.
    if (!(kgem > 0)) return true;
    return this.dialogs.confirm({
      icon: 'warning',
      title: this.translate.instant('swal.Spend to join', { kgem }),
      text: 'swal.Are you sure',
      no: 'swal.cancel',
      yes: 'swal.Join',
    });
  }

  private say(key: string): string {
    return this.translate.instant(key, { game_name: this.translate.instant('game_noti.Beat The Boss') });
  }

  /**
   * The request is already running when it is passed in. `finally` lifts the cover on failure too
   * and lets the error through to `join`. Covering each request by itself leaves the question
   * about the price uncovered.
   */
  private async covered<T>(answer: Promise<T>): Promise<T> {
    const uncover = this.dialogs.load('swal.Please wait');
    return answer.finally(uncover);
  }
}

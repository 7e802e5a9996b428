/*
 * Loads the plans for the guest's country, shows one of them and opens the page on which it is
 * paid. The choice is kept as an id alone; `plan` and `choices` are both derived from the latest
 * list, so a reload renews them together. The list is asked for again on coming back to the page
 * and by the callback given to `openUrl`.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { defer } from 'rxjs';
import { HttpErrorResponse } from '@angular/common/http';
import { SsoService } from '../../core/account/sso.service';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { Here } from '../../core/session/here';
import { openUrl } from '../../device/browser';
import { plansOf } from '../../shared/subscriptions/subscriptions';
import { FormattedText } from '../../ui/formatted-text';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Segment } from '../../ui/segment';

/** The plans that a guest can subscribe to, one at a time. */
@Component({
  selector: 'app-subscription',
  imports: [
    DecimalPipe,
    FormattedText,
    IonContent,
    IonFooter,
    PageHeader,
    Placeholder,
    Segment,
    TranslatePipe,
  ],
  templateUrl: './subscription.page.html',
  styleUrl: './subscription.page.css',
})
export class SubscriptionPage {
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly sso = inject(SsoService);
  readonly back = injectClose(inject(Edition).tab('profile'));

  /**
   * `defer` reads the country when the load is subscribed to, not when the page is built.
   */
  protected readonly plans = loading(() => defer(() => plansOf(this.sso, this.here.country)));
  /** Stays chosen when the plans are loaded anew. */
  protected readonly chosen = signal('');
  /**
   * Falls back on the first plan when nothing is chosen or the chosen one is gone: with "7" chosen
   * and only 3 and 5 on offer, it is 3. It is undefined while the list is missing or empty.
   */
  protected readonly plan = computed(() => {
    const plans = this.plans.value() ?? [];
    return plans.find(({ id }) => String(id) === this.chosen()) ?? plans[0];
  });
  protected readonly choices = computed(() =>
    (this.plans.value() ?? []).map(({ id, label, name }) => ({
      value: String(id),
      label: label ?? name ?? '',
    })),
  );

  /** What has been paid meanwhile is for sale no longer. */
  ionViewWillEnter(): void {
    // Without a value there is no list to renew, so no second request is made. An empty list
    // counts as a value and is fetched again.
    if (this.plans.value()) this.plans.again();
  }

  protected readonly subscribe = oneAtATime(async (id: number | string) => {
    const uncover = this.dialogs.load('swal.Please wait');
    try {
      // Spaces and signs such as "&" are escaped: "Quay Nine" becomes "Quay%20Nine".
      const outlet = encodeURIComponent(this.here.location);
      const { res, location } = await this.sso.subscribeProduct(String(id), outlet);
      // Throwing sends this case down the same path as a failed request. The text is not for the
      // guest: it is no `HttpErrorResponse`, so the general message is shown.
      if (res.status !== 201 || !location) throw new Error('No page to pay on.');
      // Has to come before the wait on `openUrl`, or the cover would lie over the page meanwhile.
      uncover();
      await openUrl(location, () => this.plans.again());
    } catch (error) {
      // Runs for the second time when `openUrl` is what failed, so uncovering must bear being
      // repeated.
      uncover();
      // The backend's own words are used if its answer has any; an answer without a body is caught
      // by `?.`.
      const message = error instanceof HttpErrorResponse ? error.error?.message : undefined;
      this.dialogs.toast({
        message: message || 'swal.Something Went Wrong',
        color: 'danger',
      });
    }
  });
}

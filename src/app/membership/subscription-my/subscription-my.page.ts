/*
 * Lists the guest's subscriptions with their plan, the time left and the reward days, and lets an
 * active one be cancelled. The records come from Subscriptions, and the page derives the rest from
 * them and from the running time of Rounds, both provided for this page alone. Loading again goes
 * through DataService, and cancelling through SubscriptionDeeds.
 */
import { Component, ElementRef, afterRenderEffect, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, ellipsisHorizontal, gift, giftOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Rounds } from '../../core/http/rounds';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { DataService } from '../../core/session/data.service';
import { renewal, timeGone } from '../../shared/subscriptions/renewal';
import { planOf } from '../../shared/subscriptions/subscription';
import { SubscriptionDeeds } from '../../shared/subscriptions/subscription-deeds';
import { Subscriptions } from '../../shared/subscriptions/subscriptions';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Fold } from '../fold';
import { rewardDays } from './reward-days';

/** What the guest subscribes to, and the reward of each day. */
@Component({
  selector: 'app-subscription-my',
  imports: [Fold, IonContent, IonIcon, PageHeader, Placeholder, TranslatePipe],
  templateUrl: './subscription-my.page.html',
  styleUrl: './subscription-my.page.css',
  providers: [Rounds, Subscriptions],
})
export class SubscriptionMyPage {
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  /**
   * Read as a signal inside all, so the time left and the time gone are worked out again whenever
   * it moves on.
   */
  private readonly now = inject(Rounds).now;
  private readonly subscriptions = inject(Subscriptions);
  protected readonly deeds = inject(SubscriptionDeeds);
  protected readonly places = inject(Places);
  readonly back = injectClose(inject(Edition).tab('profile'));

  protected readonly all = computed(() =>
    (this.subscriptions.all() ?? []).map((own) => ({
      own,
      plan: planOf(own.product),
      days: rewardDays(own),
      left: renewal(own, this.now()),
      gone: timeGone(own, this.now()),
    })),
  );
  /**
   * A list that is there wins over a failure, so subscriptions already shown are not replaced by
   * an error. An empty list counts as 'there' too, which sets having no subscription apart from
   * still loading.
   */
  protected readonly state = computed(() =>
    this.subscriptions.all() ? 'there' : this.subscriptions.failed() ? 'failed' : 'loading',
  );
  protected readonly cancellable = computed(() =>
    this.all().filter(({ own }) => own.statusText === 'ACTIVE'),
  );

  constructor() {
    addIcons({ checkmarkCircle, ellipsisHorizontal, gift, giftOutline });
    // The day that can be claimed is in view from the start.
    afterRenderEffect(() => {
      // Reading all makes the effect run again after a render in which the subscriptions changed;
      // before they are there, no day can be found.
      if (!this.all().length) return;
      // Each row of days scrolls by itself. The 20 pixels leave an edge of the day before in view:
      // a day at 300 is scrolled to 280.
      for (const day of this.host.querySelectorAll<HTMLElement>('.days .claimable'))
        day.parentElement?.scrollTo({ left: day.offsetLeft - 20, behavior: 'smooth' });
    });
  }

  protected loadAgain(): void {
    this.data.updateNewSub(Date.now());
  }

  /**
   * With several active subscriptions the guest chooses, with the first one preselected; with just
   * one the choice is skipped. With none, chosen is undefined, matches no plan and nothing is
   * cancelled.
   */
  protected readonly showOptions = oneAtATime(async () => {
    const choices = this.cancellable().map(({ plan }) => ({
      value: String(plan.id),
      label: plan.name ?? String(plan.id),
    }));
    const title = 'new_subscription.Unsubscribe';
    const chosen =
      choices.length > 1
        ? await this.dialogs.choose({ title, choices, value: choices[0].value })
        : choices[0]?.value;
    // Looked up after the dialog, so the record that is cancelled is the one held now, not the one
    // from when the dialog opened. Ids are compared as text because the choices carry text.
    const one = this.all().find(({ plan }) => String(plan.id) === chosen);
    if (one) await this.deeds.cancel(one.own);
  });
}

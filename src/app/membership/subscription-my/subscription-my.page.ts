import { Component, ElementRef, afterRenderEffect, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, chevronDown, ellipsisHorizontal, gift, giftOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { OwnSubscription, timeLeft } from '../../shared/subscriptions/own-subscription';
import { OwnSubscriptions } from '../../shared/subscriptions/own-subscriptions';
import { FormattedText } from '../../ui/formatted-text';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';

/** What the guest subscribes to, and the reward of each day. */
@Component({
  selector: 'app-subscription-my',
  imports: [FormattedText, IonContent, IonIcon, PageHeader, Placeholder, TranslatePipe],
  templateUrl: './subscription-my.page.html',
  styleUrl: './subscription-my.page.css',
  providers: [OwnSubscriptions, Sheets],
})
export class SubscriptionMyPage {
  private readonly dialogs = inject(Dialogs);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  protected readonly places = inject(Places);
  protected readonly own = inject(OwnSubscriptions);
  readonly back = injectClose(inject(Edition).tab('profile'));

  protected readonly all = computed(() =>
    (this.own.loaded.value() ?? []).map((subscription) => {
      const isClaimed = this.own.claimedNow().includes(subscription.planId!);
      const days = subscription.days.map((day) =>
        isClaimed && day.claimable ? { ...day, claimed: true, claimable: false } : day,
      );
      return { ...subscription, days, left: timeLeft(subscription, Date.now()) };
    }),
  );
  protected readonly cancellable = computed(() => this.all().filter(({ renews }) => renews));

  constructor() {
    addIcons({ checkmarkCircle, chevronDown, ellipsisHorizontal, gift, giftOutline });
    // The day that can be claimed is in view from the start.
    afterRenderEffect(() => {
      if (!this.own.loaded.value()) return;
      for (const day of this.host.querySelectorAll<HTMLElement>('.days .claimable'))
        day.parentElement?.scrollTo({ left: day.offsetLeft - 20, behavior: 'smooth' });
    });
  }

  protected readonly claim = oneAtATime((subscription: OwnSubscription) => this.own.claim(subscription));

  protected readonly showOptions = oneAtATime(async () => {
    const choices = this.cancellable().map(({ plan, planId }) => ({
      value: String(planId),
      label: plan?.name ?? String(planId),
    }));
    const title = 'new_subscription.Unsubscribe';
    const chosen =
      choices.length > 1
        ? await this.dialogs.choose({ title, choices, value: choices[0].value })
        : choices[0]?.value;
    const subscription = this.all().find(({ planId }) => String(planId) === chosen);
    if (subscription) await this.own.unsubscribe(subscription);
  });
}

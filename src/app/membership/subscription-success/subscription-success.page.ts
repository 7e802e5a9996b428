/*
 * Finds the product named by `productid` in the membership list and greets the guest with it as a
 * plan. `greet` runs on each entry and again from the placeholder. The template asks for `plan`
 * first and looks at `state` only while there is none. Once the list has been dealt with, the
 * notice under `key` is removed from the realtime database, and a list without the product ends in
 * a call to go home.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { SsoService } from '../../core/account/sso.service';
import { LoadingState } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { injectOnceHere } from '../../core/navigation/still-here';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { soundRecords } from '../../core/records/sound-records';
import { Here } from '../../core/session/here';
import { Guest } from '../../core/user/guest';
import { Plan, Product, planOf } from '../../shared/subscriptions/subscription';
import { Close } from '../../ui/close';
import { FormattedText } from '../../ui/formatted-text';
import { Placeholder } from '../../ui/placeholder';
import { StageLight } from '../../ui/stage-light';

/** Greets a new subscriber. */
@Component({
  selector: 'app-subscription-success',
  imports: [Close, FormattedText, IonContent, Placeholder, StageLight, TranslatePipe],
  template: `
    <ion-content>
      <ui-stage-light slot="fixed" />
      <div class="column">
        <ui-close (closed)="places.goHome()" />
        @if (plan(); as plan) {
          <h1>{{ 'new_subscription.CONGRATULATIONS' | translate }}</h1>
          <article [style.background]="plan.look.background">
            <img [src]="plan.thumbnail" alt="" />
            <h2 class="painted" [style.background]="plan.look.name">{{ plan.name || '-' }}</h2>
          </article>
          <section>
            <h3>{{ 'new_subscription.New Benefits Unlocked' | translate }}</h3>
            <ui-formatted-text [html]="plan.privileges" />
          </section>
          <button type="button" class="spot foot" (click)="places.goHome()">
            {{ 'new_subscription.Okay' | translate }}
          </button>
        } @else {
          <ui-placeholder [state]="state()" (again)="greet()" />
        }
      </div>
    </ion-content>
  `,
  styles: `
    .column {
      padding-top: calc(8px + var(--ion-safe-area-top));
    }
    ui-close {
      align-self: end;
    }
    h1 {
      text-align: center;
    }
    article {
      display: grid;
      justify-items: center;
      gap: 12px;
      padding: 28px 20px;
      border-radius: var(--corner-l);
      background: var(--card);
    }
    img {
      height: 56px;
      max-width: 100%;
    }
    section {
      display: grid;
      gap: 8px;
    }
  `,
})
export class SubscriptionSuccessPage {
  private readonly database = inject(RealtimeDatabase);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly onceHere = injectOnceHere();
  private readonly sso = inject(SsoService);
  protected readonly places = inject(Places);

  /**
   * Ids arrive here as text, while a product's own id need not be text, hence the `String(id)` in
   * `greet`.
   */
  readonly uid = input<string>();
  readonly productid = input<string>();
  /** Of the notice that has led here. */
  readonly key = input<string>();
  /**
   * While it is set, the greeting stays on screen whatever `state` says. A later run that ends in
   * "failed" returns before touching it, so an earlier greeting is not wiped.
   */
  protected readonly plan = signal<Plan | undefined>(undefined);
  /**
   * Goes back to "loading" at the start of each run and is not changed on success, as the template
   * no longer reads it once there is a plan.
   */
  protected readonly state = signal<LoadingState>('loading');

  /**
   * Ionic calls this at each entry, also when it shows a page again that it has kept alive, where
   * `ngOnInit` would not run a second time.
   */
  ionViewWillEnter(): void {
    void this.greet();
  }

  protected async greet(): Promise<void> {
    this.state.set('loading');
    // The three inputs are read before the first wait, so one run works with one set of values
    // even if the address changes while the list is under way.
    const uid = this.uid();
    const key = this.key();
    const productid = this.productid();
    const reply = await this.sso.getSubProduct('MEMBERSHIP', this.here.country).catch(() => undefined);
    // The notice waits for a list that says something.
    if (reply && (reply.status !== 'SUCCESS' || !reply.data)) return this.state.set('failed');
    // With `productid` "12", both a product with id 12 and one with id "12" match. A missing
    // `productid` matches nothing, since `String(id)` is always text.
    const product = soundRecords<Product>(reply?.data, 'id').find(({ id }) => String(id) === productid);
    // Sets undefined when nothing was found, which also clears the plan of an earlier entry;
    // `planOf` is called with a real product only.
    this.plan.set(product && planOf(product));
    // An address could name another guest's.
    if (uid && key && uid === this.guest.uid())
      await this.database.remove(dbPath('users', uid, 'newsubscriptioninfo', key));
    // Stands after the awaited removal, so a notice that is to go is gone before the page is left.
    // Without a product there is nothing to greet with.
    if (!product) this.onceHere(() => this.places.goHome());
  }
}

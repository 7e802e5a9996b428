/*
 * Lays out the result of a top-up for the success pages of both editions, with the SVIP bar below.
 * It holds no receipt and fetches none: the page around it passes figures, picture and rewards in,
 * and gets the done event when the guest taps the button. Each part appears only when there is
 * something to tell, so the defaults of 0 and an empty list give a bare but valid page. Only the
 * honor point setting is read here, from the guest's country.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { isOn } from '../../core/is-on';
import { Guest } from '../../core/user/guest';
import { RewardTiles } from '../reward-tiles';
import { RewardTile } from '../../shared/payments/rewards';
import { Gem } from '../../ui/gem';
import { StageLight } from '../../ui/stage-light';
import { SvipBar } from '../svip-bar';

/** What a top-up has brought, and how far it takes the guest. What is projected stands above it. */
@Component({
  selector: 'app-success-view',
  imports: [DecimalPipe, Gem, IonContent, RewardTiles, StageLight, SvipBar, TranslatePipe],
  template: `
    <ion-content>
      <ui-stage-light slot="fixed" />
      <div class="column">
        <header>
          <ng-content />
          <h1>{{ 'topup-success.success' | translate }}</h1>
          <img [src]="picture() || 'assets/package/kgem.svg'" alt="" />
          @if (gems()) {
            <p class="gems figures"><ui-gem />+{{ gems() | number: '1.0-1' }}</p>
          }
          @if (share() > 0) {
            <p class="bonus">+{{ share() | number: '1.0-1' }}% {{ 'topup-success.bonus' | translate }}</p>
          }
        </header>
        @if (honour() && gems()) {
          <p class="honour">
            {{ 'new_package.Additional HONOR POINT' | translate }}
            <strong class="figures">+{{ gems() | number: '1.0-1' }}</strong>
          </p>
        }
        @if (rewards().length) {
          <section>
            <h2>{{ 'topup-success.Received' | translate }}</h2>
            <app-reward-tiles [tiles]="rewards()" />
          </section>
        }
        <button type="button" class="spot foot" (click)="done.emit()">
          {{ 'topup-success.okay' | translate }}
        </button>
      </div>
    </ion-content>
    <app-svip-bar />
  `,
  styles: `
    :host {
      display: contents;
    }
    header {
      display: grid;
      justify-items: center;
      gap: 10px;
      padding-top: calc(48px + var(--ion-safe-area-top));
      text-align: center;
    }
    img {
      width: 200px;
      height: 176px;
      object-fit: contain;
      animation: arrive 600ms cubic-bezier(0.34, 1.56, 0.64, 1) both;
    }
    .gems {
      display: inline-flex;
      align-items: center;
      gap: 10px;
      font: 700 2.5rem/1.1 var(--heading);
    }
    .bonus {
      font-weight: 700;
      color: var(--done);
    }
    .honour {
      display: flex;
      justify-content: space-between;
      gap: 12px;
      padding: 16px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    .honour strong {
      color: var(--hpoint);
    }
    section {
      display: grid;
      gap: 12px;
    }
    @keyframes arrive {
      from {
        scale: 0.4;
        opacity: 0;
      }
    }
  `,
})
export class SuccessView {
  /**
   * At 0 both the gem figure and the honor point line are left out, since the latter repeats this
   * number.
   */
  readonly gems = input(0);
  /** How many of them are a present. */
  readonly bonus = input(0);
  /** On which the bonus comes. */
  readonly base = input(0);
  /**
   * Missing or empty text makes the template fall back to the picture in the assets.
   */
  readonly picture = input<string>();
  /**
   * The China page passes none, and the empty default then hides the whole section with its
   * heading.
   */
  readonly rewards = input<RewardTile[]>([]);
  /**
   * Carries no value and does not navigate: each page decides for itself where the guest goes
   * next.
   */
  readonly done = output();

  /**
   * Read as a signal, so the honor point line appears or goes when the country's settings change
   * while the page is open.
   */
  private readonly country = inject(Guest).country;
  /** As many honor points come as gems. */
  protected readonly honour = computed(() => isOn(this.country().showHonorPoint));
  /**
   * The bonus as a percentage of the base, not of the sum: 20 on 100 gives 20, though 120 gems
   * have come. A base of 0 gives 0 rather than a division by zero, and the template hides a share
   * that is not above 0.
   */
  protected readonly share = computed(() => (this.base() ? (this.bonus() / this.base()) * 100 : 0));
}

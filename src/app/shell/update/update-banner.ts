/*
 * Shows the state of `AppUpdate` and keeps none of its own. `showLoader` slides the banner in and
 * out, while `showFail` chooses between the message and the progress, where a `percent` of 42
 * gives both the figure and the width of the bar. The button only hides the banner: the download
 * goes on, and the banner stays away for the rest of it, since `showLoader` is set once, when a
 * download starts.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { versionDisplay } from '../../../environments/constants';
import { AppUpdate } from './app-update';

/** Lies over the top of every page while new pages and scripts arrive. */
@Component({
  selector: 'app-update-banner',
  imports: [TranslatePipe],
  template: `
    <div class="head">
      <strong>{{ 'appcomponent.title' | translate }}</strong>
      <small>{{ version }}</small>
      <button
        type="button"
        class="round"
        [attr.aria-label]="'appcomponent.Minimise' | translate"
        (click)="update.hideBanner()"
      >
        <img src="assets/icon/minimize_update.svg" alt="" width="22" height="22" />
      </button>
    </div>
    @if (update.showFail()) {
      <p role="alert">{{ 'appcomponent.fail' | translate }}</p>
    } @else {
      <p id="update-progress">
        {{ 'appcomponent.updating' | translate }} <span class="figures">{{ update.percent() }}%</span>
      </p>
      <div
        class="track"
        role="progressbar"
        aria-labelledby="update-progress"
        [attr.aria-valuenow]="update.percent()"
      >
        <div class="bar" [style.width.%]="update.percent()"></div>
      </div>
    }
  `,
  styles: `
    :host {
      position: fixed;
      z-index: 1000;
      inset: calc(8px + var(--ion-safe-area-top)) 12px auto;
      max-width: 430px;
      margin-inline: auto;
      padding: 6px 8px 16px 18px;
      border: 1px solid var(--line);
      border-radius: var(--corner-m);
      background: var(--raised);
      box-shadow: 0 18px 50px -14px #000;
      transition:
        translate var(--move),
        visibility var(--move);
    }
    :host(:not(.shown)) {
      translate: 0 calc(-100% - 8px - var(--ion-safe-area-top) - 8px);
      visibility: hidden;
    }
    .head {
      display: flex;
      align-items: center;
      gap: 8px;
    }
    small {
      white-space: nowrap;
      color: var(--text-3);
    }
    button {
      margin-left: auto;
    }
    p {
      padding-right: 10px;
      font-size: 0.9375rem;
      color: var(--text-2);
    }
    .track {
      height: 6px;
      margin: 10px 10px 0 0;
      border-radius: 3px;
      overflow: hidden;
      background: var(--line);
    }
    .bar {
      height: 100%;
      border-radius: inherit;
      background: var(--spotlight);
      transition: width var(--move);
    }
  `,
  host: { '[class.shown]': 'update.showLoader()' },
})
export class UpdateBanner {
  /**
   * The same instance that the app starts at launch, as the service is provided in root. After a
   * failure `showLoader` is still true, so the banner remains with the message in place of the
   * bar. Out of view it is moved up by its own height and its distance from the edge, and
   * `visibility: hidden` keeps its button from taking the focus.
   */
  protected readonly update = inject(AppUpdate);
  /**
   * A template can read only members of its class, not imported constants.
   */
  protected readonly version = versionDisplay;
}

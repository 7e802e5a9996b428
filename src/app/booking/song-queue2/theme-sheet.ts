/*
 * Presents a theme with its video or picture and its cost, and runs the purchase it was given.
 * Themes.selectTheme opens it with the theme and a buy function that asks, pays and reports by
 * itself, so this sheet just needs the yes or no that comes back. It closes after a yes and
 * otherwise stays open for another try.
 */
import { Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { Gems } from '../../shared/payments/gems';
import { Gem } from '../../ui/gem';
import { Theme } from './theme';

/** Shows a theme that the guest does not own, and sells it. */
@Component({
  selector: 'app-theme-sheet',
  imports: [Gem, Gems, TranslatePipe],
  template: `
    <div class="sheet">
      <h2>{{ theme().name }}</h2>
      @if (theme().preview; as video) {
        <video
          [src]="video"
          [poster]="theme().thumbnail"
          autoplay
          loop
          playsinline
          [muted]="true"
          disablePictureInPicture
        ></video>
      } @else {
        <img [src]="theme().picture || theme().thumbnail" alt="" />
      }
      <p class="second">
        {{ 'song-queue.Unlock this theme now at only' | translate }}
        <strong><ui-gem aria-hidden="true" /><app-gems [amount]="theme().cost" /></strong>
      </p>
      <button type="button" class="spot" [disabled]="busy()" [attr.aria-busy]="busy()" (click)="unlock()">
        {{ 'song-queue.Unlock Now' | translate }}
      </button>
      <button type="button" class="link" (click)="close()">
        {{ 'song-queue.Cancel' | translate }}
      </button>
    </div>
  `,
  styles: `
    video,
    img {
      width: 100%;
      aspect-ratio: 16 / 9;
      object-fit: cover;
      border-radius: var(--corner-m);
      background: var(--raised);
    }
    p {
      text-align: center;
    }
    strong {
      display: inline-flex;
      align-items: center;
      gap: 4px;
      vertical-align: bottom;
      white-space: nowrap;
      color: var(--text);
    }
    h2 {
      text-align: center;
    }
  `,
})
export class ThemeSheet {
  readonly close = injectClose();

  readonly theme = input.required<Theme>();
  /** Resolves with whether the guest has the theme now. */
  readonly buy = input.required<() => Promise<boolean>>();
  /**
   * Disables the unlock button and marks it as busy while a purchase runs.
   */
  protected readonly busy = signal(false);

  protected async unlock(): Promise<void> {
    // A second tap can come before the disabled state is drawn; without this check it would start
    // a second purchase.
    if (this.busy()) return;
    this.busy.set(true);
    // The first call reads the input, the second starts the purchase. The finally frees the button
    // even if the purchase throws, in which case the line below is not reached and the sheet
    // stays.
    const isSold = await this.buy()().finally(() => this.busy.set(false));
    if (isSold) await this.close();
  }
}

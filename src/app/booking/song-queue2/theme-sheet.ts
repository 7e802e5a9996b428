import { Component, inject, input, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { Gem } from '../../ui/gem';
import { Gems } from './gems';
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
        <img [src]="theme().thumbnail" alt="" />
      }
      <p class="second">
        {{ 'song-queue.Unlock this theme now at only' | translate }}
        <strong><ui-gem /><app-gems [amount]="theme().cost" /></strong>
      </p>
      <button type="button" class="spot" [disabled]="busy()" [attr.aria-busy]="busy()" (click)="unlock()">
        {{ 'song-queue.Unlock Now' | translate }}
      </button>
      <button type="button" class="link" (click)="sheets.dismiss()">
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
      white-space: nowrap;
      color: var(--text);
    }
    h2 {
      text-align: center;
    }
  `,
})
export class ThemeSheet {
  protected readonly sheets = inject(ModalController);

  readonly theme = input.required<Theme>();
  /** Resolves once the guest has the theme, or has not. */
  readonly buy = input.required<() => Promise<void>>();
  protected readonly busy = signal(false);

  protected async unlock(): Promise<void> {
    if (this.busy()) return;
    this.busy.set(true);
    await this.buy()().finally(() => this.busy.set(false));
  }
}

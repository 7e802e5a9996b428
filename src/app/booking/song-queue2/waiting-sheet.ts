/*
 * Shows the invited partner inside a ring that empties as the time runs out, with the remaining
 * count below. The invitation owns the countdown and its own end; this sheet reads both and
 * redraws as they change. Its button withdraws the invitation without closing anything, and the
 * sheet goes once the invitation reports that it has ended, whatever ended it.
 */
import { Component, effect, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { shortNumber } from '../../core/texts/figures';
import { injectClose } from '../../core/overlays/sheets';
import { OnlineUserEntry } from '../../core/records/people';
import { Picture } from '../../ui/picture';
import { Invitation } from './invitation';

/** Shows whom the guest has invited, and how long there is for an answer. Goes when the invitation has ended. */
@Component({
  selector: 'app-waiting-sheet',
  imports: [Picture, TranslatePipe],
  template: `
    <div class="sheet">
      <div class="who">
        <p>
          <strong class="figures">{{ short(partner().followers) }}</strong>
          {{ 'song-queue.Followers' | translate }}
        </p>
        <div class="face" [style.--left]="invitation().left()">
          <ui-picture [src]="partner().picture" [name]="partner().name" />
          <svg viewBox="0 0 100 100" aria-hidden="true">
            <circle cx="50" cy="50" r="48" pathLength="30" />
          </svg>
        </div>
        <p>
          <strong class="figures">{{ short(partner().following) }}</strong>
          {{ 'song-queue.Following' | translate }}
        </p>
      </div>
      <h2>{{ partner().name || '-' }}</h2>
      <p class="second">
        {{ 'song-queue.Waiting for him/her to accept your invitation in' | translate }}
      </p>
      <p class="left figures" role="timer">{{ invitation().isWaiting() ? invitation().left() : '…' }}</p>
      <button type="button" class="link" (click)="invitation().withdraw()">
        {{ 'song-queue.Cancel Invitation' | translate }}
      </button>
    </div>
  `,
  styles: `
    .sheet {
      align-items: center;
      gap: 10px;
      text-align: center;
      background: radial-gradient(110% 60% at 50% 0, #55173f, transparent);
    }
    .who {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto minmax(0, 1fr);
      align-items: center;
      gap: 8px;
      width: 100%;
      font-size: min(var(--size-small), 3.6vw);
      color: var(--text-2);
    }
    .who strong {
      display: block;
      font: 700 1.25rem var(--heading);
      color: var(--text);
    }
    .face {
      --size: min(108px, 28vw);
      position: relative;
      padding: 10px;
    }
    svg {
      position: absolute;
      inset: 0;
      rotate: -90deg;
    }
    circle {
      fill: none;
      stroke: var(--accent);
      stroke-width: 3;
      stroke-linecap: round;
      stroke-dasharray: var(--left) 30;
      transition: stroke-dasharray 1s linear;
    }
    .left {
      font: 700 2.75rem/1.1 var(--heading);
    }
  `,
})
export class WaitingSheet {
  /**
   * A partner without a name is shown as a dash in the heading.
   */
  readonly partner = input.required<OnlineUserEntry>();
  /**
   * The time left also drives the ring through the --left style. The circle's path counts as 30
   * long, so 30 left draws it whole and 12 left draws 12 of 30, or 40 percent; a longer wait than
   * 30 would look full until it drops below that. Once it is no longer waiting, the number gives
   * way to an ellipsis.
   */
  readonly invitation = input.required<Invitation>();
  private readonly close = injectClose();

  /**
   * Templates reach members of the class and not imported functions, hence this wrapper. The count
   * may be missing and is passed on as it is.
   */
  protected readonly short = (count?: number) => shortNumber(count, 'count');

  constructor() {
    // Required inputs cannot be read yet while the constructor runs, but an effect runs after they
    // are set. It runs again when the invitation's end is signalled, and an invitation that is
    // over already closes the sheet on the first run.
    effect(() => {
      if (this.invitation().hasEnded()) void this.close();
    });
  }
}

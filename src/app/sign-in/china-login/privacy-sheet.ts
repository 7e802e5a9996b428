/*
 * Shows the privacy notice and keeps it up until the guest agrees. One number, showPrivacy,
 * decides what is seen: the notice or one of two doubts, each with a way back to the notice.
 * Agreeing stores the consent and closes the sheet; refusing moves one step on and, after the last
 * doubt, tries to close the app.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { quitApp } from '../../device/app-state';
import { policyUrl, storedConsent, terms } from './privacy';

/** Each no asks once more before it is final. */
const doubts = [
  {
    heading: 'china-login.KARVIO needs your consent',
    no: 'china-login.Still disagree',
    back: 'china-login.Read the notice',
  },
  {
    heading: 'china-login.Will you think it over?',
    no: 'china-login.Quit the app',
    back: 'china-login.Read it again',
  },
];

/** What a guest must know and agree to before the app collects anything. Only a yes closes it. */
@Component({
  selector: 'app-privacy-sheet',
  imports: [TranslatePipe],
  template: `
    <section class="sheet">
      @if (doubt(); as doubt) {
        <h2>{{ doubt.heading | translate }}</h2>
        <p class="second">{{ 'china-login.Without it there is no service' | translate }}</p>
        <div class="answers">
          <button type="button" class="quiet" (click)="disagree()">{{ doubt.no | translate }}</button>
          <button type="button" class="spot" (click)="showPrivacy.set(0)">
            {{ doubt.back | translate }}
          </button>
        </div>
      } @else {
        <h2>{{ 'china-login.Before you start' | translate }}</h2>
        <div class="notice" tabindex="0">
          <p>{{ 'china-login.Thank you for trusting KARVIO' | translate }}</p>
          <!-- Chinese knows no blanks: none may stand around the link. -->
          @let before = 'china-login.We have updated our' | translate;
          @let name = 'china-login.Privacy Policy' | translate;
          @let rest = 'china-login.In short' | translate;
          <p>
            {{ before }}<a [href]="policyUrl" (click)="terms($event)">{{ name }}</a
            >{{ rest }}
          </p>
          <ol>
            @for (point of points; track point) {
              <li>{{ point | translate }}</li>
            }
          </ol>
        </div>
        <div class="answers">
          <button type="button" class="quiet" (click)="disagree()">
            {{ 'china-login.Disagree' | translate }}
          </button>
          <button type="button" class="spot" (click)="agreePrivacy()">
            {{ 'china-login.Agree' | translate }}
          </button>
        </div>
      }
    </section>
  `,
  styles: `
    .notice {
      display: grid;
      gap: 14px;
      max-height: 56vh;
      margin-inline: calc(-1 * var(--side));
      padding: 4px var(--side) 24px;
      overflow-y: auto;
      overscroll-behavior: contain;
      color: var(--text-2);
      mask-image: linear-gradient(#000 calc(100% - 28px), transparent);
    }
    a {
      padding-block: 12px;
      font-weight: 600;
      color: var(--accent);
    }
    ol {
      display: grid;
      gap: 14px;
      counter-reset: point;
    }
    li {
      display: flex;
      gap: 12px;
      counter-increment: point;
    }
    li::before {
      content: counter(point);
      display: grid;
      place-items: center;
      flex: none;
      width: 1.625rem;
      height: 1.625rem;
      border-radius: 50%;
      background: var(--raised);
      font-size: var(--size-small);
      font-weight: 700;
      color: var(--accent);
    }
    .answers {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 12px;
    }
    .answers button {
      padding-inline: 8px;
    }
  `,
})
export class PrivacySheet {
  readonly close = injectClose();
  private readonly dialogs = inject(Dialogs);

  /** 0 shows the notice, 1 and 2 ask again. */
  protected readonly showPrivacy = signal(0);
  /**
   * Step 0 looks up index -1, which gives undefined and so shows the notice; step 1 gives the
   * first doubt and step 2 the second. Another doubt added to the list gets its step without a
   * change here.
   */
  protected readonly doubt = computed(() => doubts[this.showPrivacy() - 1]);

  /**
   * Translation keys; the figures before them come from a CSS counter, so their order here is the
   * numbering the guest sees.
   */
  protected readonly points = [
    'china-login.What the app needs to work',
    'china-login.Place and device only when you allow it',
    'china-login.We protect what you give us',
    'china-login.Nobody else gets it without your consent',
    'china-login.Your data stays yours',
  ];
  /**
   * Here for the template, which cannot reach imported names.
   */
  protected readonly policyUrl = policyUrl;
  protected readonly terms = terms;

  /**
   * With two doubts, the first no leads from 0 to 1 and the second to 2. The third finds 2 < 2
   * false and closes the app, so the step never points past the list.
   */
  protected disagree(): void {
    if (this.showPrivacy() < doubts.length) this.showPrivacy.update((step) => step + 1);
    else void this.closeApp();
  }

  protected agreePrivacy(): void {
    // Stored before closing, so that the consent is in place once the sheet is gone, and the
    // sign-in page does not open the notice again next time.
    storedConsent.write('true');
    void this.close();
  }

  private async closeApp(): Promise<void> {
    // Where the app does close, nothing after this matters. Elsewhere the guest is told to close
    // it, and the sheet stays at the last doubt with its way back to the notice.
    await quitApp();
    // Only Android closes an app that asks for it.
    this.dialogs.toast({ message: 'china-login.You can close the app now', position: 'top' });
  }
}

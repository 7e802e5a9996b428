/*
 * Draws the invitation for a free stage: a picture, a heading and a row of buttons. The heading
 * depends on whether the outlet has singers. Writing on the screen is offered in either case, a
 * wish only while wishes are open, and a gift only in the international edition. The taps go to
 * the shared doors, which open the page or sheet, so the component keeps no state of its own.
 */
import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { createOutline, gift, sparkles } from 'ionicons/icons';
import { Edition } from '../../../core/edition';
import { Outlet } from '../outlet';
import { StageDoors } from './stage-doors';
import { Wishes } from '../screen/wishes';

/** A free stage: an invitation to take it, and what can be done from the floor meanwhile. */
@Component({
  selector: 'app-empty-stage',
  imports: [IonIcon, TranslatePipe],
  template: `
    <svg viewBox="0 0 120 92" fill="none" aria-hidden="true">
      <path fill="url(#light)" d="M52 0h16l34 84H18z" />
      <ellipse cx="60" cy="84" rx="42" ry="7" fill="#ff7a9c" opacity=".35" />
      <path d="M60 44v40M48 84h24" stroke="#f7f4ff" stroke-width="2.5" stroke-linecap="round" />
      <rect x="53" y="22" width="14" height="24" rx="7" fill="#f7f4ff" />
      <path d="M53 32h14M53 37h14" stroke="#2c2442" stroke-width="1.5" />
      <linearGradient id="light" x2="0" y2="1">
        <stop stop-color="#ff9db8" stop-opacity=".55" />
        <stop offset="1" stop-color="#ff9db8" stop-opacity="0" />
      </linearGradient>
    </svg>
    @if (outlet.hasSingers()) {
      <h2>{{ 'home2.The stage is yours' | translate }}</h2>
      <p class="second">{{ 'home2.Tap SING and choose the first song' | translate }}</p>
    } @else {
      <h2>{{ 'home2.Say hello to the room' | translate }}</h2>
    }
    <div class="ways">
      <button type="button" class="quiet" (click)="doors.writeOnScreen()">
        <ion-icon name="create-outline" aria-hidden="true" />
        <span>{{ 'home2.Write on screen' | translate }}</span>
      </button>
      @if (wishes.open()) {
        <button type="button" class="quiet" (click)="doors.makeWish()">
          <ion-icon name="sparkles" aria-hidden="true" />
          <span>{{ 'home2.Make a wish' | translate }}</span>
        </button>
      }
      @if (takesGifts) {
        <button type="button" class="quiet" (click)="doors.support()">
          <ion-icon name="gift" aria-hidden="true" />
          <span>{{ 'home2.Send a gift' | translate }}</span>
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      padding: 0 14px 14px;
      border-radius: var(--corner-l);
      background:
        radial-gradient(90% 90% at 50% 0, #55173f, transparent),
        radial-gradient(70% 60% at 90% 0, #2f1655, transparent), var(--card);
      text-align: center;
    }
    svg {
      width: 150px;
      margin-bottom: 10px;
    }
    .ways {
      display: flex;
      gap: 8px;
      width: 100%;
      margin-top: 18px;
    }
    .quiet {
      flex: 1 1 0;
      flex-direction: column;
      gap: 4px;
      min-width: 0;
      min-height: 64px;
      padding: 8px 4px;
      background: #ffffff14;
      font-size: 0.8125rem;
      line-height: 1.2;
    }
    ion-icon {
      font-size: 1.375rem;
      color: var(--accent);
    }
  `,
})
export class EmptyStage {
  /**
   * `StageDoors` is not provided in root and this component lists no providers, so an injector
   * above it has to supply one; without it the component cannot be created.
   */
  protected readonly doors = inject(StageDoors);
  /**
   * With singers the guest is told to tap SING and choose a song. Without them there is only a
   * greeting, since nobody could follow that advice.
   */
  protected readonly outlet = inject(Outlet);
  /**
   * Read here only to show or hide the wish button; the sheet and the sending lie behind
   * `doors.makeWish`.
   */
  protected readonly wishes = inject(Wishes);
  /** In the China edition a gift goes to a singer, never to the house. */
  protected readonly takesGifts = inject(Edition).is('international');

  constructor() {
    // The template asks for icons by their kebab-case names, so `createOutline` is found as
    // 'create-outline'. An icon added to the template has to be registered too, or it cannot be
    // drawn by name.
    addIcons({ createOutline, gift, sparkles });
  }
}

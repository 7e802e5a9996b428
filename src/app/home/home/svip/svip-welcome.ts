/*
 * Shows an SVIP a greeting with three ways on: play the film now, go to their videos, or close the
 * sheet. Playing is left to SvipFilms, whose answer decides whether the sheet goes; the other two
 * close it without asking for anything.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { oneAtATime } from '../../../core/one-at-a-time';
import { Places } from '../../../core/navigation/places';
import { injectClose } from '../../../core/overlays/sheets';
import { Guest } from '../../../core/user/guest';
import { SvipFilms } from '../../../shared/people/svip-films';

/** Greets an SVIP, whose film can run on the outlet's screen. */
@Component({
  selector: 'app-svip-welcome',
  imports: [TranslatePipe],
  template: `
    <div class="sheet">
      <svg viewBox="0 0 120 80" fill="none" aria-hidden="true">
        <path fill="#ffc94d" d="m18 62-8-42 26 16L60 8l24 28 26-16-8 42z" />
        <path fill="#f5a93b" d="M18 66h84v8H18z" />
        <circle cx="60" cy="46" r="7" fill="#e92b63" />
      </svg>
      <h2>SVIP</h2>
      <p>
        {{ 'home2.wel' | translate }} <strong>{{ user().name }}</strong>!
      </p>
      <p class="second">{{ 'home2.video' | translate }}</p>
      <button type="button" class="spot" (click)="play()">{{ 'home2.Play my film now' | translate }}</button>
      <button type="button" class="quiet" (click)="chooseFilm()">{{ 'home2.My videos' | translate }}</button>
      <button type="button" class="link" (click)="close()">{{ 'home2.maybe later' | translate }}</button>
    </div>
  `,
  styles: `
    .sheet {
      text-align: center;
    }
    svg {
      width: 96px;
      align-self: center;
    }
  `,
})
export class SvipWelcome {
  private readonly places = inject(Places);
  private readonly films = inject(SvipFilms);
  protected readonly close = injectClose();
  protected readonly user = inject(Guest).user;

  /**
   * The sheet closes only when the check-in succeeded. After a failure it stays open, so the guest
   * can try again or choose another way. The wrapper is there for repeated taps on the button.
   */
  protected readonly play = oneAtATime(async () => {
    if (await this.films.checkIn()) await this.close();
  });

  protected async chooseFilm(): Promise<void> {
    // Closing is awaited first, so that the page with the videos does not open beneath a sheet
    // that is still there.
    await this.close();
    await this.places.open('personal-videos');
  }
}

/*
 * Lists the films for the SVIP level of the guest and has one played at a tap. The list depends on
 * `standing.svipLevel`, while whether a film may be played is looked up at the moment of the tap.
 * A refusal and a success both end at the home page; a film that did not start leaves the guest
 * here to try again.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { filmOutline, play } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Standing } from '../../shared/people/standing';
import { PersonalVideo, SvipFilms } from '../../shared/people/svip-films';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';

/** The films that an SVIP may have played on the outlet's screen, one a day. */
@Component({
  selector: 'app-personal-videos',
  imports: [IonContent, IonIcon, PageHeader, Placeholder, TranslatePipe],
  template: `
    <ui-page-header [heading]="'personal.Personal Videos' | translate" (back)="places.back()" />
    <ion-content>
      <div class="column">
        @if (videos.value()?.length) {
          <p class="second">{{ 'personal.One a day' | translate }}</p>
        }
        @for (film of videos.value(); track $index) {
          <button type="button" [class.rests]="!standing.hasVideo()" (click)="play(film)">
            <strong class="one-line">{{ film.title }}</strong>
            <span class="round"><ion-icon name="play" aria-hidden="true" /></span>
          </button>
        } @empty {
          <ui-placeholder
            icon="film-outline"
            nothing="personal.no"
            [state]="videos.state()"
            (again)="videos.again()"
          />
        }
      </div>
    </ion-content>
  `,
  styles: `
    .column {
      gap: 10px;
    }
    button {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 72px;
      padding: 10px 14px 10px 18px;
      border-radius: var(--corner-m);
      background: var(--card);
      text-align: start;
    }
    strong {
      flex: 1;
      min-width: 0;
    }
    .round {
      background: var(--spotlight);
    }
    .rests .round {
      background: var(--raised);
      color: var(--text-3);
    }
  `,
})
export class PersonalVideosPage {
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly films = inject(SvipFilms);
  private readonly onceHere = injectOnceHere();
  protected readonly places = inject(Places);
  protected readonly standing = inject(Standing);

  /**
   * The level is a signal, so a change of it brings a new list. The placeholder covers loading,
   * failure and an empty list.
   */
  protected readonly videos = loading((svip) => this.films.list(svip), this.standing.svipLevel);

  constructor() {
    // `play` is the imported icon here, not the field of that name, which would need `this`.
    addIcons({ filmOutline, play });
  }

  /**
   * Wrapped in `oneAtATime` because a tap starts a request that takes a while, and a film is
   * granted once a day.
   */
  protected readonly play = oneAtATime(async (film: PersonalVideo) => {
    // A film at rest looks dimmed but its button still works, so that a tap can explain the limit.
    if (!isOn(this.edition.store.svipVideoRecord.value.canPlay)) {
      // Not awaited, so the way home starts while the message is still open.
      void this.dialogs.message({
        icon: 'error',
        title: 'swal.Oops',
        text: 'swal.You have reached your limit! Come back tomorrow!',
      });
      await this.places.goHome();
      return;
    }
    // `play` has to yield true before the page is left. The way home goes through `onceHere`,
    // since the guest may have gone elsewhere during the wait.
    if (await this.films.play(film)) this.onceHere(() => this.places.goHome());
  });
}

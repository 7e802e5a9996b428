/*
 * Shows the cover, title and singer of the song and, if there is one, a button for its preview. It
 * plays no sound itself: the parent hears each press through the preview output and hands back the
 * state through plays and isLoading.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { play, stop } from 'ionicons/icons';
import { songPicture } from '../../../environments/environment';
import { SongCover } from '../../ui/song-cover';
import { Song } from './booking';

/** The chosen song in the light. */
@Component({
  selector: 'app-chosen-song',
  imports: [IonIcon, SongCover, TranslatePipe],
  template: `
    <ui-song-cover [src]="picture() || defaultPicture" [name]="song().name" />
    <h1>{{ song().name }}</h1>
    <p class="second">{{ song().singer }}</p>
    @if (hasPreview()) {
      <button type="button" class="quiet small" [attr.aria-busy]="isLoading()" (click)="preview.emit()">
        <ion-icon [name]="plays() ? 'stop' : 'play'" aria-hidden="true" />
        {{ (plays() ? 'song-list.Stop' : 'song-queue2.Preview') | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      margin-top: 8px;
      text-align: center;
      isolation: isolate;
    }
    /* Its glow falls behind the words. */
    ui-song-cover {
      --size: clamp(112px, 23vh, 210px);
      position: relative;
      z-index: -1;
      margin-bottom: 16px;
      border-radius: var(--corner-l);
      box-shadow:
        0 18px 60px -12px #7a3cff99,
        0 0 90px -10px #ff5d8f66;
    }
    h1 {
      max-width: 100%;
      font-size: 1.375rem;
      overflow-wrap: anywhere;
    }
    p {
      margin-top: 2px;
      overflow-wrap: anywhere;
    }
    button {
      margin-top: 12px;
      color: var(--text);
    }
  `,
})
export class ChosenSong {
  /**
   * Required, so a parent template that leaves it out does not compile; reading it before it is
   * set throws.
   */
  readonly song = input.required<Song>();
  /**
   * The template falls back to the default picture for an empty string as well as for undefined.
   */
  readonly picture = input<string>();
  readonly hasPreview = input(false);
  /**
   * Switches icon and label together, so the button offers to stop while the preview plays.
   */
  readonly plays = input(false);
  /** The sound is on its way. */
  readonly isLoading = input(false);
  /**
   * The same event stands for start and stop, and it also fires while loading, since the button is
   * marked busy but not disabled. The parent must decide what a press means.
   */
  readonly preview = output();

  /**
   * A template reaches members of its class but not imports, hence this field.
   */
  protected readonly defaultPicture = songPicture;

  constructor() {
    // The template names its icons by text, and ion-icon finds them by these names once they are
    // registered.
    addIcons({ play, stop });
  }
}

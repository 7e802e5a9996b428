/*
 * Shows the song's picture with its name and singer, over a note icon that is always drawn
 * underneath. The picture address comes from the parent or from a standard one, and an image that
 * fails to load is taken out so that the icon shows through. A preview is merely asked for here;
 * the parent has to play it.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { musicalNotes, play } from 'ionicons/icons';
import { songPicture } from '../../../environments/environment';
import { Song } from './booking-desk';

/** The chosen song in the light. */
@Component({
  selector: 'app-song-cover',
  imports: [IonIcon, TranslatePipe],
  template: `
    <div class="cover">
      <ion-icon name="musical-notes" aria-hidden="true" />
      @if (!failed()) {
        <img [src]="address()" alt="" (error)="failed.set(true)" />
      }
    </div>
    <h1>{{ song().name }}</h1>
    <p class="second">{{ song().singer }}</p>
    @if (hasPreview()) {
      <button type="button" class="quiet small" (click)="preview.emit()">
        <ion-icon name="play" aria-hidden="true" />{{ 'song-queue2.Preview' | translate }}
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
    .cover {
      position: relative;
      z-index: -1;
      display: grid;
      place-items: center;
      width: clamp(112px, 23vh, 210px);
      aspect-ratio: 1;
      margin-bottom: 16px;
      border-radius: var(--corner-l);
      background: linear-gradient(140deg, #ff5d8f, #7a3cff);
      box-shadow:
        0 18px 60px -12px #7a3cff99,
        0 0 90px -10px #ff5d8f66;
      font-size: 4rem;
      color: #ffffffd9;
    }
    img {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      object-fit: cover;
      border-radius: inherit;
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
export class SongCover {
  readonly song = input.required<Song>();
  readonly picture = input<string>();
  /**
   * Decides alone whether the button is there; the song itself is not looked at.
   */
  readonly hasPreview = input(false);
  readonly preview = output();

  /**
   * An empty picture counts as none, like a missing one, because of the || in place of ??.
   */
  protected readonly address = computed(() => this.picture() || songPicture);
  /**
   * Set by the image's error event and back to false as soon as the address changes. With a plain
   * signal, one broken picture would keep the image out of the template for every later song. The
   * same address again does not reset it, so a broken one is not tried over and over.
   */
  protected readonly failed = linkedSignal({ source: this.address, computation: () => false });

  constructor() {
    addIcons({ musicalNotes, play });
  }
}

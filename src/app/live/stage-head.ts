/*
 * Draws the bar above a stage page: the running line with the song, the marks if there are some,
 * whatever the page projects, and the button to close. Below it stand the performers, each of them
 * a button to their profile. The line is computed from the entry, so it follows when the page
 * passes another one. With the card `group` the performers' names and titles are not written out
 * beside the pictures; the name then remains as the button's label.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close, star } from 'ionicons/icons';
import { Places } from '../core/navigation/places';
import { SongWords } from '../shared/outlet/song-words';
import { StageEntry } from '../shared/outlet/stage-entry';
import { Beat } from '../ui/beat';
import { DriftingText } from '../ui/drifting-text';
import { Picture } from '../ui/picture';

/** Who is on stage, and with which song. What is projected stands beside the song. */
@Component({
  selector: 'app-stage-head',
  imports: [Beat, DecimalPipe, DriftingText, IonIcon, Picture, TranslatePipe],
  template: `
    @let entry = this.entry();
    <header class="song">
      <ui-beat />
      <ui-drifting-text [text]="line()" />
      @if (marks() !== undefined) {
        <b class="marks figures"
          ><ion-icon name="star" [attr.aria-label]="'tabs.marks' | translate" />
          {{ marks() | number: '1.0-0' }}</b
        >
      }
      <ng-content />
      <button type="button" class="round" [attr.aria-label]="'ui.Close' | translate" (click)="closed.emit()">
        <ion-icon name="close" aria-hidden="true" />
      </button>
    </header>
    <div class="singers">
      @for (singer of entry.performers; track singer.uid) {
        <button
          type="button"
          [attr.aria-label]="singer.name"
          (click)="places.open('chat-profile', { uid: singer.uid })"
        >
          <ui-picture [src]="singer.picture" [name]="singer.name" />
          @if (entry.card !== 'group') {
            <span class="who">
              <strong class="one-line">{{ singer.name }}</strong>
              <span class="titles">
                @for (title of singer.titles; track $index) {
                  <img [src]="title" alt="" />
                }
              </span>
            </span>
          }
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: calc(var(--ion-safe-area-top) + 4px) var(--side) 10px;
      background: linear-gradient(160deg, #3a1838, var(--card));
    }
    .song {
      display: flex;
      align-items: center;
      gap: 10px;
    }
    ui-drifting-text {
      flex: 1;
      min-width: 0;
    }
    .round {
      margin-right: -12px;
    }
    .singers {
      display: flex;
      gap: 14px;
    }
    .singers button {
      --size: 42px;
      display: flex;
      align-items: center;
      gap: 10px;
      min-width: 0;
      min-height: var(--touch);
      text-align: start;
    }
    .who {
      min-width: 0;
    }
    /* What finds no room in the line is not shown in part. */
    .titles {
      display: flex;
      flex-wrap: wrap;
      gap: 4px;
      max-height: 1.375rem;
      overflow: hidden;
    }
    img {
      height: 1.375rem;
    }
    /* On a small phone both names need the room. */
    @media (max-width: 359px) {
      .singers {
        gap: 8px;
      }
      .singers button {
        --size: 34px;
        gap: 6px;
        font-size: 0.9375rem;
      }
    }
    .marks {
      display: inline-flex;
      align-items: center;
      gap: 5px;
      color: var(--kpoint);
    }
  `,
})
export class StageHead {
  protected readonly places = inject(Places);
  /**
   * Supplies the artist and the title separately, so that either can be missing from the line.
   */
  private readonly words = inject(SongWords);

  /**
   * Required, as the template reads the performers and the card without a check; a page has to
   * draw this head only while it has an entry.
   */
  readonly entry = input.required<StageEntry>();
  /** What the song has earned; left out where the outlet keeps it to itself. */
  readonly marks = input<number>();
  /**
   * The head does not navigate when it is closed; what closing means is left to the page that
   * listens.
   */
  readonly closed = output();

  /**
   * Decides in this order: the name of a group, nothing, the song. It is recomputed only when
   * something it reads has changed.
   */
  protected readonly line = computed(() => {
    const entry = this.entry();
    // A group without a name falls through and is shown by its song, like any other entry.
    if (entry.card === 'group' && entry.name) return entry.name;
    // An entry can come without a song; the empty line keeps its place in the bar.
    if (!entry.song) return '';
    // Dropping empty parts before joining avoids a stray dash: artist A and title B give "A - B",
    // title B alone gives just "B".
    return [this.words.artist(entry), this.words.title(entry)].filter(Boolean).join(' - ');
  });

  constructor() {
    // Ionicons draws an icon by name only once it is registered, so both names used in the
    // template have to be listed here.
    addIcons({ close, star });
  }
}

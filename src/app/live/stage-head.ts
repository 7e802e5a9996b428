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

/** Who is on stage, and with which song. What is projected stands at the end of the line below. */
@Component({
  selector: 'app-stage-head',
  imports: [Beat, DecimalPipe, DriftingText, IonIcon, Picture, TranslatePipe],
  template: `
    @let entry = this.entry();
    <div class="song">
      <ui-beat />
      <ui-drifting-text [text]="line()" />
      <button type="button" class="round" [attr.aria-label]="'ui.Close' | translate" (click)="closed.emit()">
        <ion-icon name="close" aria-hidden="true" />
      </button>
    </div>
    <div class="singers">
      @for (singer of entry.performers; track singer.uid) {
        <button
          type="button"
          [attr.aria-label]="singer.name"
          (click)="places.open('chat-profile', { uid: singer.uid })"
        >
          <ui-picture [src]="singer.picture" [name]="singer.name" />
          @if (entry.card !== 'group') {
            <span>
              <span class="titles">
                @for (title of singer.titles; track $index) {
                  <img [src]="title" alt="" />
                }
              </span>
              <strong>{{ singer.name }}</strong>
            </span>
          }
        </button>
      }
      @if (marks() !== undefined) {
        <b class="marks figures"
          ><ion-icon name="star" aria-hidden="true" /> {{ marks() | number: '1.0-0' }}</b
        >
      }
      <ng-content />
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
      flex-wrap: wrap;
      align-items: center;
      gap: 8px 16px;
    }
    .singers button {
      --size: 46px;
      display: flex;
      align-items: center;
      gap: 10px;
      min-height: var(--touch);
      text-align: start;
    }
    .titles {
      display: flex;
      gap: 6px;
    }
    img {
      height: 1.125rem;
    }
    .marks {
      display: inline-flex;
      align-items: center;
      gap: 5px;
      margin-left: auto;
      color: var(--kpoint);
    }
  `,
})
export class StageHead {
  protected readonly places = inject(Places);
  private readonly words = inject(SongWords);

  readonly entry = input.required<StageEntry>();
  /** What the song has earned; left out where the outlet keeps it to itself. */
  readonly marks = input<number>();
  readonly closed = output();

  protected readonly line = computed(() => {
    const entry = this.entry();
    if (entry.card === 'group' && entry.name) return entry.name;
    return [this.words.artist(entry), this.words.title(entry)].filter(Boolean).join(' - ');
  });

  constructor() {
    addIcons({ close, star });
  }
}

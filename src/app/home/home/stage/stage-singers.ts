/*
 * Shows who sings the entry on stage, and names the song. The card of the entry sets both the
 * host's class for the layout and the number of singers with a picture. The caption builds on that
 * list and names the performers only when it is empty.
 */
import { DecimalPipe, NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, star } from 'ionicons/icons';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { DriftingText } from '../../../ui/drifting-text';
import { Picture } from '../../../ui/picture';
import { EmblemIcon } from '../../../shared/outlet/emblem-icon';
import { emblemOf, isEvent } from '../../../shared/outlet/emblems';
import { Guest } from '../../../core/user/guest';
import { SongWords } from '../../../shared/outlet/song-words';
import { StageDoors } from './stage-doors';
import { StageScores } from '../../../shared/outlet/stage-scores';

/** The singers in the light: one beside the words, two with a link between them, or a group. */
@Component({
  selector: 'app-stage-singers',
  imports: [DecimalPipe, NgTemplateOutlet, IonIcon, TranslatePipe, DriftingText, EmblemIcon, Picture],
  templateUrl: './stage-singers.html',
  styleUrl: './stage-singers.css',
  host: { '[class]': 'entry().card' },
})
export class StageSingers {
  private readonly guest = inject(Guest);
  private readonly words = inject(SongWords);
  protected readonly doors = inject(StageDoors);
  protected readonly scores = inject(StageScores);

  /**
   * Must be bound by the parent. Reading it in the constructor would throw, so what derives from
   * it is computed.
   */
  readonly entry = input.required<StageEntry>();

  protected readonly emblem = computed(() => emblemOf(this.entry().kind));
  protected readonly singers = computed(() => {
    const { card } = this.entry();
    // Singers beyond the card's number are cut from the end: a duet keeps the first two of three,
    // while Infinity keeps the whole group.
    const shown = { single: 1, duet: 2, group: Infinity, wedding: 2, none: 0 }[card];
    return this.scores.singers().slice(0, shown);
  });
  /** Singers who have no picture here are named beside their song. */
  protected readonly caption = computed(() => {
    // An event shows just its name, and an entry without a song shows nothing. Otherwise empty
    // parts are dropped before joining, so names, title and artist give 'Ann × Ben · Title ·
    // Artist', or 'Title · Artist' when pictures are shown.
    const entry = this.entry();
    if (isEvent(entry)) return entry.name ?? '';
    if (!entry.song && !entry.songName) return '';
    const names = this.singers().length ? '' : entry.performers.map(({ name }) => name).join(' × ');
    return [names, this.words.title(entry), this.words.artist(entry)].filter(Boolean).join(' · ');
  });
  /**
   * `||` also replaces an empty name, not only a missing one.
   */
  protected readonly points = computed(() => this.guest.country().currency?.kpoint || 'K Point');

  constructor() {
    addIcons({ checkmarkCircle, star });
  }
}

/*
 * Shows one of up to three lists under a row of tabs. Records and contributors come as a
 * `Loading`, whose value fills the list and whose state and `again` serve the placeholder when
 * there is nothing to list. Achievements are a plain array, so their placeholder has no loading
 * state and no retry. The chosen tab lives in `tab`, which the parent can bind both ways.
 */
import { Component, computed, input, model, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Loading } from '../../core/http/loading';
import { SongCardList } from '../../shared/songs/song-card-list';
import { SongCard } from '../../shared/songs/song-cards';
import { Placeholder } from '../../ui/placeholder';
import { AchievementList } from './achievement-list';
import { ContributorList } from './contributor-list';
import { Achievement, Contributor } from './person';

export type ListTab = 'records' | 'contributor' | 'achievement';

/** What somebody has sung, who supports them, and what they have earned. */
@Component({
  selector: 'app-person-lists',
  imports: [AchievementList, ContributorList, Placeholder, SongCardList, TranslatePipe],
  template: `
    <div class="tabs" role="tablist">
      @for (one of tabs(); track one.name) {
        <button
          type="button"
          role="tab"
          [attr.aria-selected]="one.name === tab()"
          (click)="tab.set(one.name)"
        >
          {{ one.label | translate }}
        </button>
      }
    </div>
    @let shown = tab();
    @switch (shown) {
      @case ('records') {
        @if (records().value()?.length) {
          <app-song-card-list
            [cards]="records().value()!"
            [leads]="leads()"
            [showsScore]="showsScore()"
            (open)="open.emit($event)"
          />
        } @else {
          <ui-placeholder
            nothing="chat-profile.nothing"
            [rows]="3"
            [state]="records().state()"
            (again)="records().again()"
          />
        }
      }
      @case ('contributor') {
        @if (contributors().value()?.length) {
          <app-contributor-list [contributors]="contributors().value()!" />
        } @else {
          <ui-placeholder
            nothing="chat-profile.nothing"
            [state]="contributors().state()"
            (again)="contributors().again()"
          />
        }
      }
      @case ('achievement') {
        @if (achievements()?.length) {
          <app-achievement-list [achievements]="achievements()!" />
        } @else {
          <ui-placeholder nothing="chat-profile.nothing" state="there" />
        }
      }
      @default never;
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 14px;
    }
    .tabs {
      display: flex;
      border-bottom: 1px solid var(--line);
    }
    .tabs button {
      flex: 1 1 0;
      min-width: 0;
      min-height: 48px;
      margin-bottom: -1px;
      padding: 4px;
      border-bottom: 3px solid transparent;
      font-weight: 600;
      color: var(--text-2);
    }
    .tabs [aria-selected='true'] {
      border-color: var(--spot-from);
      color: var(--text);
    }
  `,
})
export class PersonLists {
  /**
   * The whole `Loading` is passed, not just its value, so that the placeholder can tell waiting,
   * failure and emptiness apart and ask again.
   */
  readonly records = input.required<Loading<SongCard[]>>();
  readonly contributors = input.required<Loading<Contributor[]>>();
  /** Without them there is no tab for them either. */
  readonly achievements = input<readonly Achievement[]>();
  /** Whether a song leads to its result. */
  readonly leads = input(false);
  readonly showsScore = input(true);
  /**
   * Passes on the card that the song list reports; where it leads is up to the parent.
   */
  readonly open = output<SongCard>();

  /**
   * Being a model, it changes with a tap here and also when the parent sets it, for instance to
   * open the page at the contributors.
   */
  readonly tab = model<ListTab>('records');
  /**
   * An empty array of achievements still counts as given, so the tab stays and shows the
   * placeholder; undefined takes the tab away.
   */
  protected readonly tabs = computed(() => [
    { name: 'records' as const, label: 'chat-profile.record' },
    { name: 'contributor' as const, label: 'chat-profile.contribute' },
    ...(this.achievements() ? [{ name: 'achievement' as const, label: 'chat-profile.achievement' }] : []),
  ]);
}

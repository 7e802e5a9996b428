/*
 * Lists the guilds of the leaderboard and narrows them by the name typed into the search field.
 * One load brings them all, and the search works on what is in memory without asking the server
 * again. Choosing a guild opens it in the open-guild service and then moves on to the details
 * page, which takes its record from that same service.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { medal, shieldOutline } from 'ionicons/icons';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { GuildInfo } from '../../core/records/guild';
import { soundRecords } from '../../core/records/sound-records';
import { isNamed } from '../../core/texts/is-named';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';
import { GuildEmblem } from '../guild-emblem';
import { GuildNo, OpenGuild } from '../open-guild';

/**
 * Makes the number certain for the compiler, so a row can be tracked by it and passed to
 * `toGuildDetails` without a check. That rests on `soundRecords` being given 'no' as the key
 * below.
 */
type GuildRow = GuildInfo & { no: GuildNo };

/** All guilds, the best one first, for guests who look for theirs. */
@Component({
  selector: 'app-guild-list',
  imports: [GuildEmblem, IonContent, IonIcon, PageHeader, Placeholder, SearchField, TranslatePipe],
  template: `
    <ui-page-header [heading]="'home2.Join a guild' | translate" (back)="places.back()" />
    <ion-content>
      <div class="column">
        <ui-search-field [placeholder]="'guild.Search Guild' | translate" [(value)]="keyword" />
        <div>
          @for (guild of found(); track guild.no) {
            <button type="button" (click)="toGuildDetails(guild.no)">
              <ion-icon
                [class]="'place-' + ($index + 1)"
                [name]="$index < 3 ? 'medal' : 'shield-outline'"
                aria-hidden="true"
              />
              <app-guild-emblem [photo]="guild.photo" [name]="guild.name" />
              <span class="what">
                <strong class="one-line">{{ guild.name }}</strong>
                <span class="second small-text figures"
                  >LV. {{ guild.level || 1 }} · {{ guild.member_current }} / {{ guild.member_max }}
                  {{ 'guild.member' | translate }}</span
                >
              </span>
            </button>
          } @empty {
            <ui-placeholder
              [state]="guilds.state()"
              [rows]="4"
              nothing="guild.No guild of that name"
              (again)="guilds.again()"
            />
          }
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
      min-height: 76px;
      border-bottom: 1px solid var(--line);
      text-align: start;
    }
    ion-icon {
      flex: none;
      font-size: 1.5rem;
      color: var(--text-3);
    }
    .place-1 {
      color: var(--kpoint);
    }
    .place-2 {
      color: #c9c4d8;
    }
    .place-3 {
      color: #f0925a;
    }
    .what {
      display: grid;
      gap: 2px;
      min-width: 0;
    }
  `,
})
export class ChinaGuildListPage {
  private readonly backend = inject(Backend);
  private readonly nav = inject(NavController);
  private readonly open = inject(OpenGuild);
  protected readonly places = inject(Places);

  /**
   * Reads the same ranking as the leaderboard page, but through the backend directly and not
   * through the open guild, since no guild needs to be open here. The template also uses its state
   * and `again` for the placeholder.
   */
  protected readonly guilds = loading(() =>
    this.backend.read<GuildInfo[]>('/user/getGuildLeaderboard', { country: 'china' }),
  );
  protected readonly keyword = signal('');
  /**
   * Derived anew when the guilds or the keyword change. The filter keeps the order of the ranking.
   * An empty result, whether from loading, a failure or a name that no guild has, brings up the
   * placeholder, which tells these cases apart by the state of the load.
   */
  protected readonly found = computed(() => {
    const keyword = this.keyword();
    return soundRecords<GuildRow>(this.guilds.value(), 'no').filter(({ name }) => isNamed(name, keyword));
  });

  constructor() {
    // The template picks between these two by position: `medal` for the first three rows,
    // `shield-outline` for the rest.
    addIcons({ medal, shieldOutline });
  }

  protected toGuildDetails(no: GuildNo): void {
    // Has to come before the move. The route below carries no id, so the details page depends on
    // the guild set here.
    this.open.open(no);
    // The promise is dropped on purpose with `void`: nothing here waits for the navigation to end.
    void this.nav.navigateForward('china-tabs2/china-guild-details');
  }
}

/*
 * Shows a button to the guest's own guild, or to the list of guilds when there is none, where the
 * country's settings offer them. Which of the two it is depends on guildid in the guest's record.
 * For a guest without a guild who has looked at one, the record is loaded again at each return to
 * the home tab, and the button changes once it holds a guildid.
 */
import { Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { people, shield } from 'ionicons/icons';
import { filter } from 'rxjs';
import { isOn } from '../../../core/is-on';
import { pastEntrance } from '../../../core/navigation/past-entrance';
import { ChinaDataService } from '../../../core/session/china-data.service';
import { ChinaUserLoader } from '../../../core/user/china-user-loader';
import { Guest } from '../../../core/user/guest';

/** The way to the guest's guild, or to those that one can join. China edition. */
@Component({
  selector: 'app-guild-chip',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (offered()) {
      <button type="button" class="quiet small" (click)="enter()">
        <ion-icon [name]="guild() ? 'shield' : 'people'" aria-hidden="true" />
        {{ (guild() ? 'home2.My guild' : 'home2.Join a guild') | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      max-width: 42%;
    }
    button {
      font-size: 0.8125rem;
      line-height: 1.2;
    }
    ion-icon {
      flex: none;
    }
    @media (max-width: 359px) {
      ion-icon {
        display: none;
      }
    }
  `,
})
export class GuildChip {
  private readonly data = inject(ChinaDataService);
  private readonly guest = inject(Guest);
  private readonly nav = inject(NavController);

  protected readonly offered = computed(() => isOn(this.guest.country().showGuild));
  /**
   * An empty id and a missing one both become undefined, so there is a single value for "no
   * guild".
   */
  protected readonly guild = computed(() => this.guest.user().guildid || undefined);

  constructor() {
    addIcons({ people, shield });
    const loader = inject(ChinaUserLoader);
    // Nothing tells somebody who has looked at a guild, and may have asked to join, that it has taken them in.
    const isAsking = () => !this.guild() && !!this.data.guildSubscribe.signal().id;
    // The condition is tested at each arrival, not once: as soon as a load brings a guild,
    // isAsking() is false and the loading stops by itself. Other paths pass without a request.
    pastEntrance(inject(Router))
      .pipe(
        filter((path) => path === '/china-tabs/china-home' && isAsking()),
        takeUntilDestroyed(),
      )
      .subscribe(() => loader.loadUser('china'));
  }

  protected enter(): void {
    const id = this.guild();
    // The path of the details page carries no id. It is put into the shared data before the
    // navigation starts, so that it is there when the page opens.
    if (id) this.data.updateGuildID({ id, role: '', notino: undefined });
    // Uses the id read at the top, so that the page chosen and the id stored cannot disagree.
    void this.nav.navigateForward(id ? 'china-tabs2/china-guild-details' : 'china-guild-list');
  }
}

/*
 * Greets a new member with the guild's emblem and name, a few rules and a button that leads on to
 * the guild's details. The guild is taken from the open guild's record, both for display and for
 * the id in the route, so the joined guild has to be the open one by the time this page is shown.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { gift, happy, heart } from 'ionicons/icons';
import { routeUrl } from '../../core/navigation/route-url';
import { StageLight } from '../../ui/stage-light';
import { GuildEmblem } from '../guild-emblem';
import { OpenGuild } from '../open-guild';

/**
 * Each icon named here must also be registered in the constructor, and must be unique because the
 * loop tracks by it.
 */
const rules = [
  { icon: 'gift', text: 'guild.Start earning bonus!' },
  { icon: 'heart', text: 'guild.Respect your guildmates' },
  { icon: 'happy', text: 'guild.Do not insult people in chat' },
];

/** Welcomes a new member. */
@Component({
  selector: 'app-guild-joined',
  imports: [GuildEmblem, IonContent, IonIcon, StageLight, TranslatePipe],
  template: `
    <ion-content>
      <ui-stage-light slot="fixed" />
      <div class="column">
        <h1>{{ "guild.You're in the guild now!" | translate }}</h1>
        @if (guild().name; as name) {
          <app-guild-emblem [photo]="guild().photo" [name]="name" />
          <h2>{{ name }}</h2>
        }
        <ul>
          @for (rule of rules; track rule.icon) {
            <li><ion-icon [name]="rule.icon" aria-hidden="true" />{{ rule.text | translate }}</li>
          }
        </ul>
        <button type="button" class="spot foot" (click)="continue()">
          {{ 'guild.Continue' | translate }}
        </button>
      </div>
    </ion-content>
  `,
  styleUrl: '../greeting.css',
  styles: `
    h1 {
      margin-top: 56px;
    }
    app-guild-emblem {
      --emblem: 148px;
    }
  `,
})
export class ChinaGuildJoinedPage {
  private readonly nav = inject(NavController);
  /**
   * Kept as a signal and not read once, so emblem and name appear as soon as the record has a
   * name. Until then the template leaves both out and shows only the rules.
   */
  protected readonly guild = inject(OpenGuild).record;
  protected readonly rules = rules;

  constructor() {
    addIcons({ gift, happy, heart });
  }

  protected continue(): void {
    // The number is read at the click, so it belongs to the record as it is at that moment.
    void this.nav.navigateForward(routeUrl('china-tabs2/china-guild-details', { id: this.guild().no }));
  }
}

/*
 * Advertises guilds to someone who is not in one yet and leads to the list of guilds, or back to
 * the profile. The page loads nothing and holds no state: the promises are a constant that the
 * template loops over, and both buttons just navigate.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add, chatbubbles, close, diamond, gift, shield, trophy } from 'ionicons/icons';
import { goBack } from '../../core/navigation/go-back';
import { StageLight } from '../../ui/stage-light';

/**
 * The texts are translation keys. The icon name is also what the loop tracks by, so two promises
 * should not share one.
 */
const promises = [
  { icon: 'trophy', text: 'guild.Guild Tournaments!' },
  { icon: 'gift', text: 'guild.Monthly bonus reward!' },
  { icon: 'chatbubbles', text: 'guild.Guild Chat!' },
  { icon: 'diamond', text: 'guild.Special theme & gift' },
];

/** What guilds are good for. */
@Component({
  selector: 'app-guild-intro',
  imports: [IonContent, IonIcon, StageLight, TranslatePipe],
  template: `
    <ion-content>
      <ui-stage-light slot="fixed" />
      <div class="column">
        <button type="button" class="round" [attr.aria-label]="'ui.Close' | translate" (click)="back()">
          <ion-icon name="close" aria-hidden="true" />
        </button>
        <h1>{{ 'guild.Join A Guild' | translate }}</h1>
        <div class="sign"><ion-icon name="shield" aria-hidden="true" /></div>
        <ul>
          @for (promise of promises; track promise.icon) {
            <li><ion-icon [name]="promise.icon" aria-hidden="true" />{{ promise.text | translate }}</li>
          }
        </ul>
        <button type="button" class="spot foot" (click)="toGuildList()">
          <ion-icon name="add" aria-hidden="true" />{{ 'guild.Join Guild' | translate }}
        </button>
      </div>
    </ion-content>
  `,
  styleUrl: '../greeting.css',
})
export class ChinaGuildIntroPage {
  private readonly nav = inject(NavController);
  /**
   * A template reaches only the members of its class, so the constant is exposed here.
   */
  protected readonly promises = promises;

  constructor() {
    // Makes the drawings known to `ion-icon` by name. Three of them stand in the template itself,
    // the other four are named in `promises`; a promise with a new icon needs its drawing
    // registered here as well.
    addIcons({ add, chatbubbles, close, diamond, gift, shield, trophy });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs/china-profile');
  }

  protected toGuildList(): void {
    void this.nav.navigateForward('china-guild-list');
  }
}

/*
 * One switch that mutes the notices of the country's chat. The page keeps no state of its own: the
 * toggle shows `isMuted` of `NewsNotices` and hands each change to `mute` there, so there is
 * nothing to save on leaving.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { goBack } from '../../core/navigation/go-back';
import { PageHeader } from '../../ui/page-header';
import { NewsNotices } from '../news-notices';

/** Whether the phone tells of what is said in the country's chat. */
@Component({
  selector: 'app-globalchatinfo',
  imports: [IonContent, IonToggle, PageHeader, TranslatePipe],
  template: `
    <ui-page-header [heading]="'chatinfo.info' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        <div class="card">
          <ion-toggle
            justify="space-between"
            [checked]="notices.isMuted()"
            (ionChange)="notices.mute($event.detail.checked)"
          >
            {{ 'chatinfo.mute' | translate }}
          </ion-toggle>
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    .card {
      padding-inline: 16px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    ion-toggle {
      display: flex;
      align-items: center;
      width: 100%;
      min-height: var(--row);
    }
  `,
})
export class GlobalchatinfoPage {
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  /**
   * One instance for the whole app, so the chat pages see a change at once. Switching on calls
   * `mute(true)`: the signal turns true, China stores 'false' for news, and the subscription ends.
   * Switching off subscribes again under 'global' with the country.
   */
  protected readonly notices = inject(NewsNotices);

  protected back(): Promise<void> {
    // Names the country's chat as the place to return to, while that chat in turn names the chat
    // tab.
    return goBack(this.nav, this.edition.path('globalchat-detail2'));
  }
}

import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../../core/navigation/places';
import { PageHeader } from '../../ui/page-header';
import { OpenGuild } from '../open-guild';

/** An old address of the guild's chat, which is held in the public rooms by now. */
@Component({
  selector: 'app-guild-chat',
  imports: [IonContent, PageHeader, TranslatePipe],
  template: `
    <ui-page-header [heading]="guild().name || ('guild.Chat' | translate)" (back)="places.back()" />
    <ion-content />
  `,
})
export class ChinaGuildChatPage {
  protected readonly guild = inject(OpenGuild).record;
  protected readonly places = inject(Places);
}

/*
 * Gives the update page fixed texts for the China edition; opening the store and registering the
 * icon are inherited from `UpdatePage`, and the template and styles are the same files.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { StageLight } from '../../ui/stage-light';
import { UpdatePage } from './update.page';

/** Speaks both languages at once, whatever the guest has chosen. */
@Component({
  selector: 'app-update',
  imports: [IonContent, IonIcon, TranslatePipe, StageLight],
  templateUrl: './update.page.html',
  styleUrl: './update.page.css',
})
export class ChinaUpdatePage extends UpdatePage {
  protected override readonly heading = '版本更新';
  /**
   * Whole sentences stand here where the parent has translation keys, one line for each language.
   */
  protected override readonly lines = [
    'A new update is available and ready to install.',
    '赏脸更新一下呗？新版好好用的喔～',
  ];
  protected override readonly install = 'Install now 立即更新';
}

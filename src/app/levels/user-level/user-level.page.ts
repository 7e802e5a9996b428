/*
 * Supplies the fixed content of a page that explains levels, without loading anything: bands of
 * levels with their tints, and the rules for earning experience.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';

/** How levels work, by the example of somebody on level 5. */
@Component({
  selector: 'app-user-level',
  imports: [IonContent, PageHeader, Picture, TranslatePipe],
  templateUrl: './user-level.page.html',
  styleUrl: './user-level.page.css',
})
export class UserLevelPage {
  protected readonly back = injectClose(inject(Edition).tab('profile'));

  /**
   * Both ends belong to their band, and the bands must join without a gap: 4 closes the first and
   * 5 opens the second. The last holds level 20 alone.
   */
  protected readonly pendants = [
    { from: 1, to: 4, tint: '#9aa7c7' },
    { from: 5, to: 9, tint: '#45c7e8' },
    { from: 10, to: 14, tint: '#b996ff' },
    { from: 15, to: 19, tint: '#ff7a9c' },
    { from: 20, to: 20, tint: '#ffc94d' },
  ];
  protected readonly rules = [
    { label: 'EXP', text: 'Earn experience points by spending K GEM and receiving K POINT.' },
    { label: 'KG', text: 'Each K GEM spent = 1 experience point.' },
    { label: 'KP', text: 'Each K POINT received = 1 experience point.' },
  ];
}

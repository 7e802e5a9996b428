/*
 * Offers the edition's shortcuts as a grid of buttons. The list comes from the link table, is
 * narrowed by the switches of the country, and sets the number of columns. A tap goes through
 * open(), which adds the outlet where the target page needs it.
 */
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { albums, bagHandle, balloon, beer, compass, megaphone, mic, moon } from 'ionicons/icons';
import { Edition } from '../../../core/edition';
import { isOn } from '../../../core/is-on';
import { Guest } from '../../../core/user/guest';
import { Here } from '../../../core/session/here';
import { Places } from '../../../core/navigation/places';
import { Bag } from './bag';
import { Link, links } from './links';

/** Short ways to what else a guest does here. */
@Component({
  selector: 'app-quick-links',
  imports: [IonIcon, TranslatePipe],
  template: `
    <h2>{{ 'home2.Quick Start' | translate }}</h2>
    <nav [style.--count]="shown().length > 4 ? 3 : shown().length">
      @for (link of shown(); track link.route) {
        <button type="button" [style.--tint]="link.tint" (click)="open(link)">
          <span class="icon">
            <ion-icon [name]="link.icon" aria-hidden="true" />
            @if (link.route === 'marketplacereward') {
              <b class="figures">{{ bag?.count() }}</b>
            }
          </span>
          <span>{{ link.text | translate }}</span>
        </button>
      }
    </nav>
  `,
  styles: `
    nav {
      display: grid;
      grid-template-columns: repeat(var(--count), minmax(0, 1fr));
      gap: 8px;
      margin-top: 12px;
    }
    button {
      display: grid;
      align-content: start;
      justify-items: center;
      gap: 8px;
      padding: 12px 2px;
      border-radius: var(--corner-m);
      background: var(--card);
      font-size: min(0.75rem, 3.3vw);
      font-weight: 600;
      line-height: 1.25;
      overflow-wrap: anywhere;
    }
    .icon {
      position: relative;
      display: grid;
      place-items: center;
      width: 40px;
      height: 40px;
      border-radius: 14px;
      background: color-mix(in srgb, var(--tint) 18%, var(--raised));
      font-size: 1.25rem;
      color: var(--tint);
    }
    b {
      position: absolute;
      top: -5px;
      right: -8px;
      min-width: 20px;
      padding: 2px 5px;
      border-radius: 10px;
      background: var(--text);
      font-size: 0.6875rem;
      line-height: 16px;
      color: var(--room);
    }
  `,
})
export class QuickLinks {
  private readonly edition = inject(Edition);
  private readonly settings = inject(Guest).country;
  private readonly places = inject(Places);
  private readonly here = inject(Here);
  /**
   * Optional because Bag is not in the shared home feeds but provided by the international page.
   * Elsewhere this is null, which does no harm: the one link that shows the number,
   * 'marketplacereward', is in the international list alone.
   */
  protected readonly bag = inject(Bag, { optional: true });

  /**
   * A link without a needed switch stays in. The length of the result also lays out the grid: up
   * to four links stand in one row, more go in threes, so the six international ones make two
   * rows, and with the celebration switched off the five left make rows of three and two.
   */
  protected readonly shown = computed(() =>
    links[this.edition.name].filter(({ needs }) => !needs || isOn(this.settings()[needs])),
  );

  constructor() {
    // Must cover the icons named in the link table, in camel case here and dashed there: bagHandle
    // serves 'bag-handle'. A new link with another icon needs its entry here too.
    addIcons({ albums, bagHandle, balloon, beer, compass, megaphone, mic, moon });
  }

  protected open({ route }: Link): void {
    // This is the one route that gets the outlet's location as a parameter; the others are opened
    // without any.
    const namesOutlet = route === 'explore-people2';
    void this.places.open(route, namesOutlet ? { k_location: this.here.location } : undefined);
  }
}

import { Component, booleanAttribute, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  bag,
  bagOutline,
  chatbubbles,
  chatbubblesOutline,
  home,
  homeOutline,
  mic,
  person,
  personOutline,
  trophy,
  trophyOutline,
} from 'ionicons/icons';
import { map } from 'rxjs';
import { keyboardHeight$ } from '../../device/keyboard';
import { WayToSongs } from './way-to-songs';

export interface Tab {
  /** Its route, below that of the shell. */
  path: string;
  label: string;
  icon: 'home' | 'bag' | 'trophy' | 'chatbubbles' | 'person';
  disabled?: boolean;
  /** Something there waits to be seen. */
  dot?: boolean;
}

/** The tabs at the foot of the outlet's pages, with the way onto the stage in their middle. */
@Component({
  selector: 'app-tab-bar',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './tab-bar.html',
  styleUrl: './tab-bar.css',
  host: { '[class.away]': 'typing()' },
})
export class TabBar {
  readonly tabs = input.required<Tab[]>();
  /** The path of the tab that is open. */
  readonly open = input('');
  readonly showSing = input(true);
  /** Only the open tab is named. */
  readonly sparing = input(false, { transform: booleanAttribute });
  readonly choose = output<string>();

  protected readonly way = inject(WayToSongs);

  /** The keyboard needs the room. */
  protected readonly typing = toSignal(keyboardHeight$.pipe(map((height) => height > 0)));

  constructor() {
    addIcons({ bag, bagOutline, chatbubbles, chatbubblesOutline, home, homeOutline });
    addIcons({ mic, person, personOutline, trophy, trophyOutline });
  }
}

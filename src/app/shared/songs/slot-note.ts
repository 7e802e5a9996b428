import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { disc, flash, gift, people, swapHorizontal, trophy } from 'ionicons/icons';
import { Gems } from '../payments/gems';
import { SpecialSlot, slotNames, specialSlot } from './special-slot';

const icons: Record<SpecialSlot, string> = {
  express: 'flash',
  challenge: 'trophy',
  gift: 'gift',
  transfer: 'people',
  change: 'swap-horizontal',
  party: 'disc',
};

/** Says what a song is chosen for when that is no ordinary place: its kind, for whom it is, and what it costs. */
@Component({
  selector: 'app-slot-note',
  imports: [Gems, IonIcon, TranslatePipe],
  template: `
    @if (slot(); as slot) {
      <p>
        <ion-icon [name]="icons[slot]" aria-hidden="true" />
        <span>
          <strong>{{ names[slot] | translate }}</strong>
          @if (friend()) {
            {{ 'song-queue.for {{name}}' | translate: { name: friend() } }}
          }
        </span>
        @if (price() !== undefined) {
          <strong class="price"><app-gems [amount]="price()!" /></strong>
        }
      </p>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    :host(:empty) {
      display: none;
    }
    p {
      display: flex;
      align-items: center;
      gap: 10px;
      min-height: 48px;
      padding: 8px 16px;
      border: 1px solid var(--line);
      border-radius: var(--corner-s);
      background: var(--card);
    }
    span {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }
    ion-icon {
      flex: none;
      font-size: 1.25rem;
      color: var(--accent);
    }
    .price {
      flex: none;
    }
  `,
})
export class SlotNote {
  readonly type = input.required<string>();
  readonly gslot = input(false);
  /** Somebody else who sings there. */
  readonly friend = input<string>();

  /** In gems; undefined while it is not known. */
  readonly price = input<number>();

  protected readonly names = slotNames;
  protected readonly icons = icons;
  protected readonly slot = computed(() => specialSlot(this.type(), this.gslot()));

  constructor() {
    addIcons({ disc, flash, gift, people, swapHorizontal, trophy });
  }
}

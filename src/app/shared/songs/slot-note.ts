import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { Gems } from '../payments/gems';
import { SlotKind, slotKinds } from '../outlet/slot-kinds';

/** Says what a song is chosen for when that is no ordinary place: its kind, for whom it is, and what it costs. */
@Component({
  selector: 'app-slot-note',
  imports: [Gems, IonIcon, TranslatePipe],
  template: `
    @if (slot()?.title; as title) {
      <p>
        <ion-icon [icon]="slot()?.icon" aria-hidden="true" />
        <span>
          <strong>{{ title | translate }}</strong>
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
  readonly kind = input.required<SlotKind | undefined>();
  /** Somebody else who sings there. */
  readonly friend = input<string>();

  /** In gems; undefined while it is not known. */
  readonly price = input<number>();

  protected readonly slot = computed(() => {
    const kind = this.kind();
    return kind && slotKinds[kind];
  });
}

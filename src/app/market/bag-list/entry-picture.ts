/*
 * Draws an entry as a square tile: the type chooses the sign, the look chooses the colours, and
 * the quantity stands in a corner. The look becomes the class of the host, so a new look needs a
 * :host rule of the same name; "normal" has none and keeps the base colours. Pages around it set
 * the sign's size and the corner's offset through --sign and --edge.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { carOutline, extensionPuzzle, flash, qrCode, scan, ticket } from 'ionicons/icons';
import { BagEntry } from './samples';

/**
 * Each name used here must also be registered in the constructor, where it is written in camel
 * case: extensionPuzzle is found as "extension-puzzle".
 */
const signs: Record<string, string | undefined> = {
  pass: 'flash',
  fragment: 'extension-puzzle',
  voucher: 'ticket',
  frame: 'scan',
  qrscan: 'qr-code',
  delivery: 'car-outline',
};

/** A thing of the bag in its colours, with how many of it there are. */
@Component({
  selector: 'app-entry-picture',
  imports: [IonIcon],
  template: `
    <ion-icon [name]="sign()" aria-hidden="true" />
    @if (entry().quantity; as quantity) {
      <b class="figures">x{{ quantity }}</b>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      place-items: center;
      width: 100%;
      aspect-ratio: 1;
      border: 2px solid var(--line);
      border-radius: var(--corner-m);
      background: var(--raised);
      font-size: var(--sign, 2.5rem);
      color: var(--text-2);
    }
    :host(.express) {
      border-color: #f2628b;
      background: linear-gradient(150deg, #f2628b, #55173f);
      color: #fff;
    }
    :host(.fragment) {
      border-color: #ffc94d;
      background: linear-gradient(150deg, #ffc94d, #7a4630);
      color: #fff;
    }
    :host(.frame) {
      border-color: #45c7e8;
      background: linear-gradient(150deg, #45c7e8, #2e2a7a);
      color: #fff;
    }
    b {
      position: absolute;
      right: var(--edge, 8px);
      bottom: var(--edge, 6px);
      padding: 1px 8px;
      border-radius: 999px;
      background: var(--room);
      font-size: 0.8125rem;
    }
  `,
  host: { '[class]': 'entry().look' },
})
export class EntryPicture {
  /**
   * A quantity that is missing or 0 shows no count; 4 shows "x4".
   */
  readonly entry = input.required<BagEntry>();
  /**
   * A type without a sign of its own gets the ticket.
   */
  protected readonly sign = computed(() => signs[this.entry().type] ?? 'ticket');

  constructor() {
    addIcons({ carOutline, extensionPuzzle, flash, qrCode, scan, ticket });
  }
}

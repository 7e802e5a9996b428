import { Component, input } from '@angular/core';
import { Picture } from '../../ui/picture';
import { TransferReceiver } from './receivers';

/** Somebody who can get gems. */
@Component({
  selector: 'button[appReceiverRow]',
  imports: [Picture],
  template: `
    <ui-picture [src]="appReceiverRow().picture" [name]="appReceiverRow().name" />
    <span>
      <strong class="one-line">{{ appReceiverRow().name }}</strong>
      @if (appReceiverRow().phone; as phone) {
        <span class="second small-text figures">{{ phone }}</span>
      }
    </span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 14px;
      width: 100%;
      min-height: var(--row);
      padding-block: 8px;
      text-align: start;
    }
    span {
      min-width: 0;
    }
  `,
  host: { type: 'button' },
})
export class ReceiverRow {
  readonly appReceiverRow = input.required<TransferReceiver>();
}

import { Component, input } from '@angular/core';
import { Picture } from '../../ui/picture';
import { TransferReceiver } from './receivers';

/** Somebody who can get gems. */
@Component({
  selector: 'app-receiver-row',
  imports: [Picture],
  template: `
    <ui-picture [src]="receiver().picture" [name]="receiver().name" />
    <span>
      <strong class="one-line">{{ receiver().name }}</strong>
      @if (receiver().phone; as phone) {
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
})
export class ReceiverRow {
  readonly receiver = input.required<TransferReceiver>();
}

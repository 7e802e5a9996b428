import { Component, input } from '@angular/core';
import { Picture } from '../../ui/picture';
import { TransferReceiver } from './receivers';

/** Somebody who can get gems. What is projected tells the guest more of them. */
@Component({
  selector: 'app-receiver-row',
  imports: [Picture],
  template: `
    <ui-picture [src]="receiver().picture" [name]="receiver().name" />
    <span>
      <strong class="one-line">{{ receiver().name }}</strong>
      <span class="second small-text figures"><ng-content /></span>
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

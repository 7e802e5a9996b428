import { DatePipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { PartyRoom } from './room';
import { PartyPipe } from './words';

/** When and where a party is. */
@Component({
  selector: 'app-room-facts',
  imports: [DatePipe, PartyPipe],
  template: `
    <span>
      <i class="second small-text">{{ 'Time' | party }}</i> <b class="figures">{{ room().time }}</b>
    </span>
    <span>
      <i class="second small-text">{{ 'Date' | party }}</i>
      <b class="figures">{{ room().date | date: form() }}</b>
    </span>
    <span>
      <i class="second small-text">{{ 'Location' | party }}</i> <b>{{ room().location }}</b>
    </span>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: auto auto minmax(0, 1fr);
      gap: 20px;
      text-align: start;
    }
    span {
      display: grid;
      gap: 2px;
      align-content: start;
    }
    i {
      font-style: normal;
    }
    b {
      font-weight: 600;
    }
  `,
})
export class RoomFacts {
  readonly room = input.required<Partial<PartyRoom>>();
  readonly form = input('dd/MM/yy');
}

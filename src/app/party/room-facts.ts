/*
 * Shows a party's time, date and location side by side, wrapping where space is short; the time is
 * printed as stored, the date goes through the date pipe.
 */
import { DatePipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { PartyRoom } from './room';
import { TranslatePipe } from '@ngx-translate/core';

/** When and where a party is. */
@Component({
  selector: 'app-room-facts',
  imports: [DatePipe, TranslatePipe],
  template: `
    <span>
      <i class="second small-text">{{ 'party.Time' | translate }}</i> <b class="figures">{{ room().time }}</b>
    </span>
    <span>
      <i class="second small-text">{{ 'party.Date' | translate }}</i>
      <b class="figures">{{ room().date | date: form() }}</b>
    </span>
    <span>
      <i class="second small-text">{{ 'party.Location' | translate }}</i> <b>{{ room().location }}</b>
    </span>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 8px 20px;
      text-align: start;
    }
    span {
      display: grid;
      gap: 2px;
      align-content: start;
    }
    span:last-child {
      flex: 1 1 min-content;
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
  /**
   * Partial, so a room may lack any of the three; its label then stands beside an empty value.
   */
  readonly room = input.required<Partial<PartyRoom>>();
  /**
   * The date pattern handed to the pipe. The default shortens the year to two digits; a parent may
   * pass "dd/MM/yyyy" for all four.
   */
  readonly form = input('dd/MM/yy');
}

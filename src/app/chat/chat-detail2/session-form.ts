/*
 * Lets a coach fill in place, day, time and price, and shows what share of the price they will
 * get. The fields write straight into coaching.draft, which belongs to the room and not to this
 * sheet, so a closed form keeps what was entered. The days and times on offer are counted from the
 * moment of opening, but the chosen time is checked against the clock. Sending goes through
 * coaching.invite().
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { FormField, form, min, required, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Clock } from '../../core/clock';
import { injectClose } from '../../core/overlays/sheets';
import { DateField } from '../../ui/date-field';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { Gem } from '../../ui/gem';
import { SheetHead } from '../../ui/sheet-head';
import { Coaching } from './coaching';
import { momentOf, nextSlot, slotsOf } from './session-time';

/** Where, when and for how much a coach offers a session. */
@Component({
  selector: 'app-session-form',
  imports: [DateField, DecimalPipe, Field, Form, FormField, Gem, SheetHead, Submit, TranslatePipe],
  template: `
    <form class="sheet" [uiForm]="fields" [send]="send">
      <ui-sheet-head [heading]="'angel.Vocal Coach Session' | translate" (closed)="close()" />
      <ui-field [label]="'angel.Location' | translate">
        <select [formField]="fields.location">
          <option value="">{{ 'angel.Select location' | translate }}</option>
          @for (outlet of coaching.outlets(); track outlet.id) {
            <option [value]="outlet.id">{{ outlet.name }}</option>
          }
        </select>
      </ui-field>
      <div class="when">
        <ui-date-field [label]="'angel.Date' | translate" [earliest]="today" [formField]="fields.date" />
        <ui-field [label]="'angel.Time' | translate">
          <select [formField]="fields.time">
            @for (slot of slots(); track slot) {
              <option [value]="slot">{{ slot }}</option>
            }
          </select>
        </ui-field>
      </div>
      <ui-field [label]="'angel.Price' | translate">
        <input
          type="number"
          inputmode="numeric"
          [placeholder]="'angel.Enter your asking price' | translate"
          [formField]="fields.price"
        />
      </ui-field>
      <p class="second">
        ~ {{ 'angel.You will get' | translate }}
        <strong class="figures">{{
          (coaching.draft().price ?? 0) * coaching.share() | number: '1.0-0'
        }}</strong>
        &ngsp;<ui-gem />
      </p>
      <button uiSubmit class="spot">{{ 'angel.Send' | translate }}</button>
    </form>
  `,
  styles: `
    .when {
      display: grid;
      grid-template-columns: minmax(0, 3fr) minmax(0, 2fr);
      gap: 12px;
    }
  `,
})
export class SessionForm {
  protected readonly coaching = inject(Coaching);
  readonly close = injectClose();

  private readonly clock = inject(Clock);
  /**
   * Read once, so that the list of times does not shift under the coach's finger while the sheet
   * is open.
   */
  private readonly opened = this.clock.now();
  /**
   * The day of the next slot, not always the current one: opened at 23:50, the earliest date is
   * tomorrow, since today has no quarter hour left.
   */
  protected readonly today = nextSlot(this.opened).date;
  /**
   * Follows the date in the draft: today gives the remaining quarter hours, a later day all of
   * them. An empty date is read as the day of opening.
   */
  protected readonly slots = computed(() => slotsOf(this.coaching.draft().date, this.opened));
  protected readonly fields = form(this.coaching.draft, (path) => {
    required(path.location, { message: 'angel.Location is required' });
    required(path.date, { message: 'angel.Date & Time is required' });
    validate(path.time, ({ value, valueOf }) => {
      // Takes the present time rather than opened. A sheet opened at 20:10 still lists 20:15, but
      // a check made at 20:16 turns it down. An empty date gives NaN, which is never greater, so
      // it fails here as well.
      const isToCome = momentOf(valueOf(path.date), value()) > this.clock.now();
      return isToCome ? undefined : { kind: 'past', message: 'angel.This time has passed' };
    });
    required(path.price, { message: 'angel.Asking price is required' });
    // A price of 0 passes and -1 does not; both rules share one message.
    min(path.price, 0, { message: 'angel.Asking price is required' });
  });

  constructor() {
    const { date, time } = this.coaching.draft();
    // The draft may be older than the sheet. If its time has come or gone by, Coaching is entered
    // again; a time still ahead is left as the coach chose it.
    if (momentOf(date, time) <= this.opened) this.coaching.enter();
  }

  protected readonly send = async () => {
    // The sheet closes when invite() reports success; otherwise it stays open with the draft as it
    // was.
    if (await this.coaching.invite()) await this.close();
    return undefined;
  };
}

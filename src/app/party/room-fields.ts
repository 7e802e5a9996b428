/*
 * Draws the inputs for a party draft and writes what is entered straight into the field tree that
 * the parent passes in. It keeps no copy and emits no event, so the parent reads the result from
 * its own draft. Content projected by the parent appears between the description and the occasion.
 * Gender has plain buttons instead of a bound control, so `toggle` sets its value by hand.
 */
import { Component, input } from '@angular/core';
import { FieldTree, FormField } from '@angular/forms/signals';
import { translatedChoices } from '../core/texts/translated-choices';
import { ChipField } from '../ui/chip-field';
import { Field } from '../ui/field';
import { genders, occasions, wordOf } from './room';
import { RoomDraft } from './room-draft';
import { TranslatePipe } from '@ngx-translate/core';

/** The fields of a party that is made or changed. What stands still, or is chosen once, is projected among them. */
@Component({
  selector: 'app-room-fields',
  imports: [ChipField, Field, FormField, TranslatePipe],
  template: `
    <ui-field [label]="'party.Title' | translate">
      <input autocomplete="off" [formField]="fields().party_title" />
    </ui-field>
    <ui-field [label]="'party.Description' | translate">
      <textarea rows="4" [formField]="fields().party_description"></textarea>
    </ui-field>
    <ng-content />
    <ui-chip-field
      [label]="'party.Occasion' | translate"
      [choices]="occasions()"
      [formField]="fields().occasion"
    />
    <h2>{{ 'party.Optional Settings' | translate }}</h2>
    <div role="group" [attr.aria-label]="'party.Gender' | translate">
      <span class="label">{{ 'party.Gender' | translate }}</span>
      @for (gender of genders; track gender) {
        <button
          type="button"
          [attr.aria-pressed]="gender === fields().gender().value()"
          (click)="toggle(gender)"
        >
          {{ wordOf(gender) | translate }}
        </button>
      }
    </div>
    <ui-field [label]="'party.Password' | translate">
      <input
        type="password"
        autocomplete="off"
        [placeholder]="'party.Maximum 6 characters' | translate"
        [formField]="fields().password"
      />
    </ui-field>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 20px;
    }
    h2 {
      font-size: 1.125rem;
    }
    .label {
      width: 100%;
      margin: 0;
    }
    div {
      display: flex;
      flex-wrap: wrap;
      gap: 10px;
    }
    button {
      min-height: 48px;
      padding: 8px 16px;
      border: 1px solid var(--line);
      border-radius: 24px;
      font-weight: 600;
      color: var(--text-2);
    }
    [aria-pressed='true'] {
      border-color: var(--accent);
      background: color-mix(in srgb, var(--accent) 16%, transparent);
      color: var(--text);
    }
  `,
})
export class RoomFields {
  /**
   * The parent's live form: typing here changes the parent's draft at once.
   */
  readonly fields = input.required<FieldTree<RoomDraft>>();
  /**
   * Pairs a stored value with its text key, such as "chill drink" with "party.chill drink", so the
   * record keeps the same words in whatever language the label is shown.
   */
  protected readonly occasions = translatedChoices(occasions.map((value) => [value, wordOf(value)]));
  protected readonly genders = genders;
  protected readonly wordOf = wordOf;

  /** A second tap lets everybody in again. */
  protected toggle(gender: string): void {
    // The writable signal of the gender field, so the update reaches the draft and the pressed
    // state of the buttons together.
    const { value } = this.fields().gender();
    // At most one gender is held. From empty, tapping "Female only" sets it, tapping "Male only"
    // replaces it, and tapping "Male only" again empties it.
    value.update((chosen) => (chosen === gender ? '' : gender));
  }
}

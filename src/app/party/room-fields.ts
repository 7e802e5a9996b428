import { Component, computed, inject, input } from '@angular/core';
import { FieldTree, FormField } from '@angular/forms/signals';
import { Languages } from '../core/texts/languages';
import { ChipField } from '../ui/chip-field';
import { Field } from '../ui/field';
import { occasions } from './room';
import { RoomDraft } from './room-draft';
import { PartyPipe, partyText } from './words';

/** The fields of a party that is made or changed. What stands still, or is chosen once, is projected among them. */
@Component({
  selector: 'app-room-fields',
  imports: [ChipField, Field, FormField, PartyPipe],
  template: `
    <ui-field [label]="'Title' | party">
      <input autocomplete="off" [formField]="fields().party_title" />
    </ui-field>
    <ui-field [label]="'Description' | party">
      <textarea rows="4" [formField]="fields().party_description"></textarea>
    </ui-field>
    <ng-content />
    <ui-chip-field [label]="'Occasion' | party" [choices]="occasions()" [formField]="fields().occasion" />
    <h2>{{ 'Optional Settings' | party }}</h2>
    <div role="group" [attr.aria-label]="'Gender' | party">
      <span class="label">{{ 'Gender' | party }}</span>
      @for (gender of ['Female only', 'Male only']; track gender) {
        <button
          type="button"
          [attr.aria-pressed]="gender === fields().gender().value()"
          (click)="toggle(gender)"
        >
          {{ gender | party }}
        </button>
      }
    </div>
    <ui-field [label]="'Password' | party">
      <input
        type="password"
        autocomplete="off"
        [placeholder]="'Maximum 6 characters' | party"
        [formField]="fields().password"
      />
    </ui-field>
  `,
  styles: `
    :host {
      display: grid;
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
  private readonly languages = inject(Languages);

  readonly fields = input.required<FieldTree<RoomDraft>>();
  protected readonly occasions = computed(() =>
    occasions.map((value) => ({ value, label: partyText(value, this.languages.current()) })),
  );

  /** A second tap lets everybody in again. */
  protected toggle(gender: string): void {
    const { value } = this.fields().gender();
    value.update((chosen) => (chosen === gender ? '' : gender));
  }
}

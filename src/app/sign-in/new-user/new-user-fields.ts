/*
 * Draws the inputs for a new user's details and binds them to a field tree that the parent owns.
 * Nothing is stored or checked here: edits go straight into the parent's form, and its rules
 * decide. Heading and introduction come in as finished text, while the labels are translated here.
 */
import { Component, computed, input } from '@angular/core';
import { FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { ChoiceField } from '../../ui/choice-field';
import { DateField } from '../../ui/date-field';
import { Field } from '../../ui/field';
import { PhotoField } from '../../ui/photo-field';
import { NewUser } from './new-user';

/** Asks for picture, name, gender and birth date. What it holds stands below the picture. */
@Component({
  selector: 'app-new-user-fields',
  imports: [ChoiceField, DateField, Field, FormField, PhotoField, TranslatePipe],
  template: `
    <header>
      <h1>{{ heading() }}</h1>
      <p class="second">{{ intro() }}</p>
    </header>
    <ui-photo-field [round]="true" [person]="user().name().value()" [formField]="user().picture" />
    <ng-content />
    <ui-field [label]="'register.name' | translate">
      <input autocomplete="nickname" [formField]="user().name" />
    </ui-field>
    <ui-choice-field
      [label]="'room-edit.Gender' | translate"
      [choices]="genders()"
      [formField]="user().gender"
    />
    <ui-date-field [label]="'swal.DOB' | translate" [formField]="user().dob" />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 20px;
    }
    header {
      text-align: center;
    }
    p {
      margin-top: 6px;
    }
  `,
})
export class NewUserFields {
  readonly user = input.required<FieldTree<NewUser>>();
  readonly heading = input('');
  readonly intro = input('');

  /**
   * These are signals, so the choices below are made anew when a translation changes.
   */
  private readonly female = translate('explore-people2.Female');
  private readonly male = translate('explore-people2.Male');
  private readonly other = translate('explore-people2.Others');
  /**
   * The values are those of `NewUser.gender` and stay the same in every language; only the labels
   * are translated. The empty gender is not among the choices, so `required` holds the form back
   * until one is picked.
   */
  protected readonly genders = computed(() => [
    { value: 'Female', label: this.female() as string },
    { value: 'Male', label: this.male() as string },
    { value: 'Other', label: this.other() as string },
  ]);
}

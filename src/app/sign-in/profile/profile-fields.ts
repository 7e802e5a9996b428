/*
 * Lays out a heading, the picture with its upload button, and the inputs for name, gender and
 * birth date. What the guest enters goes straight into the signals of the injected Profile, and
 * the same signals feed the display, so there is no copy to keep in step. Content that the page
 * projects appears between the picture and the name. Nothing is checked for completeness or sent
 * from here.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { camera } from 'ionicons/icons';
import { DateField } from '../../ui/date-field';
import { Field } from '../../ui/field';
import { Picture } from '../../ui/picture';
import { Segment } from '../../ui/segment';
import { Profile } from './profile';

/** Asks for the page's `Profile`: picture, name, gender and birth date. */
@Component({
  selector: 'app-profile-fields',
  imports: [DateField, Field, IonIcon, Picture, Segment, TranslatePipe],
  template: `
    <header>
      <h1>{{ heading() }}</h1>
      <p class="second">{{ intro() }}</p>
    </header>
    <div class="picture">
      <ui-picture [src]="profile.shownPicture()" [name]="profile.name()" />
      <button
        type="button"
        class="round"
        [attr.aria-label]="'swal.Upload Photo' | translate"
        (click)="profile.uploadPhoto()"
      >
        <ion-icon name="camera" aria-hidden="true" />
      </button>
    </div>
    <ng-content />
    <ui-field [label]="'register.name' | translate">
      <input
        autocomplete="nickname"
        [maxLength]="longest"
        [value]="profile.name()"
        (input)="profile.name.set($any($event.target).value)"
      />
      <span class="count figures" aria-hidden="true">{{ profile.name().length }} / {{ longest }}</span>
    </ui-field>
    <div>
      <span class="label" aria-hidden="true">{{ 'room-edit.Gender' | translate }}</span>
      <ui-segment
        [label]="'room-edit.Gender' | translate"
        [choices]="genders()"
        [value]="profile.gender()"
        (valueChange)="profile.gender.set($any($event))"
      />
    </div>
    <ui-date-field [label]="'swal.DOB' | translate" [(value)]="profile.dob" />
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
    .picture {
      position: relative;
      align-self: center;
      --size: 140px;
    }
    ui-picture {
      box-shadow:
        0 0 0 4px var(--room),
        0 0 0 6px var(--accent),
        0 0 60px -6px var(--spot-from);
    }
    .picture button {
      position: absolute;
      right: -4px;
      bottom: -2px;
      border: 3px solid var(--room);
      background: var(--text);
      color: var(--room);
      box-sizing: content-box;
    }
    .count {
      padding-inline: 8px 16px;
      font-size: var(--size-small);
      color: var(--text-3);
    }
  `,
})
export class ProfileFields {
  /**
   * Has to be the instance that the page reads when it sends: a second one provided closer to
   * these fields would leave the page's own empty.
   */
  protected readonly profile = inject(Profile);

  /**
   * Printed without the translate pipe, as is the intro, so the page passes text that is already
   * translated.
   */
  readonly heading = input('');
  readonly intro = input('');

  /**
   * Limits the input and is the right-hand figure of the counter: a name of seven letters shows 7
   * / 20. It restricts typing only; a longer name that the page puts into Profile is not cut.
   */
  protected readonly longest = 20;
  /**
   * A signal, like the two below, so the choices are rebuilt when the translated text changes.
   */
  private readonly female = translate('explore-people2.Female');
  private readonly male = translate('explore-people2.Male');
  private readonly other = translate('explore-people2.Others');
  /**
   * The value goes into Profile untranslated and only the label is shown. Values must match the
   * Gender type by hand, because $any in the template hides a mismatch from the compiler.
   */
  protected readonly genders = computed(() => [
    { value: 'Female', label: this.female() as string },
    { value: 'Male', label: this.male() as string },
    { value: 'Other', label: this.other() as string },
  ]);

  constructor() {
    // Makes the icon known under the name that ion-icon asks for in the template.
    addIcons({ camera });
  }
}

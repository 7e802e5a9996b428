/*
 * Shows the current photo on a button, and a tap on it asks `Photos` for another. What comes back
 * goes into the `value` model, from which the button draws itself anew and which the parent's form
 * can read. Three looks share that button: a round picture, a wide image, or a line of text while
 * there is no value.
 */
import { Component, inject, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { camera } from 'ionicons/icons';
import { oneAtATime } from '../core/one-at-a-time';
import { Photos } from '../core/photos/photos';
import { Fault } from './fault';
import { Picture } from './picture';

/**
 * A photo from the camera or the library. It is stored only when the form is sent: `Photos.addressOf` does that. A
 * `round` one is of a `person`.
 */
@Component({
  selector: 'ui-photo-field',
  imports: [Fault, IonIcon, Picture, TranslatePipe],
  template: `
    <button
      type="button"
      [attr.aria-label]="label() || ('swal.Upload Photo' | translate)"
      [disabled]="disabled()"
      (click)="take()"
    >
      @if (round()) {
        <ui-picture [src]="value()" [name]="person()" />
      } @else if (value()) {
        <img [src]="value()" alt="" />
      } @else {
        <span>{{ label() || ('swal.Upload Photo' | translate) }}</span>
      }
      <i aria-hidden="true"><ion-icon name="camera" /></i>
    </button>
    <ui-fault [label]="label()" />
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      position: relative;
      display: grid;
      place-items: center;
      width: 100%;
      min-height: 132px;
      border: 1px dashed var(--line);
      border-radius: var(--corner-m);
      background: var(--card);
    }
    img {
      width: 100%;
      max-height: 280px;
      border-radius: inherit;
      object-fit: cover;
    }
    span {
      padding: 14px 60px;
      font-weight: 600;
      color: var(--text-2);
    }
    i {
      position: absolute;
      right: 8px;
      bottom: 8px;
      display: grid;
      place-items: center;
      width: var(--touch);
      height: var(--touch);
      border-radius: 50%;
      background: var(--text);
      font-size: 1.375rem;
      color: var(--room);
    }
    :host(.person) {
      --size: 140px;
      display: grid;
      justify-items: center;
    }
    :host(.person) button {
      width: var(--size);
      height: var(--size);
      border: 0;
      border-radius: 50%;
    }
    :host(.person) ui-picture {
      box-shadow:
        0 0 0 4px var(--room),
        0 0 0 6px var(--accent),
        0 0 60px -6px var(--spot-from);
    }
    :host(.person) i {
      right: -7px;
      bottom: -5px;
      border: 3px solid var(--room);
    }
  `,
  host: { '[class.person]': 'round()' },
})
export class PhotoField {
  private readonly photos = inject(Photos);

  /** The address of a stored picture, or the new photo itself. */
  readonly value = model('');
  /**
   * Left empty, the button is named by the general upload text instead, while the fault below
   * still gets the empty label.
   */
  readonly label = input('');
  readonly disabled = input(false);
  /**
   * Takes precedence over the value: even without a photo a `ui-picture` is drawn, which then
   * falls back to the first letter of `person`. When this is false, `person` is not read.
   */
  readonly round = input(false);
  readonly person = input('');

  /**
   * The fallback reads the value when the attempt fails, not when the button is tapped. With
   * 'a.jpg' in place, a failure sets 'a.jpg' once more, which a signal takes as no change, so
   * nobody is told of it.
   */
  protected readonly take = oneAtATime(async () => {
    // Without a new photo, because the guest cancelled or was told why, the last one stays.
    this.value.set(await this.photos.take().catch(() => this.value()));
  });

  constructor() {
    addIcons({ camera });
  }
}

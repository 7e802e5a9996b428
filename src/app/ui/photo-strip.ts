/*
 * Turns the image files that the guest picks into smaller JPEG pictures and appends them to the
 * `value` model, from which the strip is drawn. A transparent file input covers the square with
 * the plus, so a tap there opens the picker. Its change event starts `add`, which works through
 * the files one by one and reports those that cannot be drawn.
 */
import { Component, inject, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add } from 'ionicons/icons';
import { Dialogs } from '../core/overlays/dialogs';
import { bounded, redraw } from '../core/photos/pictures';
import { Fault } from './fault';

/** They are sent in the request itself. */
const photoSide = 1280;

/** Any number of photos, side by side, after the way to add some. */
@Component({
  selector: 'ui-photo-strip',
  imports: [Fault, IonIcon],
  template: `
    <span class="label">{{ label() }}</span>
    <div class="photos">
      <label>
        <ion-icon name="add" aria-hidden="true" />
        <input
          type="file"
          accept="image/*"
          multiple
          [disabled]="disabled()"
          [attr.aria-label]="label()"
          (change)="add($event)"
        />
      </label>
      @for (picture of value(); track $index) {
        <img [src]="picture" alt="" />
      }
    </div>
    <ui-fault [label]="label()" />
  `,
  styles: `
    :host {
      display: block;
    }
    .photos {
      display: flex;
      gap: 10px;
      margin-inline: calc(-1 * var(--side));
      padding-inline: var(--side);
      overflow-x: auto;
      scrollbar-width: none;
    }
    .photos label,
    img {
      flex: none;
      width: 92px;
      height: 92px;
      border-radius: var(--corner-s);
    }
    .photos label {
      position: relative;
      display: grid;
      place-items: center;
      border: 1px dashed var(--line);
      background: var(--card);
      font-size: 1.75rem;
      color: var(--accent);
    }
    .photos label:has(:focus-visible) {
      outline: 2px solid var(--accent);
    }
    input {
      position: absolute;
      inset: 0;
      opacity: 0;
    }
    img {
      object-fit: cover;
    }
  `,
})
export class PhotoStrip {
  private readonly dialogs = inject(Dialogs);

  readonly value = model<string[]>([]);
  readonly label = input('');
  readonly disabled = input(false);

  constructor() {
    addIcons({ add });
  }

  /**
   * Each file is waited for before the next one begins, so the photos keep the order of the
   * picker. One that fails is left out and the others still follow: of three files with a broken
   * second, the first and the third are added.
   */
  protected async add({ target }: Event): Promise<void> {
    const picker = target as HTMLInputElement;
    // Copied into an array first, because emptying the picker below also empties its own list of
    // files.
    const files = [...(picker.files ?? [])];
    // Emptied, it tells of the same file when that is chosen again.
    picker.value = '';
    for (const file of files) {
      const source = URL.createObjectURL(file);
      try {
        const photo = await redraw(source, (size) => bounded(size, photoSide, photoSide), 'image/jpeg', 0.85);
        // A new array, because a signal compares by identity and would not notice a push into the
        // old one.
        this.value.update((photos) => [...photos, photo]);
      } catch {
        // Not waited for, so the next files go on while the message is open.
        void this.dialogs.message({ icon: 'error', text: 'tabs.This is no picture' });
      } finally {
        // Only after the redrawing has ended, well or not: until then the address is needed, and
        // without this the browser would hold the file as long as the document lives.
        URL.revokeObjectURL(source);
      }
    }
  }
}

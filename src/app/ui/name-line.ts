/*
 * Shows a name with its mark and emblems, purely from its inputs. The mark's icon comes from
 * first-icons, so this line does not draw on the package's module of all icons.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { Emblem, Emblems } from './emblems';
import { checkmarkCircle } from './first-icons';

/** Somebody's name, and beside or below it what they have earned. */
@Component({
  selector: 'ui-name-line',
  imports: [Emblems, IonIcon, TranslatePipe],
  template: `
    <span class="name">
      <strong class="one-line">{{ name() }}</strong>
      @if (verified()) {
        <ion-icon name="checkmark-circle" [attr.aria-label]="'home2.Verified singer' | translate" />
      }
    </span>
    @if (emblems().length) {
      <ui-emblems [emblems]="emblems()" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: var(--align, start);
      gap: 0 8px;
      line-height: 1.5rem;
    }
    .name {
      display: flex;
      align-items: center;
      gap: 6px;
      max-width: 100%;
    }
    /* Until the person is known. */
    strong:empty {
      width: 7em;
      height: 1em;
      border-radius: 6px;
      background: var(--line);
    }
    ion-icon {
      flex: none;
      color: #58b7ff;
    }
  `,
})
export class NameLine {
  /**
   * While it is undefined or empty the strong element has no text and is drawn as a grey bar. A
   * blank beside the interpolation would end that, as :empty then no longer matches.
   */
  readonly name = input<string>();
  readonly verified = input(false);
  readonly emblems = input<readonly Emblem[]>([]);

  constructor() {
    // The template finds it as checkmark-circle, the dashed form of this key.
    addIcons({ checkmarkCircle });
  }
}

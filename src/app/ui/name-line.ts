import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from './first-icons';

/** The picture of something that a person has earned. */
export interface Emblem {
  picture: string;
  label?: string;
  /** Stands as a figure beside the picture. */
  level?: number;
  /** Left out where something else stands below the name. */
  minor?: boolean;
}

/** Somebody's name and emblems. What finds no room in the line is not shown in part; alone, it takes two lines. */
@Component({
  selector: 'ui-name-line',
  imports: [IonIcon, TranslatePipe],
  template: `
    <strong>{{ name() }}</strong>
    @if (verified()) {
      <ion-icon name="checkmark-circle" [attr.aria-label]="'home2.Verified singer' | translate" />
    }
    @for (emblem of emblems(); track $index) {
      <span class="emblem" [class.minor]="emblem.minor">
        <img [src]="emblem.picture" [alt]="emblem.label ?? ''" />
        @if (emblem.level) {
          <span class="figures" aria-hidden="true">{{ emblem.level }}</span>
        }
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: var(--align, start);
      gap: 0 6px;
      height: 1.5rem;
      overflow: hidden;
      line-height: 1.5rem;
    }
    :host(:only-child) {
      height: auto;
      max-height: 3rem;
    }
    :host(:not(:only-child)) .minor {
      display: none;
    }
    strong {
      flex: none;
      max-width: 100%;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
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
    /* A level stays beside its picture when the line breaks. */
    .emblem {
      display: flex;
      flex: none;
      gap: 3px;
    }
    .figures {
      font: 700 0.8125rem/1.5rem var(--body);
      color: var(--text-2);
    }
    img {
      flex: none;
      height: 18px;
      margin-block: calc((1.5rem - 18px) / 2);
      max-width: 64px;
      object-fit: contain;
    }
  `,
})
export class NameLine {
  readonly name = input<string>();
  readonly verified = input(false);
  readonly emblems = input<readonly Emblem[]>([]);

  constructor() {
    addIcons({ checkmarkCircle });
  }
}

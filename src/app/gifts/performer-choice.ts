/*
 * Shows the singers as a row of radio buttons and writes the pick into chosen, which a parent can
 * bind both ways. A singer's button stores the uid, the button for everybody stores whatever all
 * holds, so one string carries either choice. The checked mark is derived from chosen alone and
 * follows it when the parent sets it too.
 */
import { Component, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { people } from 'ionicons/icons';
import { isForAll } from '../shared/gifts/recipients';
import { Performer } from '../shared/outlet/stage-entry';
import { Picture } from '../ui/picture';

/** Whom of the singers a gift is for, or all of them. It has the same room for one as for many. */
@Component({
  selector: 'app-performer-choice',
  imports: [IonIcon, Picture, TranslatePipe],
  template: `
    <h2 id="performers">{{ heading() | translate }}</h2>
    <div role="radiogroup" aria-labelledby="performers">
      @if (isForAll(all()) || !singers().length) {
        <button
          type="button"
          role="radio"
          [attr.aria-checked]="chosen() === all()"
          (click)="chosen.set(all())"
        >
          <span class="all">
            @for (singer of singers().slice(0, 2); track singer.uid) {
              <ui-picture [src]="singer.picture" [name]="singer.name" />
            } @empty {
              <ion-icon name="people" aria-hidden="true" />
            }
          </span>
          <span class="one-line">{{ 'explore-people2.All' | translate }}</span>
        </button>
      }
      @for (singer of singers(); track singer.uid) {
        <button
          type="button"
          role="radio"
          [attr.aria-checked]="chosen() === singer.uid"
          (click)="chosen.set(singer.uid)"
        >
          <ui-picture [src]="singer.picture" [name]="singer.name" />
          <span class="one-line">{{ singer.name }}</span>
        </button>
      }
    </div>
  `,
  styles: `
    h2 {
      font-size: var(--size-heading);
    }
    div {
      display: flex;
      gap: 6px;
      margin: -8px calc(-1 * var(--side)) 0;
      padding: 16px calc(var(--side) - 6px) 0;
      overflow-x: auto;
      scrollbar-width: none;
    }
    button {
      display: grid;
      flex: none;
      justify-items: center;
      gap: 6px;
      width: 76px;
      padding: 6px 2px;
      font-size: 0.8125rem;
      color: var(--text-2);
    }
    ui-picture {
      --size: 54px;
    }
    ui-picture,
    .all {
      border-radius: 50%;
      box-shadow: 0 0 0 3px transparent;
      transition: box-shadow var(--quick);
    }
    .all {
      position: relative;
      display: block;
      width: 54px;
      height: 54px;
      background: var(--raised);
    }
    .all ui-picture {
      --size: 30px;
      position: absolute;
      top: 6px;
      left: 6px;
      box-shadow: none;
    }
    .all ui-picture + ui-picture {
      inset: auto 6px 6px auto;
    }
    ion-icon {
      padding: 15px;
      font-size: 1.5rem;
    }
    [aria-checked='true'] {
      font-weight: 700;
      color: var(--text);
    }
    [aria-checked='true'] > ui-picture,
    [aria-checked='true'] > .all {
      box-shadow:
        0 0 0 3px var(--accent),
        0 0 22px -2px var(--accent);
    }
    .one-line {
      max-width: 100%;
    }
  `,
})
export class PerformerChoice {
  /**
   * Tracked by uid, so a uid must not occur twice. With no singers, the button for everybody still
   * appears, with an icon in place of the first two faces. With singers it appears only if
   * isForAll accepts all, so a lone singer named there is not offered twice.
   */
  readonly singers = input.required<Performer[]>();
  /** What stands for everybody; for one singer, that singer. */
  readonly all = input.required<string>();
  /**
   * Nothing here picks a first value: a button is checked once this equals its uid or all.
   */
  readonly chosen = model('');
  /**
   * A translation key, not finished text, since the template sends it through the translate pipe.
   */
  readonly heading = input('gifts2.Select Performer');

  /**
   * Templates reach only members of their class, so the imported function has to be held here.
   */
  protected readonly isForAll = isForAll;

  constructor() {
    // The template asks for the icon by name, which works only after it has been registered.
    addIcons({ people });
  }
}

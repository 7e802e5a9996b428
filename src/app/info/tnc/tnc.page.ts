/*
 * Shows a fixed English heading and, below it, a text read once from the realtime database. In the
 * China edition the database is not asked and the text stays empty. A missing record or a failed
 * read also ends as an empty string, so the page has no error state of its own.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkDone } from 'ionicons/icons';
import { catchError, defer, map, of } from 'rxjs';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { PageHeader } from '../../ui/page-header';

/** The terms of the membership, in English in every language. The China edition has none. */
@Component({
  selector: 'app-tnc',
  imports: [IonContent, IonIcon, PageHeader],
  template: `
    <ui-page-header backLabel="BACK" (back)="close()" />
    <ion-content>
      <div class="column" lang="en">
        <ion-icon name="checkmark-done" aria-hidden="true" />
        <h1>Membership Terms &amp; Conditions</h1>
        <p class="second">{{ text() }}</p>
        <p class="foot small-text">Made by KARVIO</p>
      </div>
    </ion-content>
  `,
  styles: `
    ion-icon {
      align-self: center;
      font-size: 4.5rem;
      color: var(--accent);
    }
    h1 {
      padding-bottom: 18px;
      border-bottom: 1px solid var(--line);
      text-align: center;
    }
    .second {
      white-space: pre-line;
    }
    .foot {
      text-align: center;
      color: var(--text-3);
    }
  `,
})
export class TncPage {
  private readonly database = inject(RealtimeDatabase);
  readonly close = injectClose();

  /**
   * Subscribes at once, while the fields are initialised, so `database` has to be declared above
   * it. The initial value keeps the signal a string until the read has finished.
   */
  protected readonly text = toSignal(inject(Edition).is('china') ? of('') : this.read(), {
    initialValue: '',
  });

  constructor() {
    addIcons({ checkmarkDone });
  }

  private read() {
    // Starts the read on subscription and turns its promise into an observable, so that a failure
    // reaches catchError. Without that, toSignal would throw the error again whenever the template
    // reads the text.
    return defer(() => this.database.get<{ content?: string }>(dbPath('viptnc'))).pipe(
      map((terms) => terms?.content ?? ''),
      catchError(() => of('')),
    );
  }
}

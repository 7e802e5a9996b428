import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { catchError, defer, map, of } from 'rxjs';
import { supportEmail } from '../../../environments/environment';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { PageHeader } from '../../ui/page-header';

interface Section {
  title: string;
  description?: string[];
}

/**
 * The terms of use, in English in every language: the house's own notice, what the operators of the country add to it,
 * and how songs, gems and goods are taken back.
 */
@Component({
  selector: 'app-terms2',
  imports: [IonContent, PageHeader],
  templateUrl: './terms2.page.html',
  styles: `
    .column {
      gap: 14px;
    }
    h1 + p {
      margin-top: 4px;
    }
    h2 {
      margin-top: 10px;
    }
    p,
    ul {
      color: var(--text-2);
      overflow-wrap: anywhere;
    }
    ul {
      padding-left: 1.2em;
      list-style: disc;
    }
    hr {
      width: 100%;
      margin: 18px 0 4px;
      border: 0;
      border-top: 1px solid var(--line);
    }
  `,
})
export class Terms2Page {
  private readonly database = inject(RealtimeDatabase);
  private readonly edition = inject(Edition);
  readonly close = injectClose();

  protected readonly isChina = this.edition.is('china');
  protected readonly supportEmail = supportEmail;
  protected readonly sections = toSignal(this.isChina ? of([]) : this.ofCountry(), { initialValue: [] });

  private ofCountry() {
    const path = dbPath('terms', this.edition.country());
    return defer(() => this.database.getChildren<Section>(path)).pipe(
      map((children) =>
        children.map(({ value: { title, description = [] } }) => ({
          title,
          description: Object.values(description),
        })),
      ),
      catchError(() => of([])),
    );
  }
}

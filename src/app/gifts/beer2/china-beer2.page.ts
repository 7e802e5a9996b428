/*
 * Lists the packages offered for the country in `Here` as buttons and walks a tapped one through
 * its purchase. The tap hands id and amount to `choosePackage`, which asks for consent, sends the
 * order and then branches on the outcome: a refusal leads to another page, a lost one is told to
 * the guest, and otherwise a thank-you appears and the app goes home. While there are no packages
 * to list, a placeholder shows the state of loading and lets the guest ask again.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { TextByLanguage } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { countryGemName } from '../../shared/payments/gems';
import { tellUnpaid } from '../../shared/payments/tell-unpaid';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';

/**
 * The id goes back with the order just as it came, number or string. The amount serves the tile
 * and the question but is not part of the order. Without a description in the current language the
 * tile has no caption.
 */
interface TreatPackage {
  id: number | string;
  thumbnail: string;
  description?: TextByLanguage;
  amount: number;
}

/** A treat for the whole room. */
@Component({
  selector: 'app-china-beer2',
  imports: [DecimalPipe, Gem, IonContent, PageHeader, Placeholder, TranslatePipe],
  template: `
    <ui-page-header heading="霸屏" (back)="places.back()" />
    <ion-content>
      <div class="column">
        <p class="second">{{ 'beer.desc' | translate }}</p>
        <div class="treats">
          @for (treat of treats.value(); track treat.id) {
            <button type="button" (click)="choosePackage(treat.id, treat.amount)">
              <img [src]="treat.thumbnail" alt="" loading="lazy" />
              @if (treat.description?.[language()]; as description) {
                <strong>{{ description }}</strong>
              }
              <span class="figures"><ui-gem />{{ treat.amount | number: '1.0-0' }}</span>
            </button>
          } @empty {
            <ui-placeholder [state]="treats.state()" (again)="treats.again()" />
          }
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    .treats {
      display: grid;
      gap: 14px;
    }
    @media (min-width: 501px) {
      .treats {
        grid-template-columns: 1fr 1fr;
      }
    }
    button {
      display: grid;
      justify-items: center;
      gap: 8px;
      padding: 14px;
      border-radius: var(--corner-l);
      background: var(--card);
      transition: transform var(--quick);
    }
    button:active {
      transform: scale(0.97);
    }
    img {
      height: 185px;
      max-width: 100%;
      object-fit: contain;
    }
    .figures {
      display: inline-flex;
      align-items: center;
      gap: 6px;
      padding: 8px 18px;
      border-radius: 999px;
      background: var(--raised);
      font-weight: 700;
    }
  `,
})
export class ChinaBeer2Page {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly onceHere = injectOnceHere();
  private readonly here = inject(Here);
  private readonly gemName = countryGemName();
  private readonly translate = inject(TranslateService);
  protected readonly language = inject(Languages).current;
  protected readonly places = inject(Places);

  /**
   * The country is read inside the callback, so a repeated load asks for the country of that
   * moment. The id is the key by which the template tracks the tiles and also what is ordered.
   */
  protected readonly treats = loading(() =>
    this.backend
      .read('/user/getBeerPackages', { country: this.here.country })
      .pipe(map((treats) => soundRecords<TreatPackage>(treats, 'id'))),
  );

  protected readonly choosePackage = oneAtATime(async (id: number | string, amount: number) => {
    const spend = this.translate.instant('swal.Spend');
    // The sentence is put together here because the amount stands between two translated pieces;
    // title and button go to the dialog as keys.
    const text =
      spend + amount + this.translate.instant('swal.K Gem to warm up the crowd', { kgem: this.gemName() });
    const question = { title: 'swal.Beer treat', text, yes: 'swal.Treat everybody' };
    // Declining ends it here, before anything has been sent.
    if (!(await this.dialogs.confirm({ icon: 'warning', ...question }))) return;
    // Read after the answer, so the order carries the location of that moment and not that of the
    // tap.
    const { location } = this.here;
    const outcome = await this.backend.send('/user/buyBeerPackages', { location, id }, { cover: true });
    if (outcome.is === 'refused') return this.onceHere(() => this.places.open('package2'));
    if (outcome.is === 'lost') return tellUnpaid(outcome, this.dialogs);
    // Not awaited, so going home does not hang on the guest dismissing the message.
    void this.dialogs.message({ icon: 'success', title: 'swal.Thank you for the treat' });
    this.onceHere(() => this.places.goHome());
  });
}

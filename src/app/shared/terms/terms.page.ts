import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { of, switchMap } from 'rxjs';
import { supportEmail } from '../../../environments/environment';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { Check } from '../../ui/check';
import { FormattedText } from '../../ui/formatted-text';
import { PageHeader } from '../../ui/page-header';
import { TermsType, termsTypes } from './terms';
import { TermsTexts } from './terms-texts';

/** What stands around a text that does not bring its own heading. */
interface Frame {
  heading: string;
  updated: string;
  asksConsent?: boolean;
  /** Instead of a text of the operator. */
  steps?: string[];
}

const frames: Partial<Record<TermsType, Frame>> = {
  s2e: { heading: 'terms.Sing to Earn Policy', updated: 'terms.March 20, 2023', asksConsent: true },
  kstar: { heading: 'terms.KSTAR Policy', updated: 'terms.March 30, 2023' },
};

const chinaDeletion: Frame = {
  heading: 'terms.Data Deletion Policy',
  updated: 'terms.October 31, 2022',
  steps: ['terms.deletion step 1', 'terms.deletion step 2', 'terms.deletion step 3'],
};

/** One of the operator's terms or policies. */
@Component({
  selector: 'app-terms',
  imports: [IonContent, TranslatePipe, Check, FormattedText, PageHeader],
  templateUrl: './terms.page.html',
})
export class TermsPage {
  private readonly edition = inject(Edition);
  private readonly texts = inject(TermsTexts);
  /** As a sheet, it hands back whether the user agreed. */
  readonly close = injectClose<boolean>();

  /** Another value, as an address may bring it, shows nothing. */
  readonly type = input(undefined, { transform: (type?: string) => termsTypes.find((one) => one === type) });

  protected readonly supportEmail = supportEmail;
  protected readonly frame = computed(() => {
    const type = this.type();
    if (type === 'deletion' && this.edition.is('china')) return chinaDeletion;
    return type && frames[type];
  });
  protected readonly text = toSignal(
    toObservable(this.type).pipe(switchMap((type) => (type ? this.texts.text(type) : of('')))),
    { initialValue: '' },
  );
}

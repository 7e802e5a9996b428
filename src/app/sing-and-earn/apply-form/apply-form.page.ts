import { Component, computed, effect, inject } from '@angular/core';
import { FormField, form, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { createPipe } from 'imask';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { injectClose } from '../../core/overlays/sheets';
import { BankListEntry } from '../../core/records/settings';
import { Guest } from '../../core/user/guest';
import { translatedChoices } from '../../core/texts/translated-choices';
import { ChoiceField } from '../../ui/choice-field';
import { DateField } from '../../ui/date-field';
import { draftOf } from '../../ui/draft-of';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { FormattedText } from '../../ui/formatted-text';
import { PageHeader } from '../../ui/page-header';
import { Applications } from '../applications';
import { BankField } from '../bank-field';
import { countryContract, filledContract } from '../contract';
import { DocumentPhoto } from '../document-photo';
import { SignatureField } from '../signature-field';
import { draftFrom, onePageFields, pathFor } from './one-page-form';

/** The application to the programme that pays singers, on one page. */
@Component({
  selector: 'app-apply-form',
  imports: [
    BankField,
    ChoiceField,
    DateField,
    DocumentPhoto,
    Field,
    Form,
    FormField,
    FormattedText,
    IonContent,
    PageHeader,
    SignatureField,
    Submit,
    TranslatePipe,
  ],
  templateUrl: './apply-form.page.html',
  styles: `
    .contract {
      max-height: 33vh;
      padding: 16px;
      border-radius: var(--corner-m);
      overflow-y: auto;
      background: var(--card);
    }
  `,
})
export class ApplyFormPage {
  private readonly applications = inject(Applications);
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  private readonly settings = inject(Guest).country;
  protected readonly back = injectClose(this.edition.tab('singearn'));

  private readonly last = this.applications.current;
  protected readonly draft = draftOf(computed(() => draftFrom(this.last())));
  protected readonly fields = form(this.draft, (path) => {
    for (const field of [path.front, path.selfie, path.name, path.number, path.dob]) required(field);
    required(path.back, { when: ({ valueOf }) => valueOf(path.kind) === 'nric' });
    if (this.edition.country() === 'hongkong')
      for (const field of [path.bankCard, path.phone, path.address, path.signature]) required(field);
  });
  protected readonly isCard = computed(() => this.draft().kind === 'nric');
  protected readonly kinds = translatedChoices([
    ['nric', 'apply-form.nric'],
    ['passport', 'apply-form.passport'],
  ]);
  protected readonly contract = filledContract(
    countryContract(),
    computed(() => {
      const { name, number: ic, address, phone } = this.draft();
      return { name, ic, address, phone };
    }),
  );

  constructor() {
    this.applications.refresh('page');
    effect(() => {
      const { number, phone } = this.draft();
      const mask = this.isCard() && this.settings().NRIC_format;
      const masked = mask ? createPipe({ mask })(number) : number;
      if (masked !== number) this.fields.number().value.set(masked);
      if (/\D/.test(phone)) this.fields.phone().value.set(phone.replace(/\D/g, ''));
    });
  }

  protected shows(part: string): boolean {
    return isOn(this.settings().kyc?.[part]);
  }

  protected takeBank({ name_en, name_cn = '' }: BankListEntry): void {
    this.draft.update((draft) => ({ ...draft, bankName: name_en, bankNameZh: name_cn }));
  }

  protected readonly applyKSTA = async () => {
    const { name } = this.edition;
    const draft = this.draft();
    const last = this.last();
    const isSent = await this.applications.submit({
      path: pathFor(last, name),
      signature: draft.signature,
      fieldsWith: (link) => onePageFields(draft, link, this.edition.country(), name, last),
      multipart: name === 'international',
    });
    if (isSent) await this.nav.navigateRoot(this.edition.tab('singearn'));
  };
}

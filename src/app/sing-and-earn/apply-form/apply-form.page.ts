/*
 * Lets the guest fill in an application on one page and sends it, whether it is a first one or a
 * change to the last. The draft starts from the current application through draftFrom, and the
 * form built on it settles which fields are required or locked. The words, the contract's values
 * and the number's shape are computed from that draft and follow the guest's choices. On sending,
 * pathFor picks the path and onePageFields builds the body from the same last application, and
 * only a success leads on to the singearn tab.
 */
import { Component, computed, inject, viewChildren } from '@angular/core';
import { FormField, disabled, form, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { injectClose } from '../../core/overlays/sheets';
import { BankListEntry } from '../../core/records/settings';
import { Guest } from '../../core/user/guest';
import { translatedChoices } from '../../core/texts/translated-choices';
import { Check } from '../../ui/check';
import { ChoiceField } from '../../ui/choice-field';
import { DateField } from '../../ui/date-field';
import { draftOf } from '../../ui/draft-of';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { FormattedText } from '../../ui/formatted-text';
import { PageHeader } from '../../ui/page-header';
import { Shape, digits } from '../../ui/shape';
import { Applications } from '../applications';
import { BankField } from '../bank-field';
import { countryContract, filledContract } from '../contract';
import { DocumentPhoto } from '../document-photo';
import { documentNumber } from '../shapes';
import { SignatureField } from '../signature-field';
import { draftFrom, onePageFields, pathFor, wordsFor } from './one-page-form';

/** The application to the programme that pays singers, on one page. */
@Component({
  selector: 'app-apply-form',
  imports: [
    BankField,
    Check,
    ChoiceField,
    DateField,
    DocumentPhoto,
    Field,
    Form,
    FormField,
    FormattedText,
    IonContent,
    PageHeader,
    Shape,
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
  private readonly close = injectClose(this.edition.tab('singearn'));

  private readonly photos = viewChildren(DocumentPhoto);
  protected readonly isUploading = computed(() => this.photos().some((photo) => photo.isBusy()));
  private readonly last = this.applications.current;
  protected readonly draft = draftOf(computed(() => draftFrom(this.last())));
  /**
   * The schema function runs once, when the form is made, so the plain ifs on country and edition
   * are settled then. A condition that can change while the guest types has to stand in a
   * function, as in when and disabled.
   */
  protected readonly fields = form(this.draft, (path) => {
    for (const field of [path.front, path.selfie, path.name, path.number, path.dob]) required(field);
    // Switching from nric to passport lifts this rule at once, so a passport needs no back.
    required(path.back, { when: ({ valueOf }) => valueOf(path.kind) === 'nric' });
    if (this.edition.country() === 'hongkong')
      for (const field of [path.bankCard, path.phone, path.address, path.signature]) required(field);
    // One busy photo is enough to lock these fields; they open again when no photo is busy.
    if (this.edition.is('china'))
      for (const field of [path.phone, path.name, path.number, path.address, path.account])
        disabled(field, () => this.isUploading());
  });
  protected readonly isCard = computed(() => this.draft().kind === 'nric');
  protected readonly kinds = translatedChoices([
    ['nric', this.edition.country() === 'hongkong' ? 'apply-form.hkid' : 'apply-form.nric'],
    ['passport', 'apply-form.passport'],
  ]);
  protected readonly words = computed(() => wordsFor(this.draft().kind, this.edition.country()));
  /**
   * The contract wants number under the name ic. The computed gives it a new set of values
   * whenever the draft changes.
   */
  protected readonly contract = filledContract(
    countryContract(),
    computed(() => {
      const { name, number: ic, address, phone } = this.draft();
      return { name, ic, address, phone };
    }),
  );

  protected readonly keepNumber = computed(() =>
    documentNumber(this.draft().kind, this.settings().NRIC_format),
  );
  /**
   * A template reaches only the members of its class, so the imported function is put on it.
   */
  protected readonly digits = digits;

  constructor() {
    this.applications.refresh('page');
  }

  protected shows(part: string): boolean {
    return isOn(this.settings().kyc?.[part]);
  }

  protected takeBank({ name_en, name_cn = '' }: BankListEntry): void {
    // A bank without name_cn sets bankNameZh to an empty string, so that of a bank chosen earlier
    // does not stay beside the new bankName.
    this.draft.update((draft) => ({ ...draft, bankName: name_en, bankNameZh: name_cn }));
  }

  protected async leave(): Promise<void> {
    if (await this.applications.mayLeave(this.fields)) await this.close();
  }

  protected readonly applyKSTA = async () => {
    const { name } = this.edition;
    const { phone, address } = this.fields;
    // An untouched blank is no answer, because draftFrom leaves phone and address empty even after
    // an earlier application. An address typed and then erased is dirty and goes as an empty
    // string; one never touched goes as undefined.
    const draft = {
      ...this.draft(),
      phone: phone().dirty() ? phone().value() : undefined,
      address: address().dirty() ? address().value() : undefined,
    };
    // Read once before submit begins, so the path and the number in the body speak of the same
    // application even if current changes in the meantime.
    const last = this.last();
    const isSent = await this.applications.submit({
      path: pathFor(last, name),
      signature: draft.signature,
      // The body is built when submit calls back with the link, which goes in as the signature. It
      // uses the copy of the draft taken above, so later typing does not get in.
      fieldsWith: (link) => onePageFields(draft, link, this.edition.country(), name, last),
      multipart: name === 'international',
    });
    if (isSent) await this.nav.navigateRoot(this.edition.tab('singearn'));
  };
}

/*
 * Leads the guest through the steps that the country has switched on, and sends one draft at the
 * end. The index points into the computed list of steps, and the current step decides which kinds,
 * photos and fields are offered and whether the guest may go on. All steps write to the same
 * draft, so going back keeps what was entered. Two effects watch over it: one moves view and focus
 * after a change of step, the other clears the city when its state changes. On the last step, next
 * submits in place of moving on.
 */
import {
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  effect,
  inject,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { FormField, disabled, form } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { goBack } from '../../core/navigation/go-back';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { beginAt } from '../../core/overlays/last-focus';
import { Sheets } from '../../core/overlays/sheets';
import { BankListEntry } from '../../core/records/settings';
import { Guest } from '../../core/user/guest';
import { Terms } from '../../shared/terms/terms';
import { CalmTap } from '../../ui/calm-tap';
import { Check } from '../../ui/check';
import { DateField } from '../../ui/date-field';
import { Field } from '../../ui/field';
import { PageHeader } from '../../ui/page-header';
import { Shape, ShapeOf } from '../../ui/shape';
import { Applications } from '../applications';
import { BankField } from '../bank-field';
import { DocumentPhoto } from '../document-photo';
import { Localities } from '../localities';
import { documentNumber, latinName, taxNumber } from '../shapes';
import { SignatureField } from '../signature-field';
import { allows, emptyDraft, enabledSteps, kycFields, isComplete } from './steps';

const paths = { international: '/api/insertkstaapply', china: '/user/applyS2E' };
/**
 * The sheet's code is loaded only when showTnc opens it.
 */
const contract = () => import('../contract-sheet').then((m) => m.ContractSheet);

/** The application to the programme that pays singers, step by step. */
@Component({
  selector: 'app-apply-form2',
  imports: [
    BankField,
    CalmTap,
    Check,
    DateField,
    DocumentPhoto,
    Field,
    FormField,
    IonContent,
    PageHeader,
    Shape,
    SignatureField,
    TranslatePipe,
  ],
  templateUrl: './apply-form2.page.html',
  styleUrl: './apply-form2.page.css',
})
export class ApplyForm2Page {
  private readonly applications = inject(Applications);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  protected readonly localities = inject(Localities);
  private readonly nav = inject(NavController);
  private readonly sheets = inject(Sheets);
  private readonly terms = inject(Terms);
  private readonly settings = inject(Guest).country;
  protected readonly isChina = this.edition.is('china');

  protected readonly draft = signal(emptyDraft);
  protected readonly fields = form(this.draft, (path) => {
    // A branch means nothing without its bank, so it stays locked until bankName is filled.
    disabled(path.branch, ({ valueOf }) => !valueOf(path.bankName));
  });

  protected readonly steps = computed(() => enabledSteps(this.settings().kycProcess, this.edition.name));
  protected readonly index = signal(0);
  /**
   * This is undefined when no step is switched on, which is why its readers allow for a missing
   * step. The index must not fall below 0, since at(-1) would give the last step.
   */
  protected readonly step = computed(() => this.steps().at(this.index()));
  /**
   * With three steps this holds at index 2. With none it compares 0 to -1 and stays false, so next
   * cannot submit an empty process.
   */
  protected readonly isLast = computed(() => this.index() === this.steps().length - 1);
  private readonly papers = viewChildren(DocumentPhoto);
  /** A photo that is on its way would be lost with its step. */
  private readonly isUploading = computed(() => this.papers().some((photo) => photo.isBusy()));
  /**
   * True holds the guest on this step. State and city are excused where the country has no states
   * to choose from. asksForState is declared further down, which works because a computed runs
   * only when it is first read.
   */
  protected readonly rests = computed(() => {
    const step = this.step();
    const unasked = this.asksForState() ? [] : (['state', 'city'] as const);
    return !step || this.isUploading() || !isComplete(step, this.draft(), this.edition.name, unasked);
  });

  /**
   * China offers nric and passport whatever the step's options say, and no certificate. Elsewhere
   * the options decide, and nric and citizen_cert carry the same label, so with both active only
   * the value tells them apart.
   */
  protected readonly kinds = computed(() => {
    const { option } = this.step() ?? {};
    const offers = (kind: 'nric' | 'citizen_cert' | 'passport') => isOn(option?.[kind]?.active);
    return [
      { value: 'nric', label: 'apply-form2.Locals', isOffered: this.isChina || offers('nric') },
      {
        value: 'citizen_cert',
        label: 'apply-form2.Locals',
        isOffered: !this.isChina && offers('citizen_cert'),
      },
      { value: 'passport', label: 'apply-form2.Foreigner', isOffered: this.isChina || offers('passport') },
    ].filter(({ isOffered }) => isOffered);
  });
  protected readonly keepNumber = computed(() =>
    documentNumber(this.draft().kind, this.step()?.checkList?.['id']?.imask_format),
  );
  protected readonly keepTin = taxNumber;
  protected readonly hasWrongTin = signal(false);
  /**
   * What is offered has to agree with hasPhotos in steps, or a guest could be held for a photo
   * that has no place. A card gets all three, a passport front and selfie, and a certificate
   * outside China the front alone. With no kind chosen yet the back is offered too.
   */
  protected readonly photos = computed(() => {
    const { kind } = this.draft();
    const isCard = kind === 'nric';
    const isCertificate = kind === 'citizen_cert';
    // China gets no examples; the empty object lets the lookups below give undefined.
    const example = (!this.isChina && this.step()?.example) || {};
    return {
      front: {
        label: isCard
          ? 'apply-form2.Front photo'
          : isCertificate
            ? 'apply-form2.Citizen Certificate'
            : 'apply-form2.Front passport photo',
        example: isCard ? example['front_photo'] : example['front_passport'],
      },
      back: isCard || !kind ? { example: example['back_photo'] } : undefined,
      selfie:
        isCard || kind === 'passport' || this.isChina
          ? {
              label: isCard
                ? 'apply-form2.Selfie with your ID Card'
                : 'apply-form2.Selfie with your passport',
              example: isCard ? example['selfie_photo'] : example['selfie_passport'],
            }
          : undefined,
    };
  });

  protected readonly states = loading(
    (country: string) => this.localities.statesOf(country),
    this.localities.country,
  ).value;
  /**
   * The draft holds only the state's name, while citiesOf takes the whole entry, so it is looked
   * up in the loaded list. Until that list is there, or while no name matches, the computed is
   * undefined.
   */
  protected readonly cities = loading(
    (state) => this.localities.citiesOf(state),
    computed(() => this.states()?.find(({ name }) => name === this.draft().state)),
  ).value;

  /** A country without a list of its states has none to choose. */
  protected readonly asksForState = computed(() => this.states()?.length !== 0);

  private readonly content = viewChild.required(IonContent);

  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    // Starting from the present index keeps the first render from scrolling or taking the focus.
    let shown = this.index();
    // This waits for the render because the new step's heading has to be in the page before the
    // focus can go to it.
    afterRenderEffect(() => {
      const index = this.index();
      if (index === shown) return;
      shown = index;
      void this.content().scrollToTop();
      // What was pressed has gone with its step.
      beginAt(host.querySelector('.column h1')!);
    });
    // A city belongs to its state.
    let state = '';
    // The effect runs on every change of the draft, not just of the state. Comparing with the
    // remembered state keeps typing elsewhere from clearing the city, and ends the extra run that
    // clearing it sets off.
    effect(() => {
      const chosen = this.draft().state;
      if (chosen !== state) this.fields.city().value.set('');
      state = chosen;
    });
  }

  protected allows(field: string): boolean {
    const step = this.step();
    return !!step && allows(step, field);
  }

  /** What the guest types keeps a form where the country asks for one. */
  protected keeps(field: string): boolean {
    return isOn(this.step()?.checkList?.[field]?.imask_trigger);
  }

  /**
   * Whatever latinName returns is what stays in the field. If it differs from what was typed, the
   * guest is told why, except in China.
   */
  protected readonly keepName: ShapeOf = (typed, before) => {
    const name = latinName(typed, before);
    if (name !== typed && !this.isChina)
      this.dialogs.toast({ message: 'singearn.Only English text is allowed', color: 'danger' });
    return name;
  };

  /**
   * The choice itself is the answer to this step, so it moves on without passing through next.
   */
  protected selectLocality(kind: string): void {
    this.fields.kind().value.set(kind);
    this.index.update((index) => index + 1);
  }

  protected takeBank({ name_en, name_cn = '' }: BankListEntry): void {
    this.draft.update((draft) => ({ ...draft, bankName: name_en, bankNameZh: name_cn }));
  }

  protected checkerTin(): void {
    const { tin } = this.draft();
    // A filled number must begin with a letter and end with a digit: IG123 passes, 12345 does not.
    // An empty one is not called wrong here; isComplete asks for it where it is needed.
    this.hasWrongTin.set(!!tin && !/^[a-z].*\d$/i.test(tin));
    if (this.hasWrongTin()) this.dialogs.toast({ message: 'singearn.Tin Check', color: 'danger' });
  }

  protected readTerms(): void {
    void this.terms.open('policy');
  }

  protected showTnc(): void {
    void this.sheets.open(contract);
  }

  /**
   * Before the last step this only moves on. On the last it submits, and if that does not succeed
   * the guest stays there with the draft as it was.
   */
  protected readonly next = oneAtATime(async () => {
    if (!this.isLast()) return this.index.update((index) => index + 1);
    const { name } = this.edition;
    const isSent = await this.applications.submit({
      path: paths[name],
      signature: this.draft().signature,
      fieldsWith: (signature) => kycFields(this.draft(), signature, this.edition.country(), name),
    });
    if (isSent) await this.nav.navigateBack(this.edition.tab('singearn'));
  });

  /** China's guests leave from every step. */
  protected async back(): Promise<void> {
    if (this.isUploading()) return;
    // At index 0, and in China at any index, going back means leaving, and mayLeave has to agree
    // first.
    if (this.index() && !this.isChina) this.index.update((index) => index - 1);
    else if (await this.applications.mayLeave(this.fields))
      await goBack(this.nav, this.edition.path('apply-kstar'));
  }
}

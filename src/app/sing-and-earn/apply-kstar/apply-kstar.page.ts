/*
 * Shows how the guest's application stands and which papers the country asks for, and leads on to
 * the form or back. The application and its state are signals of the shared Applications service.
 * Its status decides the outcome shown, the lock and the label of the button, and that label in
 * turn decides what startVerify() does. The service is asked to refresh when the user record
 * changes, and on demand through again().
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  cameraOutline,
  cardOutline,
  checkmark,
  close,
  documentTextOutline,
  hourglassOutline,
  idCardOutline,
  lockClosed,
  lockOpen,
  paperPlaneOutline,
  personOutline,
} from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { DayPipe } from '../../core/texts/day';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { StageLight } from '../../ui/stage-light';
import { Applications } from '../applications';

/**
 * Icon names are the kebab-case form of those registered in the constructor: idCardOutline is
 * found as "id-card-outline". An icon used here has to be registered there too.
 */
const papers = {
  ic: { label: 'apply-kstar.ic', icon: 'id-card-outline' },
  citizen: { label: 'apply-kstar.citizen', icon: 'id-card-outline' },
  tin: { label: 'apply-kstar.tin', icon: 'document-text-outline' },
  selfie: { label: 'apply-kstar.selfie', icon: 'camera-outline' },
  personal: { label: 'apply-kstar.personal', icon: 'person-outline' },
  bank: { label: 'apply-kstar.bank', icon: 'card-outline' },
  paypal: { label: 'apply-kstar.paypal', icon: 'card-outline' },
};
/**
 * Only countries that differ from the default list in the page need an entry.
 */
const asked: Record<string, (keyof typeof papers)[]> = {
  malaysia: ['ic', 'tin', 'selfie', 'personal', 'bank'],
  australia: ['citizen', 'personal', 'paypal'],
};

/**
 * Keyed by the status exactly as the record spells it, capital included. A status without an entry
 * is shown as declined, so a further one needs its own line here.
 */
const outcomes: Record<string, { text: string; icon: string; tone: string }> = {
  Pending: { text: 'apply-kstar.Successful / Decline', icon: 'hourglass-outline', tone: '' },
  Complete: { text: 'apply-kstar.Successful', icon: 'checkmark', tone: 'done' },
};
/**
 * Stands for "Rejected" and whatever else is not listed above; outcome also gives it while there
 * is no application.
 */
const declined = { text: 'apply-kstar.Declined', icon: 'close', tone: 'wrong' };

/** The door to the programme that pays singers: what one needs, and how the own application stands. */
@Component({
  selector: 'app-apply-kstar',
  imports: [DayPipe, IonContent, IonIcon, PageHeader, Placeholder, StageLight, TranslatePipe],
  templateUrl: './apply-kstar.page.html',
  styleUrl: './apply-kstar.page.css',
})
export class ApplyKstarPage {
  private readonly applications = inject(Applications);
  private readonly edition = inject(Edition);
  private readonly places = inject(Places);
  protected readonly back = injectClose(this.edition.tab('singearn'));
  protected readonly scrolled = signal(0);

  protected readonly application = this.applications.current;
  protected readonly state = this.applications.state;
  /**
   * The country is read once, as the page is made, so the list does not follow a later change.
   */
  protected readonly papers = (
    asked[this.edition.country()] ?? (['ic', 'selfie', 'personal', 'bank'] as const)
  ).map((name) => papers[name]);
  /**
   * A complete application is not enough: the record must name a bank as well. Without an
   * application both are undefined and it stays locked.
   */
  protected readonly isUnlocked = computed(() => {
    const { status, bank_name } = this.application() ?? {};
    return status === 'Complete' && !!bank_name;
  });
  protected readonly outcome = computed(() => outcomes[this.application()?.status ?? ''] ?? declined);
  protected readonly submitted = computed(() => {
    // A missing date becomes NaN and so an invalid Date, just as an unreadable one does; both end
    // as undefined, so readers get a valid date or none.
    const date = new Date(this.application()?.date ?? NaN);
    return isNaN(date.getTime()) ? undefined : date;
  });
  /** Whoever was turned down may try again. */
  protected readonly action = computed(() => {
    const application = this.application();
    if (!application) return 'apply-kstar.Verify Now';
    return application.status === 'Rejected' ? 'apply-kstar.Verify Again' : 'apply-kstar.Done';
  });

  /**
   * toObservable() needs an injection context, hence the constructor, and its stream ends with the
   * page. It also emits the value that is there at the start, so opening the page already causes a
   * refresh.
   */
  constructor() {
    addIcons({ cameraOutline, cardOutline, checkmark, close, documentTextOutline, hourglassOutline });
    addIcons({ idCardOutline, lockClosed, lockOpen, paperPlaneOutline, personOutline });
    // A new record may tell of a decision.
    toObservable(this.edition.user.signal).subscribe(() => this.applications.refresh('page'));
  }

  protected again(): void {
    this.applications.refresh('page');
  }

  protected startVerify(): void {
    // The translation key doubles as the state: "Done" means that there is an application and it
    // was not rejected. Changing the key in action alone would send those guests to the form
    // again.
    if (this.action() === 'apply-kstar.Done') void this.back();
    else void this.places.open('apply-form2');
  }
}

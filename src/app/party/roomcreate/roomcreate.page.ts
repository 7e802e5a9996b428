/*
 * Gathers the parts of a new party and, once nothing is lacking, opens the payment sheet for its
 * package. Title, description, occasion, gender and password live in the form's draft, while date,
 * time, outlet, package and seat are signals of their own. The outlet must be chosen before the
 * package, and changing it discards the package. `create` doesn't store the party; it checks the
 * parts and hands a purchase to the sheet.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward, location } from 'ionicons/icons';
import { format, formatISO } from 'date-fns';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { Franchise } from '../../core/records/settings';
import { translatedChoices } from '../../core/texts/translated-choices';
import { Purchase } from '../../shared/payments/purchase';
import { ChipField } from '../../ui/chip-field';
import { DateField } from '../../ui/date-field';
import { Field } from '../../ui/field';
import { PageHeader } from '../../ui/page-header';
import { PackageCard } from '../package-card';
import { PartyPackage, isClosed, priceText } from '../party-package';
import { newDraft, roomRules } from '../room-draft';
import { RoomFields } from '../room-fields';
import { TranslatePipe } from '@ngx-translate/core';
import { missingIn } from './missing';

/** Parties begin in the evening. */
const earliestTime = '17:00';

/** A guest plans a party: where, when, with what on the table, and for whom. */
@Component({
  selector: 'app-roomcreate',
  imports: [
    ChipField,
    DateField,
    Field,
    IonContent,
    IonIcon,
    PackageCard,
    PageHeader,
    TranslatePipe,
    RoomFields,
  ],
  templateUrl: './roomcreate.page.html',
  styleUrl: './roomcreate.page.css',
})
export class ChinaRoomcreatePage {
  private readonly dialogs = inject(Dialogs);
  private readonly sheets = inject(Sheets);
  protected readonly places = inject(Places);

  /**
   * The first occasion is already chosen in `newDraft`.
   */
  private readonly draft = signal(newDraft);
  protected readonly fields = form(this.draft, roomRules);

  protected readonly today = formatISO(new Date(), { representation: 'date' });
  protected readonly date = signal(this.today);
  /**
   * The later of now and the earliest time: at 14:20 the field starts with 17:00, at 19:05 with
   * 19:05.
   */
  protected readonly time = signal(latestOf(format(new Date(), 'HH:mm'), earliestTime));
  protected readonly earliestTime = earliestTime;
  protected readonly outlet = signal<Franchise | undefined>(undefined);
  protected readonly chosen = signal<PartyPackage | undefined>(undefined);
  /**
   * Worked out anew when either the date or the outlet changes.
   */
  protected readonly checkdate = computed(() => isClosed(this.date(), this.outlet()?.notday));

  protected readonly seat = signal('');
  /**
   * `Number` lets both 1 and "1" count as offering the seat.
   */
  protected readonly offersSeat = computed(() => Number(this.chosen()?.vipseat) === 1);
  protected readonly seats = translatedChoices([
    ['Normal Seating', 'party.Normal Seating'],
    ['VIP Seating', 'party.VIP Seating'],
  ]);

  protected readonly chooseLocation = oneAtATime(async () => {
    const page = () => import('../countries/countries.page').then((m) => m.ChinaCountriesPage);
    const outlet = await this.sheets.open(page, { karvio: this.outlet() });
    // Closing the sheet without a choice keeps the present outlet and package.
    if (!outlet) return;
    // Every outlet has packages of its own.
    if (outlet.name !== this.outlet()?.name) this.chosen.set(undefined);
    this.outlet.set(outlet);
  });

  protected readonly choosePackage = oneAtATime(async () => {
    const outlet = this.outlet();
    // The package sheet is opened with the outlet's name, so there is nothing to list without one.
    if (!outlet) {
      const text = 'swal.Please select an outlet first';
      return this.dialogs.message({ icon: 'error', title: 'swal.Error', text });
    }
    const current = this.chosen();
    const page = () => import('../roompackage/roompackage.page').then((m) => m.ChinaRoompackagePage);
    // The package already taken is passed along only if there is one; otherwise both extra inputs
    // are left out entirely.
    const taken = await this.sheets.open(
      page,
      {
        location: outlet.name,
        country: 'china',
        ...(current ? { canNavigate: true, package_id: current.no } : {}),
      },
      { size: 'page' },
    );
    if (taken) this.chosen.set(taken);
  });

  protected readonly create = oneAtATime(async () => {
    const { party_title, occasion } = this.draft();
    // The keys must match those in `missingIn`, which reports the first empty one. Time isn't
    // among them because it starts out filled.
    const wanted = {
      party_title,
      date: this.date(),
      outlet: this.outlet(),
      package: this.chosen(),
      occasion,
    };
    const missing = missingIn(wanted);
    if (missing) return this.dialogs.message({ icon: 'error', ...missing });
    const page = () => import('./party-payment').then((m) => m.PartyPayment);
    // The package can't be undefined here: `missingIn` would have reported it, and nothing is
    // awaited in between.
    await this.sheets.open(page, { purchase: purchaseOf(this.chosen()!) });
  });

  constructor() {
    addIcons({ chevronForward, location });
  }

  /**
   * Writes the corrected time back into the input itself. If 17:00 is held and the guest enters
   * 15:30, the signal stays at 17:00 and notifies nobody, so the input would go on showing 15:30.
   */
  protected setTime(field: HTMLInputElement): void {
    this.time.set(latestOf(field.value, earliestTime));
    field.value = this.time();
  }
}

/**
 * Sorting as text is right only for zero-padded 24-hour times. An emptied input sorts first and so
 * yields the earliest time. At least one argument is needed.
 */
const latestOf = (...times: string[]): string => times.toSorted().at(-1)!;

/**
 * The amount is in hundredths. 19.99 * 100 falls just short of 1999 in floating point, and
 * rounding mends it; the tiny addition makes 1.005 come out as 101 instead of 100.
 */
function purchaseOf({ price_buy = 0, available_gateway = {} }: PartyPackage): Purchase {
  return {
    caller: 'party',
    type: 'newmembership',
    fields: {},
    amount: Math.round((price_buy + Number.EPSILON) * 100),
    price: priceText(price_buy),
    gateways: available_gateway,
  };
}

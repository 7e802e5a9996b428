/*
 * Offers the packages of one outlet and hands the chosen one back to whoever opened the page. The
 * outlet decides both what is loaded and which price each package carries. Choosing opens a detail
 * sheet on top; only when that returns a package does this page close with it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';
import { partyOutlet } from '../../../environments/environment';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { oneAtATime } from '../../core/one-at-a-time';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { PartyPackage, priceAt, priceText } from '../party-package';
import { TranslatePipe } from '@ngx-translate/core';

/** The packages of an outlet. Closes with the one that the guest takes. */
@Component({
  selector: 'app-roompackage',
  imports: [IonContent, IonIcon, PageHeader, TranslatePipe, Placeholder],
  templateUrl: './roompackage.page.html',
  styleUrl: './roompackage.page.css',
})
export class ChinaRoompackagePage {
  private readonly backend = inject(Backend);
  private readonly sheets = inject(Sheets);
  readonly close = injectClose<PartyPackage | undefined>('china-roomlist');

  /** The name of the outlet. */
  readonly location = input<string>();
  readonly country = input<string>();
  /** The guest has a package already: that of this number. */
  readonly canNavigate = input(false);
  readonly package_id = input<number>();

  /**
   * An empty name falls back to the default outlet just as a missing one does.
   */
  private readonly outlet = computed(() => this.location() || partyOutlet);
  protected readonly loaded = loading(
    (location) =>
      this.backend.read<PartyPackage[]>('/api/usergetpartypackage', { location }, { verdict: 'ignored' }),
    this.outlet,
  );
  /**
   * The outlet's price replaces price_buy in a copy, so the loaded records stay as they came. The
   * list and the detail sheet can then both read the same field.
   */
  protected readonly packages = computed(() =>
    soundRecords<PartyPackage>(this.loaded.value(), 'no').map((offered) => ({
      ...offered,
      price_buy: priceAt(offered, this.outlet()),
    })),
  );

  protected readonly buyPackage = oneAtATime(async (offered: PartyPackage) => {
    const page = () =>
      import('../roompackagedetail/roompackagedetail.page').then((m) => m.ChinaRoompackagedetailPage);
    // The whole package travels as id, already with the outlet's price, so the sheet need not load
    // it. Closed without a choice, it yields nothing and the list stays open.
    const taken = await this.sheets.open(page, { id: offered }, { size: 'page' });
    // The guest sees what they have taken before it goes.
    if (taken) setTimeout(() => void this.close(taken), 1000);
  });

  constructor() {
    addIcons({ checkmarkCircle });
  }

  protected isSelected({ no }: PartyPackage): boolean {
    // Both sides become strings, so a number 7 matches a '7'. Without canNavigate nothing is
    // marked, whatever package_id holds.
    return this.canNavigate() && String(no) === String(this.package_id());
  }

  protected priceOf({ price_buy }: PartyPackage): string {
    // Formats only: the price was already set for the outlet in packages.
    return priceText(price_buy, this.country());
  }
}

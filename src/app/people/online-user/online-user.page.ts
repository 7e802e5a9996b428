/*
 * Lets the guest pick somebody at the outlet from a searchable list and closes with that entry.
 * The list comes from the caller, from the backend or from both: a list handed in is shown first,
 * and a request goes out only if it is empty or the guest asks. Both pass through the same
 * exclusions, then through the search, where each row is marked as available or not. Outside
 * China, what was loaded is also handed to the shared data service.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { refresh } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { Switch } from '../../core/records/settings';
import { ChinaDataService } from '../../core/session/china-data.service';
import { OnlineUserEntry } from '../../core/records/people';
import { settled } from '../../core/records/settled';
import { DataService } from '../../core/session/data.service';
import { isNamed } from '../../core/texts/is-named';
import { SlotKind } from '../../shared/outlet/slot-kinds';
import { GuestsHere } from '../../shared/people/guests-here';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';
import { SheetHead } from '../../ui/sheet-head';
import { isAvailable } from './online-user';

/** Whoever is at the outlet now. Closes with the one chosen, or with nothing. */
@Component({
  selector: 'app-online-user',
  imports: [IonContent, IonIcon, Picture, Placeholder, SearchField, SheetHead, TranslatePipe],
  templateUrl: './online-user.page.html',
  styleUrl: './online-user.page.css',
})
export class OnlineUserPage {
  private readonly china = inject(ChinaDataService);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guests = inject(GuestsHere);
  readonly close = injectClose<OnlineUserEntry>();

  /** Kept until the guest asks for another; without it the list is loaded at once. */
  readonly onlineUser = input<OnlineUserEntry[]>([]);
  /** The China edition asks its store instead. */
  readonly outletSetting = input<{ singer_verify?: Switch }>({});
  /** The kind of place that is booked. */
  readonly type = input<SlotKind>();
  /** Somebody who is not to choose from. */
  readonly selected_uid = input('');
  readonly includeYou = input(false);
  /** Also those who are not verified, whatever the outlet. */
  readonly anyone = input(false);
  readonly heading = input('');

  private readonly isChina = this.edition.is('china');
  private readonly chinaSetting = this.china.outletSettings.signal;
  /**
   * A setting that is missing or 0 means no check, and anyone switches the check off even where
   * the outlet asks for it.
   */
  private readonly verifies = computed(() => {
    const { singer_verify } = this.isChina ? this.chinaSetting() : this.outletSetting();
    return !!singer_verify && !this.anyone();
  });

  protected readonly keyword = signal('');
  private readonly asksAtOnce = computed(() => !this.onlineUser().length);
  private readonly isAsked = signal(false);
  /**
   * The condition ends in undefined, not false, while a list was handed in and nobody has asked
   * for another; that is when the given list is kept.
   */
  protected readonly loaded = loading(
    () => this.guests.read(),
    computed(() => this.isAsked() || this.asksAtOnce() || undefined),
  );
  private readonly here = computed(() => this.othersOf(this.loaded.value()));
  /** Only who asks for the list anew sees it in another order. */
  protected readonly onlineList = computed(() => {
    // Until a list has loaded, here is undefined, which differs from empty: after a request the
    // given list stays up until the answer is in, and an empty answer then does replace it.
    const [given = [], here] = [this.othersOf(this.onlineUser()), this.here()];
    return this.isAsked() && here ? here : settled(given, here ?? [], ({ uid }) => uid);
  });
  /**
   * Unavailable people stay in the list with a mark, so that choose can say why. With verification
   * on and the type 'challenge', a status of 0 is available and 1 is not.
   */
  protected readonly found = computed(() => {
    const keyword = this.keyword();
    return this.onlineList()
      .filter(({ name }) => isNamed(name, keyword))
      .map((user) => ({ user, available: isAvailable(user, this.verifies(), this.type()) }));
  });

  constructor() {
    addIcons({ refresh });
    effect(() => {
      const list = this.here();
      if (!list || this.isChina) return;
      // Untracked, so that signals read within updateOnline do not become triggers of this effect.
      untracked(() => this.data.updateOnline(Object.fromEntries(list.map((guest) => [guest.uid, guest]))));
    });
  }

  protected getOnline(): void {
    // Must come before isAsked is set. The first request over a given list starts through that
    // signal alone; again is for a list already requested.
    if (this.asksAtOnce() || this.isAsked()) this.loaded.again();
    this.isAsked.set(true);
  }

  /**
   * With includeYou both exclusions fall away, that of selected_uid too. Undefined passes through
   * as undefined, which onlineList relies on.
   */
  private othersOf(people?: OnlineUserEntry[]): OnlineUserEntry[] | undefined {
    if (this.includeYou()) return people;
    const { uid } = this.edition.user.signal();
    return people?.filter((guest) => guest.uid !== uid && guest.uid !== this.selected_uid());
  }

  protected choose(guest: OnlineUserEntry, available: boolean): void {
    if (available) void this.close(guest);
    else {
      const text = 'You cannot duet with unverified user';
      void this.dialogs.message({ icon: 'error', title: 'Unverified User', text });
    }
  }
}

/*
 * Collects what the guest sets up for one song and hands it to the booking desk as a single plain
 * object. The address inputs settle the kind of slot, and that kind together with the held passes
 * settles whether a sing pass applies. Subclasses supply the song, the slot, the bill and the
 * readiness as signals. The chosen partner is kept in the desk rather than here, so the desk can
 * drop it when an invitation ends. BookingDesk is abstract, so a concrete desk has to be provided
 * for the page.
 */
import { Directive, Signal, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { addCircle } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { Switch } from '../../core/records/settings';
import { HeldPasses } from '../../shared/outlet/held-passes';
import { SlotKind, kindToBook, slotKinds } from '../../shared/outlet/slot-kinds';
import { friendName } from '../../shared/people/friend-name';
import { OnlineUserEntry } from '../../core/records/people';
import { SongPreview } from '../../shared/songs/song-preview';
import { Bill } from './bill';
import { Song, WantedSlot } from './booking';
import { BookingDesk } from './booking-desk';
import { Themes } from './themes';

/** What the list of possible partners needs to know. */
export interface PartnerChoice {
  onlineUser?: OnlineUserEntry[];
  selected_uid?: string;
  outletSetting?: { singer_verify?: Switch };
  type?: SlotKind;
}

/** Where a confirmed song gets into the queue: what the guest chooses there, and what it costs. */
@Directive()
export abstract class BookingPage {
  protected readonly desk = inject(BookingDesk);
  protected readonly edition = inject(Edition);
  protected readonly places = inject(Places);
  protected readonly preview = inject(SongPreview);
  protected readonly themes = inject(Themes);
  protected readonly dialogs = inject(Dialogs);
  private readonly sheets = inject(Sheets);

  readonly songpath = input('', { transform: (path?: string) => path ?? '' });
  /**
   * An empty type becomes 'sing' as well, since || is used here, whereas songpath above keeps an
   * empty text as it is.
   */
  readonly type = input('sing', { transform: (type?: string) => type || 'sing' });
  readonly key = input<string>();
  readonly thumbnail = input<string>();
  readonly uid = input<string>();
  /**
   * Only the exact text 'true' counts; '1' or a missing value gives false.
   */
  readonly gslot = input(false, { transform: (gslot?: string) => gslot === 'true' });

  /** Undefined for what nobody can book here. */
  protected readonly kind = computed(() => kindToBook(this.type(), this.edition.name, this.gslot()));
  /** Whether a sing pass pays for it. */
  protected readonly takesPass = computed(() => {
    const kind = this.kind();
    // False too for a kind that has no entry under this edition, so a pass is never offered there.
    return !!kind && slotKinds[kind][this.edition.name]?.pass === 'singing';
  });

  protected readonly gems = this.edition.store.kgemBalance.signal;
  protected readonly passes = inject(HeldPasses);
  protected readonly settings = this.edition.store.countrySettings.signal;
  protected readonly hasPreview = computed(() => !!this.settings().showSongPreview);
  /** Somebody else who sings on a gift slot. */
  protected readonly friend = friendName(this.uid);

  protected readonly tab = signal<'Solo' | 'Duet'>('Solo');
  /** Whether somebody can sing along. */
  protected readonly takesPartner: Signal<boolean> = signal(true);
  /** Queue Now was tapped for a duet without a partner. */
  protected readonly lacksPartner = signal(false);

  /** Lets the guest choose who sings along. */
  protected readonly userModal = oneAtATime(async () => {
    // Loaded on demand, when the picker is first opened.
    const picker = () => import('../../people/online-user/online-user.page').then((m) => m.OnlineUserPage);
    // The heading comes after the spread, so it wins over one from partnerChoice.
    const inputs = { ...this.partnerChoice(), heading: 'song-queue2.Select User' };
    const partner = await this.sheets.open(picker, inputs, { size: 'tall' });
    if (partner) {
      this.desk.partner.set(partner);
      // Closing the picker without a choice falls back to Solo, but a partner chosen earlier stays
      // in the desk.
      this.lacksPartner.set(false);
    } else this.tab.set('Solo');
  });

  /** Whether the page was opened with a sing pass. */
  abstract readonly applyPass: Signal<boolean>;
  /**
   * The guest can switch this by hand; it starts again from applyPass whenever that changes.
   */
  protected readonly passTaken = linkedSignal(() => this.applyPass());
  /**
   * All three must hold. When the last pass is used up, singing() falls from 1 to 0 and this turns
   * false, although passTaken is still true.
   */
  protected readonly pass = computed(() => this.passTaken() && this.takesPass() && this.passes.singing() > 0);
  protected readonly panelMinize = linkedSignal(() => !this.applyPass());

  protected abstract readonly chosenSong: Signal<Song>;
  protected abstract readonly slot: Signal<Omit<WantedSlot, 'kind'>>;
  protected abstract readonly bill: Signal<Bill>;
  /** The page knows all that a booking needs. */
  protected abstract readonly isReady: Signal<boolean>;
  protected abstract partnerChoice(): PartnerChoice;

  constructor() {
    addIcons({ addCircle });
  }

  protected chooseTab(tab: string): void {
    this.tab.set(tab === 'Duet' ? 'Duet' : 'Solo');
    if (tab === 'Duet') void this.userModal();
  }

  /**
   * The checks run in order: kind, partner, background. The first that fails ends the tap before
   * the desk is involved. A second tap during a booking is turned away by the desk's busy signal.
   */
  protected async queueNow(): Promise<void> {
    const kind = this.kind();
    if (!kind) return this.dialogs.message({ icon: 'error', text: 'swal.Something Went Wrong' });
    const duet = this.tab() === 'Duet';
    const partner = this.desk.partner();
    // Set on each tap that gets here, so the mark also goes away once the guest has switched to
    // Solo.
    this.lacksPartner.set(duet && !partner);
    if (this.lacksPartner()) return this.askForPartner();

    const theme = this.themes.toPlay();
    if (!theme) {
      void this.dialogs.message({ text: 'swal.Please select a background', lasts: 3000 });
      // Those that have failed to come may come now.
      if (!this.themes.list()?.length) this.themes.loaded.again();
      return;
    }
    // Read once, so that the price and the pass flag below come from the same bill. A discount of
    // 0 still means that a pass is used; only undefined means none.
    const bill = this.bill();
    this.preview.stop();
    await this.desk.book({
      duet,
      partner,
      theme,
      bill,
      pass: bill.discount !== undefined,
      song: this.chosenSong(),
      slot: { ...this.slot(), kind, friend: this.friend() },
    });
  }

  protected toTopup(): void {
    void this.places.open('package2');
  }

  protected back(): void {
    void this.places.back();
  }

  private askForPartner(): void {
    this.dialogs.toast({
      message: 'song-queue2.Please select someone to join you!',
      position: 'top',
      color: 'warning',
      lasts: 3000,
      button: 'swal.Dismiss',
    });
    // Does nothing when the list is not on the page.
    document.getElementById('OnlineList')?.scrollIntoView({ behavior: 'smooth', block: 'center' });
  }
}

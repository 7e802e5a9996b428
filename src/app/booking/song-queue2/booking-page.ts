import { Directive, OnInit, Signal, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { addIcons } from 'ionicons';
import { addCircle } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { goBack } from '../../core/navigation/go-back';
import { Dialogs } from '../../core/overlays/dialogs';
import { oneAtATime } from '../../core/one-at-a-time';
import { Bill } from './bill';
import { BookingDesk, Partner, Place, Song } from './booking-desk';
import { SongPreview } from './song-preview';
import { Themes } from './themes';
import { Languages } from '../../core/texts/languages';

/** Where a confirmed song gets into the queue: what the guest chooses there, and what it costs. */
@Directive()
export abstract class BookingPage implements OnInit {
  protected readonly desk = inject(BookingDesk);
  protected readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  protected readonly preview = inject(SongPreview);
  protected readonly themes = inject(Themes);
  private readonly dialogs = inject(Dialogs);
  private readonly modals = inject(ModalController);
  private readonly nav = inject(NavController);

  readonly songpath = input('', { transform: (path?: string) => path ?? '' });
  readonly type = input('sing', { transform: (type?: string) => type || 'sing' });
  readonly key = input<string>();
  readonly thumbnail = input<string>();
  readonly uid = input<string>();

  protected readonly gems = this.edition.store.kgemBalance.signal;
  protected readonly singingPass = this.edition.store.singingPass.signal;
  protected readonly settings = this.edition.store.countrySettings.signal;
  protected readonly hasPreview = computed(() => !!this.settings().showSongPreview);

  protected readonly tab = signal<'Solo' | 'Duet'>('Solo');
  /** Queue Now was tapped for a duet without a partner. */
  protected readonly lacksPartner = signal(false);

  /** Lets the guest choose who sings along. */
  protected readonly userModal = oneAtATime(async () => {
    const partner = await this.pickPartner();
    if (partner) {
      this.desk.partner.set(partner);
      this.lacksPartner.set(false);
    } else this.tab.set('Solo');
  });

  /** Whether the page was opened with a sing pass. */
  abstract readonly applyPass: Signal<boolean>;
  /** Whether a sing pass pays for what is booked here. */
  protected abstract readonly takesPass: Signal<boolean>;
  protected readonly passTaken = linkedSignal(() => this.applyPass());
  protected readonly pass = computed(() => this.passTaken() && this.takesPass());
  protected readonly panelMinize = linkedSignal(() => !this.applyPass());

  protected abstract readonly expressPasses: Signal<number>;
  protected abstract readonly chosenSong: Signal<Song>;
  protected abstract readonly place: Signal<Place>;
  protected abstract readonly bill: Signal<Bill>;
  /** The page knows all that a booking needs. */
  protected abstract readonly isReady: Signal<boolean>;
  /** What the list of possible partners needs to know. */
  protected abstract pickerInputs(): object;

  constructor() {
    addIcons({ addCircle });
  }

  ngOnInit(): void {
    void this.themes.load(this.type());
  }

  protected chooseTab(tab: string): void {
    this.tab.set(tab === 'Duet' ? 'Duet' : 'Solo');
    if (tab === 'Duet') void this.userModal();
  }

  protected async queueNow(): Promise<void> {
    const duet = this.tab() === 'Duet';
    const partner = this.desk.partner();
    this.lacksPartner.set(duet && !partner);
    if (this.lacksPartner()) return this.askForPartner();

    const theme = this.themes.toPlay();
    if (!theme) {
      void this.dialogs.message({ text: 'swal.Please select a background', lasts: 3000 });
      // Those that have failed to come may come now.
      if (!this.themes.list()?.length) void this.themes.load(this.type());
      return;
    }
    const bill = this.bill();
    const choice = { duet, partner, theme, bill, pass: bill.discount !== undefined };
    await this.desk.book({ ...choice, song: this.chosenSong(), place: this.place() });
  }

  protected toTopup(): void {
    void this.nav.navigateForward(this.edition.path('package2'));
  }

  protected back(): void {
    const home = this.edition.is('china') ? 'china-tabs/china-home' : 'tabs/home';
    void goBack(this.nav, home);
  }

  private async pickPartner(): Promise<Partner | undefined> {
    const { OnlineUserPage } = await import('../../people/online-user/online-user.page');
    const sheet = await this.modals.create({
      component: OnlineUserPage,
      componentProps: { ...this.pickerInputs(), heading: 'song-queue2.Select User' },
      cssClass: 'tall-sheet',
    });
    await sheet.present();
    return (await sheet.onWillDismiss<Partner>()).data;
  }

  private askForPartner(): void {
    const english = this.languages.current() === 'English';
    const message = english ? 'Please select someone to join you!' : '请邀请一个人合唱！';
    this.dialogs.toast({ message, position: 'top', color: 'warning', lasts: 3000, button: 'swal.Dismiss' });
    document.getElementById('OnlineList')?.scrollIntoView({ behavior: 'smooth', block: 'center' });
  }
}

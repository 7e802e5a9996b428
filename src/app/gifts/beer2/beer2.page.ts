/*
 * Lets the guest choose a package in a scrolling row, say whom it is for, and add a text and
 * photos, then sends all of it as one celebration. Row and choice follow each other: scrolling
 * sets the choice, and a new list scrolls back to it. Sending checks the form, asks for a
 * confirmation, exchanges the photos for addresses and posts the request. The outcome decides
 * whether the page goes back, leads to the packages or reports the trouble.
 */
import { DecimalPipe } from '@angular/common';
import {
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add, chevronForward, close } from 'ionicons/icons';
import { Backend } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs, Question } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { Photos } from '../../core/photos/photos';
import { OnlineUserEntry } from '../../core/records/people';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { wholeNumber } from '../../core/texts/figures';
import { Languages } from '../../core/texts/languages';
import { choosePhotos } from '../../device/camera';
import { tellUnpaid } from '../../shared/payments/tell-unpaid';
import { BeerPackage, packageName } from '../../shared/treats/beer-package';
import { treatPackages } from '../../shared/treats/treat-packages';
import { Balance } from '../../ui/balance';
import { CalmTap } from '../../ui/calm-tap';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';

/**
 * Bounds the picker, the list that is held and `canAdd` alike.
 */
const mostPhotos = 3;

/** Several can have one price. */
const isSame = (one: BeerPackage, other?: BeerPackage) =>
  one.amount === other?.amount && one.name_en === other.name_en && one.thumbnail === other.thumbnail;

/** Celebrates somebody on the outlet's big screen: with a few words and photos, a song, lights and drinks. */
@Component({
  selector: 'app-beer2',
  imports: [
    Balance,
    CalmTap,
    DecimalPipe,
    Gem,
    IonContent,
    IonFooter,
    IonIcon,
    PageHeader,
    Picture,
    Placeholder,
    TranslatePipe,
  ],
  providers: [Sheets],
  templateUrl: './beer2.page.html',
  styleUrl: './beer2.page.css',
})
export class Beer2Page {
  private readonly backend = inject(Backend);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly onceHere = injectOnceHere();
  private readonly photoStore = inject(Photos);
  /**
   * This page's own instance, from its `providers`.
   */
  private readonly sheets = inject(Sheets);
  private readonly translate = inject(TranslateService);
  protected readonly places = inject(Places);

  private readonly user = this.data.userInfo.signal;
  protected readonly gems = this.data.kgemBalance.signal;

  protected readonly packages = treatPackages();
  /** A new list changes nothing for the guest. */
  protected readonly chosen = linkedSignal<BeerPackage[], BeerPackage | undefined>({
    // No list yet counts as an empty one, which leaves `chosen` undefined.
    source: () => this.packages() ?? [],
    // A new list brings new objects, so the former choice is looked up by its content. When it is
    // gone, or there was none, the first package is chosen.
    computation: (packages, former) => packages.find((one) => isSame(one, former?.value)) ?? packages[0],
  });
  private readonly carousel = viewChild<ElementRef<HTMLElement>>('carousel');

  private readonly someone = signal<OnlineUserEntry | undefined>(undefined);
  /**
   * Until somebody is picked, the guest is the one celebrated.
   */
  protected readonly recipient = computed(() => this.someone() ?? this.user());
  protected readonly text = signal('');
  protected readonly photos = signal<string[]>([]);
  protected readonly canAdd = computed(() => this.photos().length < mostPhotos);
  /**
   * True stands for what is still lacking; one true value keeps the form from being sent.
   */
  private readonly missing = computed(() => ({
    user: !this.recipient().name,
    text: !this.text(),
    photos: !this.photos().length,
  }));
  /** Nothing is wrong until the guest has tried. */
  private readonly hasTried = signal(false);
  protected readonly wrong = computed(() => (this.hasTried() ? this.missing() : undefined));

  constructor() {
    addIcons({ add, chevronForward, close });
    // After a new list the chosen package is still the one in the middle.
    afterRenderEffect(() => {
      // Read so that the effect runs again at each new list.
      this.packages();
      // Untracked: otherwise each choice made by scrolling would run the effect and make the row
      // jump under the guest's finger.
      const chosen = untracked(this.chosen);
      if (chosen) this.showPackage(chosen, 'instant');
    });
  }

  protected nameOf(one: BeerPackage): string {
    return packageName(one, this.languages.current());
  }

  /** The package in the middle is the chosen one. */
  protected scrolled({ currentTarget }: Event): void {
    const row = currentTarget as HTMLElement;
    // A row 300 wide, scrolled by 200, has its middle at 350. A card that starts at 300 and is 200
    // wide covers 300 up to 500, so it is the chosen one.
    const middle = row.scrollLeft + row.clientWidth / 2;
    const index = [...row.children].findIndex((card) => {
      const { offsetLeft, offsetWidth } = card as HTMLElement;
      return offsetLeft <= middle && middle < offsetLeft + offsetWidth;
    });
    // The place of a card among the children serves as the place in the list, so the row has to
    // hold one element per package, in the same order. In a gap between cards the index is -1,
    // nothing is found and the choice stays.
    const found = this.packages()?.[index];
    if (found) this.chosen.set(found);
  }

  protected showPackage(one: BeerPackage, behavior: ScrollBehavior = 'smooth'): void {
    const row = this.carousel()?.nativeElement;
    // `indexOf` compares objects, so the package has to come from the present list. Before the row
    // is drawn there is no card, and nothing scrolls.
    const card = row?.children[this.packages()!.indexOf(one)] as HTMLElement | undefined;
    // Centres the card: one at 300 that is 200 wide, in a row of 300, gives 300 - (300 - 200) / 2
    // = 250. The middle is then at 400, which `scrolled` finds in the same card.
    if (row && card)
      row.scrollTo({ left: card.offsetLeft - (row.clientWidth - card.offsetWidth) / 2, behavior });
  }

  protected async userModal(): Promise<void> {
    // The page with the people is loaded when the sheet is first wanted.
    const load = () => import('../../people/online-user/online-user.page').then((m) => m.OnlineUserPage);
    const inputs = { outletSetting: this.here.outlet() ?? {}, includeYou: true, heading: 'beer.Select User' };
    const someone = (await this.sheets.open(load, inputs, { size: 'tall' })) as OnlineUserEntry | undefined;
    // Closing the sheet without a choice keeps the former recipient.
    if (someone) this.someone.set(someone);
  }

  protected async uploadMultiPhoto(): Promise<void> {
    // With two photos held, one more is asked for. A picker that rejects counts as no photos.
    const picked = await choosePhotos(mostPhotos - this.photos().length).catch(() => []);
    const photos = picked.map((photo) => `data:image/jpeg;base64,${photo}`);
    // Cuts whatever comes beyond the limit; the photos held before stay in front.
    this.photos.update((held) => [...held, ...photos].slice(0, mostPhotos));
  }

  protected removePhotos(index: number): void {
    this.photos.update((photos) => photos.filter((_, other) => other !== index));
  }

  protected readonly choosePackage = oneAtATime(async () => {
    // Read once, so that the package in the question is the one that is bought, even if the row or
    // the list changes meanwhile.
    const chosen = this.chosen();
    // Set before the check, so that `wrong` marks the lacking fields as the message appears.
    this.hasTried.set(true);
    if (Object.values(this.missing()).includes(true))
      return this.dialogs.message({ text: 'beer.Please enter all the required info!' });
    // While there is no package, a complete form does nothing here.
    if (chosen && (await this.dialogs.confirm(this.question(chosen)))) await this.buy(chosen);
  });

  private question(chosen: BeerPackage): Question {
    const about = {
      treat: this.nameOf(chosen),
      name: this.recipient().name,
      price: wholeNumber(chosen.amount),
    };
    return {
      icon: 'warning',
      title: 'swal.Confirmation',
      text: this.translate.instant('beer.{{treat}} for {{name}}: {{price}} K GEM', about),
      yes: 'beer.Celebrate',
    };
  }

  private async buy(chosen: BeerPackage): Promise<void> {
    const uncover = this.dialogs.load('swal.Please wait');
    try {
      // The addresses keep the order of the photos. If one photo fails, the `catch` takes over
      // before anything is sent.
      const photo = await Promise.all(this.photos().map((one) => this.photoStore.addressOf(one, 'Slider')));
      const outcome = await this.backend.send('/api/celebration', this.request(chosen, photo));
      // A refusal leads to the page with the packages, and no thanks are shown.
      if (outcome.is === 'refused')
        return this.onceHere(() => this.places.open('package2', { tab: 'package' }));
      if (outcome.is === 'lost') return tellUnpaid(outcome, this.dialogs);
      // Not awaited: the page goes back while the message is still open.
      void this.dialogs.message({ text: 'swal.Thank you for the treat' });
      this.onceHere(() => this.places.back());
    } catch {
      // The form stays as it was.
      this.dialogs.toast({ message: 'swal.Something Went Wrong', color: 'danger' });
    } finally {
      // Takes the cover away on every path, the early returns included.
      uncover();
    }
  }

  /**
   * The recipient goes into `custom`; the guest who gives stands outside it, as `singer`. Both are
   * the same person when nobody was picked.
   */
  private request({ amount, song, intro_url, outro_url, lightning }: BeerPackage, photo: string[]): object {
    const { name, picture, uid } = this.user();
    const { name: toName, picture: toPicture, uid: toUid } = this.recipient();
    // A package without `lightning` leaves both light fields undefined.
    const lightId = lightning?.lightID;
    // The fields of `here.place()` are spread in the middle: they would replace equal names above
    // them and give way to those below.
    return {
      custom: {
        picture: toPicture,
        name: toName,
        uid: toUid,
        text: this.text(),
        photo,
        intro_url,
        outro_url,
        duration: '0',
        class: 'runlight',
        mode: 'slider',
      },
      amount,
      date: Date.now(),
      lightId,
      light_userId: lightId,
      ...this.here.place(),
      picture,
      singer: name,
      singeruid: uid,
      song,
      tableNo: '',
      type: 'ads',
      firework: true,
      yanhuo: true,
      isadminsong: false,
      nolight: false,
      quota: 99,
      rank: 'SSS',
      volume: 0.5,
    };
  }
}

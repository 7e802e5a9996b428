import { Component, ElementRef, computed, inject, signal, viewChild } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { imageOutline, scanOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { goBack } from '../../core/navigation/go-back';
import { oneAtATime } from '../../core/one-at-a-time';
import { CopiedText } from '../../core/overlays/copied-text';
import { Photos } from '../../core/photos/photos';
import { Scanner } from '../../core/scanner';
import { Guest } from '../../core/user/guest';
import { translatedChoices } from '../../core/texts/translated-choices';
import { isNative } from '../../device/platform';
import { CodeCard } from '../../shared/people/code-card';
import { PageHeader } from '../../ui/page-header';
import { Segment } from '../../ui/segment';
import { CodeDeeds } from './code-deeds';
import { FramePicture } from './frame-picture';

/** Reads the codes of the house and of other guests, with the camera or from a photo, and shows the guest's own. */
@Component({
  selector: 'app-qrscan',
  imports: [CodeCard, FramePicture, IonIcon, PageHeader, Segment, TranslatePipe],
  providers: [CodeDeeds],
  templateUrl: './qrscan.page.html',
  styleUrl: './qrscan.page.css',
})
export class QrscanPage {
  private readonly deeds = inject(CodeDeeds);
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  private readonly photos = inject(Photos);
  private readonly scanner = inject(Scanner);
  protected readonly copied = inject(CopiedText);
  protected readonly isChina = this.edition.is('china');

  protected readonly user = inject(Guest).user;
  protected readonly holder = computed(() => {
    const { name, picture, email } = this.user();
    return { name, picture, email: this.isChina ? email : undefined };
  });
  protected readonly tab = signal('scan');
  protected readonly tabs = translatedChoices([
    ['scan', 'qrscan.Scan'],
    ['qr', 'qrscan.My QR'],
  ]);

  /** The browser of the international edition reads photos only. */
  protected readonly hasCamera = this.isChina || isNative();
  protected readonly isReading = signal(false);
  private readonly view = viewChild.required<ElementRef<HTMLElement>>('view');
  private visit?: AbortController;

  constructor() {
    addIcons({ imageOutline, scanOutline });
  }

  /** A code that has led away may still lie before the camera: whoever comes back from there begins by a tap. */
  ionViewDidEnter(): void {
    const isBack = !!this.visit;
    this.visit = new AbortController();
    if (!isBack) void this.scanBarcode();
  }

  ionViewWillLeave(): void {
    this.visit?.abort();
  }

  /** Reads one code. It still lies before the camera when the guest has put a word about it away. */
  protected readonly scanBarcode = oneAtATime(async () => {
    const signal = this.visit?.signal;
    if (!this.hasCamera || signal?.aborted) return;
    this.isReading.set(true);
    const text = await this.scanner.scan({ within: this.view().nativeElement, signal });
    this.isReading.set(false);
    if (text && !signal?.aborted) await this.deeds.act(text, 'camera');
  });

  protected readonly selectQR = oneAtATime(async () => {
    const photo = await this.photos.take({ edit: false, longest: 4096 }).catch(() => undefined);
    if (!photo) return;
    const { readQrPicture } = await import('../../device/qr-reader');
    const text = await readQrPicture(photo).catch(() => undefined);
    await this.deeds.act(text, 'photo');
  });

  protected async stopScan(): Promise<void> {
    this.visit?.abort();
    if (this.isChina) await this.nav.navigateRoot(this.edition.tab('home'), { animationDirection: 'back' });
    else await goBack(this.nav, this.edition.tab('profile'));
  }
}

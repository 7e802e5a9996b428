import { DecimalPipe } from '@angular/common';
import {
  Component,
  ElementRef,
  afterNextRender,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { camera, close, gift, lockClosed } from 'ionicons/icons';
import { isOn } from '../../core/is-on';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { Photos } from '../../core/photos/photos';
import { GiftItem } from '../../core/records/gifts';
import { Guest } from '../../core/user/guest';
import { Check } from '../../ui/check';
import { Gem } from '../../ui/gem';
import { askNoMore } from './asking';

/** What the guest adds to a gift. */
export interface GiftWords {
  /** In the form that was chosen. */
  gift: GiftItem;
  message: string;
  /** As it was chosen, and its address once it is stored. */
  photo: string;
  picture: string;
}

const longest = 50;

/** Asks before a gift is paid: what, for whom, for how much. */
@Component({
  selector: 'app-gift-confirm',
  imports: [Check, DecimalPipe, Gem, IonIcon, TranslatePipe],
  templateUrl: './gift-confirm.html',
  styleUrl: './gift-confirm.css',
})
export class GiftConfirm {
  readonly gift = input.required<GiftItem>();
  /** The names of those who get it. */
  readonly to = input('');
  /** The song that it was meant for is over, and others are on stage. */
  readonly isLate = input(false);
  /** For this song the guest can do without the question. */
  readonly song = input('');
  /** The guest's SVIP level is too low. */
  readonly locked = input(false);
  /** Forms of the gift to choose from. */
  readonly forms = input<{ label: string; gift: GiftItem }[]>([]);
  /** A message and a photo may go along. */
  readonly custom = input(false);
  /** What was written before, and has not gone out. */
  readonly draft = input<GiftWords>();

  readonly close = injectClose<GiftWords | 'unlock'>();
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly photos = inject(Photos);

  /** The tile has the price of one of the forms. */
  protected readonly shown = linkedSignal(
    () => this.forms().find(({ gift }) => gift.kc === this.gift().kc)?.gift ?? this.gift(),
  );
  protected readonly isOn = isOn;
  protected readonly longest = longest;
  protected readonly message = linkedSignal(() => this.draft()?.message ?? '');
  protected readonly photo = linkedSignal(() => this.draft()?.photo ?? '');
  protected readonly stopsAsking = signal(false);
  private readonly field = viewChild<ElementRef<HTMLTextAreaElement>>('field');

  constructor() {
    addIcons({ camera, close, gift, lockClosed });
    afterNextRender(() => setTimeout(() => this.field()?.nativeElement.focus(), 100));
  }

  /** The photo is stored first: without it, all stays as it was written. */
  protected readonly send = oneAtATime(async () => {
    const gift = this.shown();
    const photo = this.photo();
    const uncover = photo ? this.dialogs.load('swal.We are sending your gift') : undefined;
    try {
      const picture =
        photo && (await this.photos.addressOf(photo, `${gift.giftkey}_gift_${this.guest.uid()}_`));
      await this.close({ gift, message: this.message(), photo, picture });
    } catch {
      const message = 'swal.Image upload failed. Please try again.';
      this.dialogs.toast({ message, position: 'top', color: 'danger', lasts: 2000 });
    } finally {
      void uncover?.();
    }
  });

  protected stopAsking(stop: boolean): void {
    this.stopsAsking.set(stop);
    askNoMore(this.song(), stop);
  }

  protected async choosePhoto(): Promise<void> {
    const chosen = await this.photos.forGift().catch(() => undefined);
    if (chosen) this.photo.set(chosen.url);
  }
}

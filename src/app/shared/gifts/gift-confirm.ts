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
import { injectClose } from '../../core/overlays/sheets';
import { Photos } from '../../core/photos/photos';
import { GiftItem } from '../../core/records/gifts';
import { Check } from '../../ui/check';
import { Gem } from '../../ui/gem';
import { askNoMore } from './asking';
import type { GiftStage } from './giving';

/** What the guest adds to a gift. */
export interface GiftWords {
  /** In the form that was chosen. */
  gift: GiftItem;
  message?: string;
  photo?: string;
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
  readonly stage = input.required<GiftStage>();
  /** The guest's SVIP level is too low. */
  readonly locked = input(false);
  /** Forms of the gift to choose from. */
  readonly forms = input<{ label: string; gift: GiftItem }[]>([]);
  /** A message and a photo may go along. */
  readonly custom = input(false);

  readonly close = injectClose<GiftWords | 'unlock'>();
  private readonly photos = inject(Photos);

  protected readonly shown = linkedSignal(() => this.gift());
  protected readonly longest = longest;
  protected readonly message = signal('');
  protected readonly photo = signal('');
  protected readonly stopsAsking = signal(false);
  private readonly field = viewChild<ElementRef<HTMLTextAreaElement>>('field');

  constructor() {
    addIcons({ camera, close, gift, lockClosed });
    afterNextRender(() => setTimeout(() => this.field()?.nativeElement.focus(), 100));
  }

  protected send(): void {
    void this.close({ gift: this.shown(), message: this.message(), photo: this.photo() });
  }

  protected stopAsking(stop: boolean): void {
    this.stopsAsking.set(stop);
    askNoMore(this.stage().song(), stop);
  }

  protected async choosePhoto(): Promise<void> {
    const chosen = await this.photos.forGift().catch(() => undefined);
    if (chosen) this.photo.set(chosen.url);
  }
}

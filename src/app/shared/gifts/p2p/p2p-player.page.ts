/*
 * Plays a list of received gifts one by one, counts up each quantity and adds up what the gifts
 * are worth. The index drives everything: entry, points and sums are computed from it, and a new
 * canvas starts play for the current entry. Each run owns one Subscription, show, which holds its
 * film, its counter and its countdown, so that closing it ends them together. A gift is left
 * either by the countdown or by a tap followed by skip, and both ways go through next except at
 * the last gift.
 */
import { DecimalPipe } from '@angular/common';
import {
  Component,
  DestroyRef,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { locationOutline, playSkipForward } from 'ionicons/icons';
import { Subscription, interval, take } from 'rxjs';
import { Backend } from '../../../core/http/backend';
import { secondsLeft } from '../../../core/seconds-left';
import { DataService } from '../../../core/session/data.service';
import { UserLoader } from '../../../core/user/user-loader';
import { injectClose } from '../../../core/overlays/sheets';
import { haptic } from '../../../device/haptics';
import { isNative } from '../../../device/platform';
import { CalmTap } from '../../../ui/calm-tap';
import { Picture } from '../../../ui/picture';
import { Placeholder } from '../../../ui/placeholder';
import { Point } from '../../../ui/point';
import { playEffect } from '../../../ui/svga-film';
import { P2pGiftEntry } from './p2p-gift';

/** So many seconds lie between the end of one gift and the next. */
const breather = 5;

/** Nobody sees a gift and taps it away in less. */
const unseenMs = 200;

/** The sums at the foot of the page are rounded the more the bigger they are. */
const rounded = new Intl.NumberFormat('en-IN', { maximumSignificantDigits: 3 });

/** Shows gifts that the guest has got, one after the other, each with its animation and what it is worth. */
@Component({
  selector: 'app-p2p-player',
  imports: [CalmTap, DecimalPipe, IonIcon, Picture, Placeholder, Point, TranslatePipe],
  templateUrl: './p2p-player.page.html',
  styleUrl: './p2p-player.page.css',
})
export class P2pPlayerPage {
  private readonly backend = inject(Backend);
  private readonly user = inject(UserLoader);
  private readonly settings = inject(DataService).countrySettings.signal;

  /** An address cannot bring any. */
  readonly p2pList = input([], {
    transform: (list: P2pGiftEntry[] | string | undefined): P2pGiftEntry[] =>
      Array.isArray(list) ? list : [],
  });
  readonly close = injectClose();

  protected readonly index = signal(0);
  protected readonly entry = computed<P2pGiftEntry | undefined>(() => this.p2pList()[this.index()]);
  /**
   * Also true for an empty list, as 0 is not below -1, so nothing moves on from there.
   */
  protected readonly isLast = computed(() => this.index() >= this.p2pList().length - 1);
  protected readonly currency = computed(() => this.settings().displayCurrency ?? '');
  protected readonly points = computed(() => worthOf(this.entry()));
  protected readonly money = computed(() => this.inMoney(this.points()));
  /**
   * Includes the gift on show: with worths of 10, 20 and 30 the second gift brings the sum to 30.
   */
  private readonly sum = computed(() =>
    this.p2pList()
      .slice(0, this.index() + 1)
      .reduce((sum, entry) => sum + worthOf(entry), 0),
  );
  /**
   * Three digits count: 12345 is shown as 12,300.
   */
  protected readonly allPoints = computed(() => rounded.format(this.sum()));
  /**
   * Converts the exact sum, so that the rounding happens once.
   */
  protected readonly allMoney = computed(() => rounded.format(this.inMoney(this.sum())));

  /** How many of the gift have been counted. */
  protected readonly count = signal(0);
  /**
   * Grows by 2 with each counted piece and stops at 50, which is reached at 13.
   */
  protected readonly size = computed(() => Math.min(24 + 2 * this.count(), 50));
  /** Seconds until the next gift. */
  protected readonly left = signal(0);
  /** The gift that the guest taps away. Until that acts, the next one may come by itself, and is not meant. */
  private tapped?: number;
  private cameAt = 0;
  private readonly canvas = viewChild<ElementRef<HTMLCanvasElement>>('canvas');
  /**
   * Besides holding what must be stopped, its closed flag tells a waiting play that its gift is no
   * longer on show.
   */
  private show = new Subscription();

  constructor() {
    addIcons({ locationOutline, playSkipForward });
    // Every gift has a canvas of its own.
    afterRenderEffect(() => {
      const canvas = this.canvas()?.nativeElement;
      // Read untracked, so that a change of index alone does not start the next gift on the old
      // canvas.
      const entry = untracked(this.entry);
      if (canvas && entry) void this.play(entry, canvas);
    });
    inject(DestroyRef).onDestroy(() => this.show.unsubscribe());
  }

  protected tap(): void {
    // The first tap counts: further ones do not change the index until skip has cleared it.
    if (performance.now() - this.cameAt > unseenMs) this.tapped ??= this.index();
  }

  protected skip(): void {
    // If gift 2 was tapped and gift 3 has come by itself meanwhile, the indexes differ and gift 3
    // stays.
    const isMeant = this.tapped === this.index();
    this.tapped = undefined;
    if (!isMeant) return;
    const entry = this.entry();
    if (entry && !entry.redeem) void this.tellSeen(entry);
    if (!this.isLast()) return this.next();
    // Only leaving the last gift loads the rewards again and closes the page.
    this.user.getAllRewardList();
    void this.close();
  }

  private next(): void {
    this.show.unsubscribe();
    this.index.update((index) => index + 1);
    this.cameAt = performance.now();
  }

  private async play(entry: P2pGiftEntry, canvas: HTMLCanvasElement): Promise<void> {
    this.show.unsubscribe();
    // Kept in a constant because this.show may belong to another gift after the awaits below.
    const show = (this.show = new Subscription());
    this.count.set(0);
    this.left.set(0);
    // On failure play ends here without a countdown, and the gift stays until the guest taps it
    // away.
    const effect = await playEffect(entry.effect, canvas, () => !show.closed).catch((error) => {
      console.warn('The animation of a gift did not play.', error);
      return undefined;
    });
    if (!effect) return;
    // A subscription that is already closed runs this at once, so a film that arrives too late is
    // stopped.
    show.add(effect.stop);
    if (isNative()) void haptic('Medium', 600);
    // Spreads the count over the film, at most a second apart: 3000 ms for 10 pieces gives 300 ms
    // each, 5000 ms for 2 gives 1000 rather than 2500.
    const step = Math.min(Math.round(effect.lasts / entry.qty), 1000);
    show.add(
      interval(step)
        .pipe(take(entry.qty))
        .subscribe((counted) => this.count.set(counted + 1)),
    );

    await effect.ended;
    // Whoever skipped the gift has already had it reported by skip.
    if (show.closed) return;
    // The mark is set on the entry itself once the backend has accepted, so a later skip does not
    // report it again.
    void this.tellSeen(entry).then((isTold) => (entry.redeem ||= isTold));
    if (this.isLast()) return;
    show.add(
      secondsLeft(breather).subscribe((left) => {
        this.left.set(left);
        // next closes show, and with it this countdown.
        if (!left) this.next();
      }),
    );
  }

  private async tellSeen({ no }: P2pGiftEntry): Promise<boolean> {
    return (await this.backend.send('/api/updateP2PSeen', { no }, { verdict: 'ignored' })).is === 'accepted';
  }

  /**
   * A rate that is missing, zero or not a number fails the comparison and gives 0 instead of a
   * division. At a rate of 50, 200 points make 4.
   */
  private inMoney(points: number): number {
    const rate = Number(this.settings().sing_2_earn_rate);
    return rate > 0 ? points / rate : 0;
  }
}

/**
 * No entry, or one without kp or qty, is worth 0; 3 pieces of 5 are worth 15.
 */
const worthOf = ({ kp, qty }: Partial<P2pGiftEntry> = {}) => (kp ?? 0) * (qty ?? 0);

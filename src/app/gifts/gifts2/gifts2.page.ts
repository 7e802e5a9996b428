/*
 * Shows the older gifts for one entry of the queue and serves as the stage that the giving service
 * asks about song, recipient, picture and table. Inputs from the address name the entry, and most
 * live data comes through one helper that turns a database subscription into a signal. Sections,
 * prices, supporters and marks are computed from those signals. In them undefined means not heard
 * yet, while null means that nothing is stored, and both leaving the page and the free gifts
 * depend on that difference.
 */
import { Component, Signal, computed, effect, inject, input, linkedSignal, viewChild } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  EMPTY,
  Observable,
  catchError,
  combineLatest,
  defer,
  map,
  of,
  scan,
  startWith,
  switchMap,
  take,
} from 'rxjs';
import { giftTesterId } from '../../../environments/environment';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { stillHere } from '../../core/navigation/still-here';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { LiveValues } from '../../core/realtime/live-values';
import { SongQueueItem } from '../../core/records/outlet';
import { soundRecords } from '../../core/records/sound-records';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { isLocked } from '../../shared/gifts/gift-catalogue';
import { Recipient, everybody, isForAll, recipientOf } from '../../shared/gifts/recipients';
import { TierCounters } from '../../shared/gifts/tier-counters';
import { levelAfter } from '../../shared/gifts/tier-rule';
import { SeatRecord, noTable, tableAt } from '../../shared/outlet/seat-record';
import { stageEntry } from '../../shared/outlet/stage-entry';
import { StageScores } from '../../shared/outlet/stage-scores';
import { GiftTile } from '../../ui/gift-tile';
import { Placeholder } from '../../ui/placeholder';
import { SectionChips } from '../../ui/section-chips';
import { GiftCounter } from '../gift-counter';
import { GiftShelf } from '../gift-shelf';
import { GivenGift, supportersOf } from '../supporter';
import { OlderGiving, OlderStage } from './older-giving';
import { OutletGift, RealtimeGiftCategory, RealtimeGiftItem, giftSections, inForm } from './outlet-gifts';

/** What stands for all singers, by the type of the entry. */
const wordsForAll: Record<string, string | undefined> = {
  duet: 'sendtoBoth',
  multi: 'sendtoAll',
  mvp: 'sendtoAll',
};

/**
 * The older gifts, for one entry of the queue, with the prices of the outlet. In the China edition there are none.
 */
@Component({
  selector: 'app-gifts2',
  imports: [GiftCounter, GiftShelf, GiftTile, Placeholder, SectionChips, TranslatePipe],
  providers: [OlderGiving, Sheets, StageScores],
  templateUrl: './gifts2.page.html',
})
export class Gifts2Page implements OlderStage {
  private readonly edition = inject(Edition);
  private readonly counters = inject(TierCounters);
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly isHere = stillHere(inject(Router));
  private readonly live = inject(LiveValues);
  private readonly translate = inject(TranslateService);
  protected readonly giving = inject(OlderGiving);
  protected readonly places = inject(Places);
  protected readonly scores = inject(StageScores);

  /** The entry of the queue, its type, and whom the guest had in mind. */
  readonly key = input('', { transform: (key?: string) => key ?? '' });
  readonly type = input<string>();
  readonly uid = input<string>();

  /**
   * Has to stand above the fields that call follow, which reads it while they are being
   * initialised.
   */
  protected readonly isChina = this.edition.is('china');
  private readonly user = this.edition.user.signal;
  private readonly uidOfGuest = computed(() => this.user().uid ?? '');
  private readonly settings = this.edition.store.countrySettings.signal;

  /** Null once it has left the queue. */
  private readonly item = this.follow(this.key, (key) => this.live.ofOutlet<SongQueueItem>('SongList', key));
  protected readonly entry = computed(() => {
    const item = this.item();
    return item ? stageEntry({ ...item, key: this.key() }) : undefined;
  });
  protected readonly singers = computed(() => this.scores.withMarks(this.entry()?.performers));

  protected readonly all = computed(() => wordsForAll[this.type() ?? ''] ?? everybody(this.entry()));
  /**
   * The type wins over the uid: a duet gives sendtoBoth even if the address names a singer.
   * Without a known type the uid is taken, then everybody. The guest's own pick lasts until one of
   * the values read here changes.
   */
  protected readonly choice = linkedSignal(() => wordsForAll[this.type() ?? ''] ?? this.uid() ?? this.all());
  protected readonly marks = computed(() => this.scores.of(this.choice()));

  /**
   * Without a configured tester id nobody is a tester, not even a guest whose uid is still
   * missing.
   */
  private readonly isTester = computed(() => !!giftTesterId && this.uidOfGuest() === giftTesterId);
  /**
   * Waits for the uid, since that decides which set of gifts is read. Nothing comes out until both
   * gifts and categories have arrived.
   */
  private readonly catalogue = this.follow(this.uidOfGuest, () => {
    const gifts = this.live.ofCountry(this.isTester() ? 'generalIconTest' : 'generalIcon');
    return combineLatest([gifts, this.live.ofCountry('categories')]);
  });
  /**
   * Null, meaning no mark for this guest at this outlet, is what allows a free gift. Undefined
   * does not, so nothing is shown as free before the answer is there.
   */
  private readonly freeMark = this.follow(this.uidOfGuest, (uid) =>
    this.live.ofCountry<boolean>('freeTrigger', this.here.location, uid),
  );
  /**
   * China never gets a catalogue here and would otherwise stay loading for good.
   */
  protected readonly state = computed(() => (this.isChina || this.catalogue() ? 'there' : 'loading'));
  protected readonly sections = computed(() => {
    const [gifts, categories] = this.catalogue() ?? [];
    const items = soundRecords<RealtimeGiftItem>(gifts, 'key');
    const groups = soundRecords<RealtimeGiftCategory>(categories, 'id');
    return giftSections(items, groups, {
      location: this.here.location,
      svipLevel: this.user().svip_level ?? 0,
      thumbnails: isOn(this.settings().showGiftthumbnail),
      language: this.languages.current(),
      only: this.isTester() ? 'physical' : undefined,
    });
  });
  /** The outlet gives away the first of some gifts. */
  private readonly givesFree = computed(
    () =>
      this.freeMark() === null &&
      this.sections().some(({ gifts }) =>
        gifts.some(({ record }) => isOn(record.temp_free) && record.temp_free_outlet === this.here.location),
      ),
  );

  /**
   * Every event makes a new array, which is what lets the signal notice the change. On an error
   * the list stays as far as it had come; without the catch, reading the signal would throw.
   */
  private readonly given = this.follow(this.key, (key) =>
    defer(() =>
      this.database.childEvents<GivenGift>(this.here.ofOutlet('displayReward'), 'added', {
        where: ['firebasekey', key],
      }),
    ).pipe(
      scan((all, { value }) => [...all, value], [] as GivenGift[]),
      catchError(() => EMPTY),
    ),
  );
  protected readonly supporters = computed(() => supportersOf(this.given() ?? []));
  /**
   * Read once for each guest. Whether the seat still counts is judged against the clock in table,
   * when it is asked for.
   */
  private readonly seat = this.follow(this.uidOfGuest, (uid) =>
    this.live.at<SeatRecord>('tableAssign', uid).pipe(take(1)),
  );

  private readonly counter = viewChild.required(GiftCounter);
  readonly letsStopAsking = true;

  constructor() {
    // Runs again whenever the address names another entry.
    effect(() => this.counters.begin(this.key()));
    effect(() => this.leaveAfter(this.item()));
  }

  /**
   * The effect stays silent if the item has not changed since, so a guest who comes back after the
   * song was removed needs this second look.
   */
  ionViewWillEnter(): void {
    this.leaveAfter(this.item());
  }

  song = () => (this.entry() ? this.key() : '');
  /**
   * The performers are replaced by those that carry marks. With no entry the recipient is worked
   * out from the choice alone.
   */
  recipient = (): Recipient => {
    const entry = this.entry();
    return recipientOf(entry && { ...entry, performers: this.singers() }, this.choice());
  };
  /**
   * Both singers of a duet give a list of pictures, everybody gives the picture of the entry, and
   * a single singer gives their own. A missing one becomes an empty text.
   */
  picture = () => {
    const pictures = this.singers().map(({ picture = '' }) => picture);
    if (this.choice() === 'sendtoBoth') return pictures;
    if (isForAll(this.choice())) return this.item()?.picture ?? '';
    return this.singers().find(({ uid }) => uid === this.choice())?.picture ?? '';
  };
  table = () => (this.seat() ? tableAt(this.seat()!, this.here.location, Date.now()) : noTable);
  target = () => this.counter().face();

  thanks({ name }: Recipient) {
    // With a name the sentence must be translated here, because the name is joined to it. Without
    // one the bare key is handed on.
    const message = name ? name + this.translate.instant('swal.received your gift') : 'swal.Gift Sent';
    return { message, lasts: 2000, icon: 'gift', color: 'purple' };
  }

  /** Whoever has gone on to the shop hears that the song is over when they are back. */
  private leaveAfter(item: SongQueueItem | null | undefined): void {
    // Only null means gone. Undefined is the time before the first answer, and leaving then would
    // throw out every guest on arrival.
    if (item !== null || !this.isHere()) return;
    void this.dialogs.message({ text: 'swal.Song changed' });
    void this.places.goHome();
  }

  /** In the form and at the price that it goes next. */
  protected shown(gift: OutletGift): OutletGift {
    const { record } = gift;
    // The count of gifts so far picks the level. Gifts without a trigger, or without a form for
    // that level, stay as they are.
    const form = gift.trigger && record.levels?.[levelAfter(record, this.counters.count(gift))];
    const next = form ? inForm(gift, form, this.here.location) : gift;
    // The price of 0 goes into a copy, so the gift from the catalogue keeps its own.
    return isOn(record.temp_free) && this.givesFree() ? { ...next, kc: 0 } : next;
  }

  protected locked(gift: OutletGift): boolean {
    return isLocked(gift, this.user().svip_level);
  }

  /**
   * The remainder runs from 0 to 3 and starts over: 3 gifts show 3/3, 4 show 0/3 and 5 show 1/3.
   */
  protected combo(gift: OutletGift): string {
    return gift.trigger ? `Combo ${this.counters.count(gift) % 4}/3` : '';
  }

  /** What the realtime database says of something, as soon as it is known what. China has none of it. */
  private follow<T>(about: Signal<string>, listen: (about: string) => Observable<T>) {
    // A new subject ends the listening to the former one. An empty subject starts none, and the
    // signal keeps its last value.
    const values = this.isChina
      ? of(undefined)
      : toObservable(about).pipe(
          switchMap((subject) => (subject ? listen(subject) : EMPTY)),
          map((value): T | undefined => value),
          startWith(undefined),
        );
    // Needs an injection context, as toObservable does, so follow can be called from field
    // initialisers but not from a later handler. The subscription ends with the page.
    return toSignal(values);
  }
}

/*
 * Narrows the rows of HomeQueue step by step, from the shown ones to songs with performers to the
 * guest's own, and works out how many songs come first. An observer tells whether the list is
 * visible. An effect joins that with the guest's own songs to find a newly booked one, which then
 * goes through the same delayed scroll as an opened row.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  effect,
  inject,
  signal,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowDown, mic } from 'ionicons/icons';
import { EMPTY, map, switchMap } from 'rxjs';
import { LiveValues } from '../../../core/realtime/live-values';
import { PendingSlot } from '../../../core/records/invitations';
import { soundRecords } from '../../../core/records/sound-records';
import { Edition } from '../../../core/edition';
import { isOn } from '../../../core/is-on';
import { Guest } from '../../../core/user/guest';
import { HomeQueue, QueueRow } from './home-queue';
import { Outlet } from '../outlet';
import { QueueRowCard } from './queue-row';
import { QueueTerms } from './slot-offers';

/** Who waits behind the stage. Rows slide to their new places when the queue moves. */
@Component({
  selector: 'app-song-queue',
  imports: [IonIcon, TranslatePipe, QueueRowCard],
  templateUrl: './song-queue.html',
  styleUrl: './song-queue.css',
})
export class SongQueue {
  private readonly international = inject(Edition).is('international');
  private readonly guest = inject(Guest);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  protected readonly outlet = inject(Outlet);
  protected readonly queue = inject(HomeQueue);

  protected readonly shown = computed(() => this.queue.rows().filter(({ entry }) => entry.look !== 'none'));
  protected readonly songs = computed(() =>
    this.shown().filter(({ entry }) => entry.performers.length && entry.look !== 'programme'),
  );
  /**
   * Keeps the order of the songs, so its first entry is the guest's next turn: if that stands
   * third among the songs, two are ahead.
   */
  private readonly own = computed(() => {
    const uid = this.guest.uid();
    return this.songs().filter(({ entry }) => entry.performers.some((singer) => singer.uid === uid));
  });
  /** How many songs come before the guest's own; undefined for those who have none in the queue. */
  protected readonly ahead = computed(() =>
    this.own().length ? this.songs().indexOf(this.own()[0]) : undefined,
  );
  /** Under another page the queue stands nowhere. */
  private readonly inSight = signal(false);
  /**
   * Since offers() injects, it has to run while the fields are set up. The empty map stays for
   * good where it returns EMPTY.
   */
  private readonly offered = toSignal(this.offers(), { initialValue: new Map<string, string>() });
  protected readonly terms = computed<QueueTerms>(() => {
    const { song_arrange, karviobox } = this.guest.outlet();
    return {
      uid: this.guest.uid(),
      international: this.international,
      arranges: isOn(song_arrange),
      shared: isOn(karviobox),
      offered: this.offered(),
    };
  });

  constructor() {
    addIcons({ arrowDown, mic });
    // While the host or an ancestor is not displayed, offsetParent is null.
    const sight = new ResizeObserver(() => this.inSight.set(!!this.host.offsetParent));
    sight.observe(this.host);
    inject(DestroyRef).onDestroy(() => sight.disconnect());
    this.showNewSongs();
  }

  private offers() {
    const live = inject(LiveValues);
    if (!this.international) return EMPTY;
    return this.guest.known$.pipe(
      switchMap(({ uid = '' }) => live.at('users', uid, 'pending_slot')),
      map((offers) => soundRecords<PendingSlot>(offers, 'slotId', 'name')),
      map((offers) => new Map(offers.map(({ slotId, name }) => [slotId, name]))),
    );
  }

  protected toggle({ entry }: QueueRow, place: HTMLElement): void {
    this.queue.toggle(entry.key);
    if (this.queue.isOpen(entry.key)) this.bringIntoView(() => place);
  }

  /**
   * Counts the drawn rows of class own from the top. The effect below passes a position in own(),
   * so both must have the same order.
   */
  protected showOwn(index = 0): void {
    this.bringIntoView(() => this.host.querySelectorAll('app-queue-row.own')[index], 'center');
  }

  /** A song that the guest has booked is shown where it stands, as soon as they are back. */
  private showNewSongs(): void {
    let known: string[] | undefined;
    effect(() => {
      // Noting a queue that has not loaded as an empty list would make its songs look newly booked
      // later.
      if (this.queue.length() === undefined || !this.guest.uid()) return;
      const keys = this.own().map(({ entry }) => entry.key);
      // Leaving before known is renewed lets a song booked under another page still count as new
      // on return.
      if (!this.inSight()) return;
      // With known [a] and keys [a, b] this gives 1, the place of b. The first run only takes note
      // and never scrolls.
      const booked = known ? keys.findIndex((key) => !known!.includes(key)) : -1;
      known = keys;
      if (booked >= 0) this.showOwn(booked);
    });
  }

  /** Once the page has been drawn, and holds still: what is meant may have to open, or to come, first. */
  private bringIntoView(find: () => Element | undefined, block: ScrollLogicalPosition = 'nearest'): void {
    const lead = () => find()?.scrollIntoView({ block, behavior: 'smooth' });
    // Callers run outside an injection context, hence the injector. The element is looked up only
    // in the frame, and a missing one means no scroll.
    afterNextRender(() => requestAnimationFrame(lead), { injector: this.injector });
  }
}

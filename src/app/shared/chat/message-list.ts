import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  contentChild,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chatbubblesOutline, chevronDown } from 'ionicons/icons';
import { Languages } from '../../core/texts/languages';
import { Placeholder } from '../../ui/placeholder';
import { DateStyle, dateLabel } from './date-label';
import { MessageRow } from './message-row';
import { ChatRecord } from './timeline';

/** So close to its end, the list counts as read to the end. */
const nearEnd = 20;
/** So much of a message must be in view for it to be seen. */
const seenPart = 50;

/**
 * The messages of a conversation, drawn by the page's own template. Older ones come when the guest scrolls up, and
 * nothing moves under the eyes of who is reading.
 */
@Component({
  selector: 'app-message-list',
  imports: [IonIcon, IonSpinner, NgTemplateOutlet, Placeholder, TranslatePipe],
  templateUrl: './message-list.html',
  styleUrl: './message-list.css',
})
export class MessageList<M extends ChatRecord> {
  private readonly injector = inject(Injector);
  private readonly language = inject(Languages).current;

  /** A pause of more ms between two messages is told by a line with the date. */
  readonly gap = input(3_600_000);
  readonly dates = input<DateStyle>('room');
  /** Whether the list moves on to a message that arrives: always, for who has read to the end, or never. */
  readonly follows = input<'always' | 'atEnd' | 'never'>('always');
  /** Messages that stay out of sight. */
  readonly hides = input<(message: M) => boolean>(() => false);

  private readonly row = contentChild.required<MessageRow<M>>(MessageRow);
  protected readonly template = computed(() => this.row().template);
  protected readonly timeline = computed(() => this.row().messageOf());
  protected readonly rows = computed(() => {
    const gap = this.gap();
    const dates = this.dates();
    const language = this.language();
    const entries = this.timeline()
      .entries()
      .filter(({ message }) => !this.hides()(message));
    return entries.map((entry, index) => {
      const { date } = entry.message;
      const isLater = index > 0 && date - entries[index - 1].message.date > gap;
      return { $implicit: entry, date: isLater ? dateLabel(date, dates, language) : '' };
    });
  });

  protected readonly isAtEnd = signal(true);
  /** Messages that have come and not been in view yet. */
  protected readonly unseen = signal<readonly number[]>([]);
  private readonly scroller = viewChild.required<ElementRef<HTMLElement>>('scroller');
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');
  private lastTop = 0;

  constructor() {
    addIcons({ chatbubblesOutline, chevronDown });
    const destroyRef = inject(DestroyRef);
    let first = -1;
    let last = -1;
    // Runs before the new rows are drawn, so that it still finds the old ones.
    effect(() => {
      const rows = this.rows().map(({ $implicit }) => $implicit);
      this.timeline().isComplete();
      const formerFirst = first;
      const formerLast = last;
      first = rows[0]?.key ?? -1;
      last = rows.at(-1)?.key ?? -1;
      const { scrollHeight, scrollTop } = untracked(this.scroller).nativeElement;
      const toBottom = scrollHeight - scrollTop;
      const known = rows.findIndex(({ key }) => key === formerLast);
      const fresh = rows.slice(known + 1);

      const settle = () => {
        const list = this.scroller().nativeElement;
        const isOlder = first !== formerFirst;
        if (known < 0 || (isOlder && this.isAtEnd())) this.jump(list.scrollHeight);
        // A jump would stop a list on its way down.
        else if (isOlder || (!fresh.length && !this.isAtEnd())) this.jump(list.scrollHeight - toBottom);
        if (known >= 0 && fresh.length) {
          this.unseen.update((keys) => [
            ...keys,
            ...fresh.filter(({ isOwn }) => !isOwn).map(({ key }) => key),
          ]);
          const follows = this.follows() === 'always' || (this.follows() === 'atEnd' && this.isAtEnd());
          if (follows || fresh.some(({ isOwn }) => isOwn)) this.toEnd();
          else this.measure();
        }
        this.look();
      };
      // A first page may have had nothing to show: then the next one is wanted at once.
      if (rows.length || this.timeline().state() === 'there')
        afterNextRender({ write: settle }, { injector: this.injector });
    });
    afterNextRender(() => {
      // The keyboard takes room, and pictures need some when they have loaded.
      const sizes = new ResizeObserver(() => this.isAtEnd() && this.toEnd());
      sizes.observe(this.scroller().nativeElement);
      sizes.observe(this.content().nativeElement);
      destroyRef.onDestroy(() => sizes.disconnect());
    });
  }

  /** To the newest message. */
  toEnd(): void {
    const list = this.scroller().nativeElement;
    list.scrollTo({ top: list.scrollHeight });
    this.isAtEnd.set(true);
  }

  /** Brings a message into view that another one answers, if it is there. */
  show(id: unknown): void {
    const rows = [...this.content().nativeElement.querySelectorAll<HTMLElement>('[data-id]')];
    const row = rows.find(({ dataset }) => dataset['id'] === String(id));
    row?.scrollIntoView({ block: 'center' });
    row?.animate({ background: ['#ff7a9c33', 'transparent'] }, { duration: 1200, delay: 200 });
  }

  protected look(): void {
    const list = this.scroller().nativeElement;
    const { scrollTop, clientHeight } = list;
    // Under another page there is nothing to see.
    if (!clientHeight) return;
    // On its way down the list is as good as there.
    if (scrollTop < this.lastTop || !this.isAtEnd()) this.measure();
    this.lastTop = scrollTop;
    const limit = list.getBoundingClientRect().bottom - seenPart;
    // One that is listed no longer has nothing to be seen.
    const isBelow = (key: number) =>
      (list.querySelector(`[data-key="${key}"]`)?.getBoundingClientRect().top ?? 0) > limit;
    if (this.unseen().length) this.unseen.update((keys) => keys.filter(isBelow));
    if (scrollTop < clientHeight * 0.3) void this.timeline().older();
  }

  private measure(): void {
    const { scrollHeight, scrollTop, clientHeight } = this.scroller().nativeElement;
    if (clientHeight) this.isAtEnd.set(scrollHeight - clientHeight - scrollTop <= nearEnd);
  }

  private jump(top: number): void {
    this.scroller().nativeElement.scrollTo({ top, behavior: 'instant' });
  }
}

/*
 * Lists performers with a button to chat and one to follow or unfollow each. The list comes from
 * whoever opens the sheet or, failing that, from the entry now on stage. Chatting goes through
 * ChestChat and can close the sheets, whereas following leaves the list open. The look of the
 * follow button and the effect of a tap both rest on Follows.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chatbubbleEllipses, checkmark, personAdd } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { ChestChat } from '../../shared/chat/chest-chat';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { Performer } from '../../shared/outlet/stage-entry';
import { Follows } from '../../shared/people/follows';
import { Emblem } from '../../ui/emblems';
import { NameLine } from '../../ui/name-line';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { SheetHead } from '../../ui/sheet-head';

/** The singers of a group, to follow and to write to. Opened by its address, those who are on stage. */
@Component({
  selector: 'app-singers',
  imports: [IonIcon, NameLine, Picture, Placeholder, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'singers.Performers' | translate" (closed)="close()" />
      <ul>
        @for (singer of singers(); track singer.uid) {
          <li>
            <ui-picture [src]="singer.picture" [name]="singer.name" />
            <ui-name-line [name]="singer.name" [emblems]="emblemsOf(singer)" />
            <button
              type="button"
              class="round"
              [attr.aria-label]="'singers.Chat with {{name}}' | translate: { name: singer.name }"
              (click)="chat(singer)"
            >
              <ion-icon name="chatbubble-ellipses" aria-hidden="true" />
            </button>
            <button
              type="button"
              class="round"
              [class.new]="!follows.includes(singer.uid)"
              [attr.aria-pressed]="follows.includes(singer.uid)"
              [attr.aria-label]="'singers.Follow {{name}}' | translate: { name: singer.name }"
              (click)="follow(singer)"
            >
              <ion-icon
                [name]="follows.includes(singer.uid) ? 'checkmark' : 'person-add'"
                aria-hidden="true"
              />
            </button>
          </li>
        } @empty {
          <ui-placeholder state="there" nothing="singers.Nobody is on stage" />
        }
      </ul>
    </div>
  `,
  styles: `
    ul {
      max-height: 60vh;
      overflow-y: auto;
    }
    li {
      display: flex;
      align-items: center;
      gap: 10px;
      min-height: 68px;
      padding-block: 8px;
    }
    li + li {
      border-top: 1px solid var(--line);
    }
    ui-name-line {
      flex: 1;
      min-width: 0;
    }
    .round {
      background: var(--raised);
      font-size: 1.125rem;
    }
    .new {
      color: var(--on-spot);
      background: var(--spotlight);
    }
  `,
})
export class SingersPage {
  private readonly chats = inject(ChestChat);
  private readonly sheets = inject(Sheets);
  /**
   * Only the fallback for singers(). It is undefined until the queue gives an entry.
   */
  private readonly entry = toSignal(inject(OutletQueue).onStage);
  protected readonly follows = inject(Follows);
  protected readonly close = injectClose(inject(Edition).tab('home'));

  /** The singers of an entry; an address cannot name any. */
  readonly onstage = input<Performer[]>([]);
  /**
   * Singers handed in win, as long as soundRecords leaves at least one. Otherwise the performers
   * on stage are taken, and they change with the queue while the sheet is open. With no entry
   * either, the list is empty and the template shows its placeholder.
   */
  protected readonly singers = computed(() => {
    const named = soundRecords<Performer>(this.onstage(), 'uid', 'titles');
    return named.length ? named : (this.entry()?.performers ?? []);
  });

  constructor() {
    // The icons are registered under their names in kebab case, so chatbubbleEllipses is what the
    // template calls chatbubble-ellipses. An icon used there but not added here would not be
    // found.
    addIcons({ chatbubbleEllipses, checkmark, personAdd });
  }

  /**
   * A performer's titles are pictures already, so each becomes an emblem with nothing but its
   * picture.
   */
  protected emblemsOf({ titles }: Performer): Emblem[] {
    return titles.map((picture) => ({ picture }));
  }

  /**
   * All sheets are closed, not just this one, so that none covers the chat. When the chat does not
   * open, they stay and the guest keeps the list.
   */
  protected async chat({ uid }: Performer): Promise<void> {
    if (await this.chats.open(uid)) await this.sheets.closeAll();
  }

  /**
   * The state is read at the moment of the tap, by the same check that picks the button's icon and
   * pressed state, so a tap does the opposite of what is shown. Unfollowing needs only the uid,
   * while following hands over the whole performer. Neither call is awaited.
   */
  protected follow(singer: Performer): void {
    if (this.follows.includes(singer.uid)) void this.follows.unlikeUser(singer.uid);
    else void this.follows.likeUser(singer);
  }
}

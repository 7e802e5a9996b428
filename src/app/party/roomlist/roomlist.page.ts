/*
 * Lists parties and leads to the pages around them. One loaded list feeds both parts of the page:
 * the first of the guest's own rooms on top, and below it the open rooms narrowed by keyword and
 * outlet. Typing or choosing an outlet only recomputes from that list, without a new request. The
 * loader itself reads again after any change to a room and with every new record of the guest.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, chevronDown, chevronForward, timeOutline } from 'ionicons/icons';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Sheets } from '../../core/overlays/sheets';
import { Franchise } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';
import { PartyRoom, openRooms, ownRooms } from '../room';
import { RoomCard } from '../room-card';
import { loadingAllRooms } from '../rooms';
import { TranslatePipe } from '@ngx-translate/core';

/** The parties that the guest may join, the next own one above them. */
@Component({
  selector: 'app-roomlist',
  imports: [IonContent, IonIcon, PageHeader, TranslatePipe, Placeholder, RoomCard, SearchField],
  template: `
    <ui-page-header [heading]="'party.Party Room' | translate" (back)="places.back()">
      <button
        type="button"
        class="round"
        [attr.aria-label]="'party.My upcoming party' | translate"
        (click)="places.open('roomupcoming')"
      >
        <ion-icon name="time-outline" aria-hidden="true" />
      </button>
    </ui-page-header>
    <ion-content>
      <div class="column">
        <div class="top">
          <ui-search-field [(value)]="keyword" [placeholder]="'party.Room ID' | translate" />
          <button type="button" class="spot small" (click)="places.open('roomcreate')">
            <ion-icon name="add" aria-hidden="true" />
            {{ 'party.Create' | translate }}
          </button>
        </div>

        @if (next(); as room) {
          <section>
            <button type="button" class="heading" (click)="places.open('roomupcoming')">
              <h2>{{ 'party.My upcoming party' | translate }}</h2>
              <ion-icon name="chevron-forward" aria-hidden="true" />
            </button>
            <app-room-card [room]="room" (opened)="toDetails(room)" />
          </section>
        }

        <section>
          <div class="heading">
            <h2>{{ 'party.All Party' | translate }}</h2>
            <button type="button" class="quiet small" (click)="chooseOutlet()">
              {{ outlet()?.name ?? 'Malaysia' }}
              <ion-icon name="chevron-down" aria-hidden="true" />
            </button>
          </div>
          @for (room of open(); track room.no) {
            <app-room-card [room]="room" (opened)="places.open('roominfo', { room_id: room.no })" />
          } @empty {
            <ui-placeholder
              [state]="rooms.state()"
              nothing="party.No room available in this outlet"
              (again)="rooms.again()"
            />
          }
        </section>
      </div>
    </ion-content>
  `,
  styles: `
    .top {
      display: flex;
      align-items: center;
      gap: 10px;
    }
    ui-search-field {
      flex: 1;
      min-width: 0;
    }
    section {
      display: grid;
      gap: 12px;
    }
    .heading {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: var(--touch);
    }
  `,
})
export class ChinaRoomlistPage {
  private readonly sheets = inject(Sheets);
  protected readonly places = inject(Places);

  /**
   * Must be set up in a field, because the loader injects services and ends its subscription with
   * the page. It also gives the placeholder its state and the way to try again.
   */
  protected readonly rooms = loadingAllRooms();
  /**
   * Bound both ways to the search field, so each edit there runs through the filter below.
   */
  protected readonly keyword = signal('');
  /**
   * Undefined means no choice: the heading then falls back to the country's name, and the filter
   * gets no outlet.
   */
  protected readonly outlet = signal<Franchise | undefined>(undefined);

  /**
   * Both lists below start from this one, so they cannot differ in which records they accept.
   */
  private readonly all = computed(() => soundRecords<PartyRoom>(this.rooms.value(), 'no'));
  /**
   * Without an own room this is undefined, and the template leaves out the whole upper section.
   */
  protected readonly next = computed(() => ownRooms(this.all())[0]);
  /**
   * Depends on three signals: a reload, a typed letter or another outlet each gives a new list.
   * The template tracks rooms by number, so cards are kept when the list only shrinks or grows.
   */
  protected readonly open = computed(() => openRooms(this.all(), this.keyword(), this.outlet()));

  /** Left without a choice, the picker shows the parties of all outlets again. */
  protected readonly chooseOutlet = oneAtATime(async () => {
    // The dynamic import keeps the picker out of this page's own bundle until it is wanted.
    const page = () => import('../countries/countries.page').then((m) => m.ChinaCountriesPage);
    // The present outlet goes in, and whatever comes back replaces it, undefined included. Keeping
    // the old outlet on a plain close would take away the way back to all parties.
    this.outlet.set(await this.sheets.open(page, { karvio: this.outlet() }));
  });

  constructor() {
    addIcons({ add, chevronDown, chevronForward, timeOutline });
  }

  /**
   * Own rooms go straight to the detail page, whereas cards in the general list open the info
   * page, where one joins.
   */
  protected toDetails({ no }: PartyRoom): void {
    void this.places.open('roomdetail', { room_id: no });
  }
}

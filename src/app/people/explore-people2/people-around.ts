/*
 * Loads everybody online in the guest's country, then searches and pages that list on the device.
 * The load in whole feeds found, which narrows it by keyword and outlet, and people cuts found
 * into pages for the grid. Typing or switching the outlet therefore needs no new request, while a
 * new time from Rounds starts one. The buttons on a card open a chat or, where the country has it
 * switched on, a gift.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { gift } from 'ionicons/icons';
import { of } from 'rxjs';
import { loading } from '../../core/http/loading';
import { inPages, pages } from '../../core/http/pages';
import { Rounds } from '../../core/http/rounds';
import { isOn } from '../../core/is-on';
import { oneAtATime } from '../../core/one-at-a-time';
import { OnlineUserEntry } from '../../core/records/people';
import { sameId } from '../../core/session/session-store';
import { Here } from '../../core/session/here';
import { isNamed } from '../../core/texts/is-named';
import { translatedChoices } from '../../core/texts/translated-choices';
import { Guest } from '../../core/user/guest';
import { ChestChat } from '../../shared/chat/chest-chat';
import { P2pGiving } from '../../shared/gifts/p2p/p2p-giving';
import { GuestsHere } from '../../shared/people/guests-here';
import { NextPage } from '../../ui/next-page';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';
import { Segment } from '../../ui/segment';
import { PersonCard } from '../person-card';
import { PersonGrid } from '../person-grid';

/** Whoever is online in the country, at the guest's outlet or at any. International edition. */
@Component({
  selector: 'app-people-around',
  imports: [IonIcon, NextPage, PersonCard, PersonGrid, Placeholder, SearchField, Segment, TranslatePipe],
  template: `
    <ui-search-field [placeholder]="'P2P.Search People' | translate" [(value)]="keyword" />
    <ui-segment [label]="'P2P.All outlet' | translate" [choices]="places()" [(value)]="place" />
    <app-person-grid>
      @for (person of people.items(); track person.uid) {
        <app-person-card [person]="person">
          <button type="button" class="quiet small" (click)="chatDetail(person.uid)">
            {{ 'explore-people2.Chat' | translate }}
          </button>
          @if (canGive()) {
            <button
              type="button"
              class="quiet small"
              [attr.aria-label]="'explore-people2.Gift' | translate"
              (click)="sendP2P(person)"
            >
              <ion-icon name="gift" aria-hidden="true" />
            </button>
          }
        </app-person-card>
      }
    </app-person-grid>
    @if (whole.state() === 'there') {
      <ui-next-page
        [nothing]="keyword().trim() ? 'transfer.No user found' : 'explore-people2.no one'"
        [pages]="people"
      />
    } @else {
      <ui-placeholder [state]="whole.state()" (again)="whole.again()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 14px;
    }
    .quiet:first-child {
      flex: 1;
    }
  `,
})
export class PeopleAround {
  private readonly chats = inject(ChestChat);
  private readonly giving = inject(P2pGiving);
  private readonly guest = inject(Guest);
  private readonly guests = inject(GuestsHere);
  private readonly here = inject(Here);

  protected readonly keyword = signal('');
  /**
   * Starts with the guest's own outlet. The filter tests for 'all' alone, so any other value
   * narrows the list to that outlet.
   */
  protected readonly place = signal('my');
  protected readonly places = translatedChoices([
    ['my', 'P2P.My location'],
    ['all', 'P2P.All outlet'],
  ]);
  /**
   * Read from the guest's country record inside a computed, so the gift buttons come and go with
   * that setting.
   */
  protected readonly canGive = computed(() => isOn(this.guest.country().showP2PGift));

  /**
   * The loader does not use the time it is given; the signal is passed so that each new value
   * loads the list again. The template shows the pages only once this state is 'there' and
   * otherwise offers a placeholder with a retry.
   */
  protected readonly whole = loading(() => this.guests.everywhere(this.here.country), inject(Rounds).now);
  /**
   * Gives an empty list until the load has a value. An entry has to pass all three tests: with the
   * guest and Ann at outlet 5 and Ben at outlet 7, 'my' leaves Ann and 'all' leaves Ann and Ben,
   * before the keyword is applied to their names. The guest's own entry is left out in both cases.
   */
  private readonly found = computed(() => {
    const keyword = this.keyword();
    return (this.whole.value() ?? []).filter(
      ({ uid, name, location_id }) =>
        uid !== this.guest.uid() &&
        (this.place() === 'all' || sameId(location_id, this.here.location)) &&
        isNamed(name, keyword),
    );
  });
  /**
   * The list is already at hand, so of() merely wraps it in the Observable that the loader
   * returns. Naming found as the subject makes the pages follow each change of keyword, outlet or
   * loaded people.
   */
  protected readonly people = pages(
    inPages((found: OnlineUserEntry[]) => of(found)),
    { about: this.found },
  );

  constructor() {
    addIcons({ gift });
  }

  /**
   * Opening is awaited, so the promise that oneAtATime receives lasts until the chat is open or
   * has failed.
   */
  protected readonly chatDetail = oneAtATime(async (uid: string) => {
    await this.chats.open(uid);
  });

  /**
   * Takes the whole entry, where the chat needs only the uid. The promise is not awaited, so
   * nothing here waits for the giving to end.
   */
  protected sendP2P(to: OnlineUserEntry): void {
    void this.giving.open(to);
  }
}

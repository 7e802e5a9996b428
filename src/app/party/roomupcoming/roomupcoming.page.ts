/*
 * Lists the guest's own rooms under one tab and a fixed placeholder under the other. The rooms run
 * from loadingAllRooms through soundRecords and ownRooms into the cards, and a tapped card opens
 * the room's detail page with its number. The history tab reads no data.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Places } from '../../core/navigation/places';
import { soundRecords } from '../../core/records/sound-records';
import { translatedChoices } from '../../core/texts/translated-choices';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Segment } from '../../ui/segment';
import { PartyRoom, ownRooms } from '../room';
import { RoomCard } from '../room-card';
import { loadingAllRooms } from '../rooms';
import { TranslatePipe } from '@ngx-translate/core';

/** All parties where the guest takes part. */
@Component({
  selector: 'app-roomupcoming',
  imports: [IonContent, PageHeader, TranslatePipe, Placeholder, RoomCard, Segment],
  template: `
    <ui-page-header [heading]="'party.Party Room' | translate" (back)="places.back()" />
    <ion-content>
      <div class="column">
        <ui-segment [choices]="tabs()" [(value)]="tab" />
        @if (tab() === 'upcoming') {
          @for (room of own(); track room.no) {
            <app-room-card
              [room]="room"
              (opened)="places.open('roomdetail', { host: 'true', room_id: room.no })"
            />
          } @empty {
            <ui-placeholder nothing="party.No party yet" [state]="rooms.state()" (again)="rooms.again()" />
          }
        } @else {
          <ui-placeholder nothing="party.No past party" state="there" />
        }
      </div>
    </ion-content>
  `,
})
export class ChinaRoomupcomingPage {
  protected readonly places = inject(Places);

  /**
   * Also feeds the placeholder of an empty list, so a running load, a failed one and a result
   * without own rooms are told apart there by state().
   */
  protected readonly rooms = loadingAllRooms();
  /**
   * Follows each change of the loaded value. The records are checked for "no" first, because the
   * template tracks the cards by it and hands it on as room_id.
   */
  protected readonly own = computed(() => ownRooms(soundRecords<PartyRoom>(this.rooms.value(), 'no')));
  /**
   * The template compares this with 'upcoming' and takes any other value for history, so it must
   * stay equal to the first word of a pair in tabs.
   */
  protected readonly tab = signal('upcoming');
  protected readonly tabs = translatedChoices([
    ['upcoming', 'party.Upcoming'],
    ['history', 'party.History'],
  ]);
}

/*
 * Loads the party named by `room_id`, lets the host edit it and posts the result. The loaded room
 * becomes a draft of five text fields, the form writes into that draft, and `create` joins the
 * draft with the room's number and seating before sending it. Outlet, date, time and package are
 * only displayed, straight from the loaded room. While the loaded room has no number, the template
 * shows a placeholder that can ask for the room again.
 */
import { DatePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { reasonOf } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { draftOf } from '../../ui/draft-of';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { PackageCard } from '../package-card';
import { PartyRoom } from '../room';
import { RoomDraft, roomRules } from '../room-draft';
import { RoomFields } from '../room-fields';
import { Rooms, loadingRoom } from '../rooms';
import { TranslatePipe } from '@ngx-translate/core';

/** The host changes what a party is about and who may come. Place, time and package stay. */
@Component({
  selector: 'app-room-edit',
  imports: [DatePipe, IonContent, PackageCard, PageHeader, TranslatePipe, Placeholder, RoomFields],
  template: `
    <ui-page-header [heading]="'party.Party Room' | translate" (back)="places.back()" />
    <ion-content>
      <div class="column">
        @if (room().no) {
          <app-room-fields [fields]="fields">
            <p class="place">
              <strong>{{ room().location || ('party.Select Outlet' | translate) }}</strong>
              @if (room().location) {
                <span class="second figures">{{ room().date | date: 'dd/MM/yyyy' }} · {{ room().time }}</span>
              }
            </p>
            @if (room().package_name; as name) {
              <app-package-card [name]="name" [price]="room().price_buy" [capacity]="room().capacity" />
            } @else {
              <p class="place">{{ 'party.Select Package' | translate }}</p>
            }
          </app-room-fields>
          <div class="deeds foot">
            <button type="button" class="quiet" (click)="remove()">
              {{ 'party.Delete Room' | translate }}
            </button>
            <button type="button" class="spot" (click)="create()">
              {{ 'party.Update Room' | translate }}
            </button>
          </div>
        } @else {
          <ui-placeholder
            nothing="party.This party is no more"
            [state]="loaded.state()"
            (again)="loaded.again()"
          />
        }
      </div>
    </ion-content>
  `,
  styles: `
    .place {
      display: grid;
      gap: 2px;
      padding: 14px 16px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    .deeds {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 10px;
    }
  `,
})
export class ChinaRoomEditPage {
  private readonly dialogs = inject(Dialogs);
  private readonly onceHere = injectOnceHere();
  private readonly rooms = inject(Rooms);
  protected readonly places = inject(Places);

  readonly room_id = input('');
  protected readonly loaded = loadingRoom(this.room_id);
  protected readonly room = this.loaded.room;
  /**
   * A form writes into its model, which a computed signal doesn't allow, so `draftOf` stands
   * between the loaded room and the form.
   */
  private readonly draft = draftOf(computed(() => draftFrom(this.room())));
  /**
   * The same rules as for a new party: at most 50 characters of description and 6 of password.
   */
  protected readonly fields = form(this.draft, roomRules);

  protected readonly create = oneAtATime(async () => {
    // Read before the question is asked, so what is sent is the draft as it stood when the button
    // was tapped.
    const draft = this.draft();
    if (!draft.party_title) {
      return this.dialogs.message({
        icon: 'error',
        title: 'swal.Party Title Missing',
        text: 'swal.Please give a title for your party',
      });
    }
    const agreed = await this.dialogs.confirm({
      icon: 'question',
      title: 'swal.Confirmation',
      text: 'swal.Do you want to update this partyroom info',
      yes: 'party.Update Room',
      no: 'swal.cancel',
    });
    if (!agreed) return;
    // The draft holds neither of these, so they are taken from the loaded room.
    const { no, vipseat } = this.room();
    // Undoes the mapping in `draftFrom`: a stored "Both" is shown as an empty gender and goes back
    // as "Both". A room without seating is sent as "Normal Seating".
    const changes = { ...draft, gender: draft.gender || 'Both', vipseat: vipseat || 'Normal Seating', no };
    const outcome = await this.rooms.change('/api/updatepartyroom', changes, 'swal.Please wait');
    // The host may have left during the request, so the step back goes through `onceHere` and not
    // straight to `places`.
    if (outcome.is === 'accepted') {
      this.dialogs.done('swal.Update Party Room Successfully');
      return this.onceHere(() => this.places.back());
    }
    // A lost request has a reason of its own to show. Returning the promise keeps `create` pending
    // until that message is done, while the general one below isn't waited for.
    if (outcome.is === 'lost') return this.dialogs.message({ icon: 'error', text: reasonOf(outcome) });
    void this.dialogs.message({
      icon: 'error',
      title: 'swal.Something Went Wrong',
      text: 'swal.Please try again later',
      lasts: 3000,
    });
  });

  protected remove(): void {
    void this.dialogs.message({ title: 'swal.Coming Soon' });
  }
}

/**
 * Accepts a partial room because nothing may be loaded yet, and gives each field a string. For
 * example, a gender of "Both" with an empty occasion becomes an empty gender and "Others".
 */
function draftFrom(room: Partial<PartyRoom>): RoomDraft {
  const { party_title = '', party_description = '', occasion, gender = '', password = '' } = room;
  return {
    party_title,
    party_description,
    password,
    occasion: occasion || 'Others',
    gender: gender === 'Both' ? '' : gender,
  };
}

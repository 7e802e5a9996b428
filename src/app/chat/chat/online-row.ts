/*
 * Draws a scrolling row of people who are online, led by a button to the explore page. The list
 * has two sources: in China a request made by this component, in the other edition a shared store
 * that is filled in rounds. Both end in one computed list without the guest, which the template
 * draws as buttons to the profiles.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { compass } from 'ionicons/icons';
import { EMPTY } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Rounds } from '../../core/http/rounds';
import { Places } from '../../core/navigation/places';
import { OnlineUserEntry } from '../../core/records/people';
import { soundRecords } from '../../core/records/sound-records';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { Guest } from '../../core/user/guest';
import { GuestsHere } from '../../shared/people/guests-here';
import { Picture } from '../../ui/picture';

/** Who else is at the outlet now, after the way to all the others. */
@Component({
  selector: 'app-online-row',
  imports: [IonIcon, Picture, TranslatePipe],
  template: `
    <button
      type="button"
      class="round"
      [attr.aria-label]="'chat.Explore' | translate"
      (click)="places.open('explore')"
    >
      <ion-icon name="compass" aria-hidden="true" />
    </button>
    @for (person of people(); track person.uid) {
      <button
        type="button"
        [attr.aria-label]="person.name"
        (click)="places.open('chat-profile', { uid: person.uid })"
      >
        <ui-picture [src]="person.picture" [name]="person.name" />
      </button>
    }
  `,
  styles: `
    :host {
      --size: 54px;
      display: flex;
      gap: 12px;
      padding: 8px var(--side);
      overflow-x: auto;
      scrollbar-width: none;
    }
    button {
      position: relative;
      flex: none;
    }
    .round {
      width: var(--size);
      height: var(--size);
      background: var(--raised);
      font-size: 1.625rem;
      color: var(--accent);
    }
    button:not(.round)::after {
      content: '';
      position: absolute;
      right: 1px;
      bottom: 1px;
      width: 13px;
      height: 13px;
      border: 2px solid var(--room);
      border-radius: 50%;
      background: var(--done);
    }
  `,
})
export class OnlineRow {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  protected readonly places = inject(Places);

  /**
   * The request is built while the fields are set up, so backend, edition and here have to be
   * declared above. In the other edition EMPTY completes without a value and the signal keeps its
   * initial empty list.
   */
  private readonly ofChina = toSignal(
    this.edition.is('china')
      ? this.backend.refresh<OnlineUserEntry[]>('/user/getAllOnlineUsers', this.here.place(), {
          verdict: 'needed',
        })
      : EMPTY,
    { initialValue: [] },
  );
  /**
   * Read only outside China. It belongs to a shared service, so it can be filled before this row
   * exists.
   */
  private readonly online = inject(DataService).onlineUserInfo.signal;
  /** The store's list may have the guest in it, too. */
  protected readonly people = computed(() => {
    // Both signals are there in either edition; the edition decides which one this list follows.
    const all = this.edition.is('china') ? this.ofChina() : this.online();
    // Records are checked by their uid first, since the template tracks the buttons by it and
    // opens the profile with it.
    return soundRecords<OnlineUserEntry>(all, 'uid').filter(({ uid }) => uid !== this.guest.uid());
  });

  constructor() {
    addIcons({ compass });
    // Fetched here and not in the callback below, because inject() works only while the component
    // is being built. In round 0 the others are asked for only if the list is still empty: with
    // three people in the store nothing is sent, and round 1 then asks in any case.
    const guests = inject(GuestsHere);
    // The Home tab fills the store, if the guest came that way.
    if (this.edition.is('international'))
      inject(Rounds)
        .each((round) => (round || !this.people().length ? guests.meetOthers() : EMPTY))
        .subscribe();
  }
}

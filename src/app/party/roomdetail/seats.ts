/*
 * Lays out the seats of a party as slides of a five-column grid that scroll sideways and snap.
 * Members and capacity come in and are cut into slides; a slot without a member becomes a button
 * to invite. Nothing is changed here: taps leave as events, and the parent has to act on them and
 * hand in a new list. Who may free a seat follows from the signed-in guest, the host's id and the
 * place in the list.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add, close } from 'ionicons/icons';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { Picture } from '../../ui/picture';
import { PartyRoomMember, slidesOf } from '../room';

/** Who sits where at a party. The host can free every seat, the others their own; a free one invites somebody. */
@Component({
  selector: 'app-seats',
  imports: [IonIcon, Picture, TranslatePipe],
  template: `
    @for (slide of slides(); track $index) {
      <ul>
        @for (member of slide; track $index) {
          <li>
            @if (member) {
              <ui-picture [src]="member.user_photo" [name]="member.user_name" />
              <span class="one-line">{{ member.user_name }}</span>
              @if (isHost(member.userid)) {
                <b>{{ 'party.Host' | translate }}</b>
              }
              @if (canFree(member)) {
                <button
                  type="button"
                  class="free"
                  [attr.aria-label]="('swal.Remove' | translate) + ' ' + member.user_name"
                  (click)="freed.emit(member)"
                >
                  <ion-icon name="close" aria-hidden="true" />
                </button>
              }
            } @else {
              <button
                type="button"
                class="empty"
                [attr.aria-label]="'swal.Share' | translate"
                (click)="invited.emit()"
              >
                <ion-icon name="add" aria-hidden="true" />
              </button>
            }
          </li>
        }
      </ul>
    }
  `,
  styles: `
    :host {
      display: flex;
      margin-inline: calc(-1 * var(--side));
      overflow-x: auto;
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
    }
    ul {
      flex: 0 0 100%;
      display: grid;
      grid-template-columns: repeat(5, minmax(0, 1fr));
      align-content: start;
      gap: 10px 4px;
      padding: 4px var(--side) 0;
      scroll-snap-align: start;
    }
    li {
      --size: 50px;
      position: relative;
      display: grid;
      justify-items: center;
      align-content: start;
      gap: 4px;
      font-size: 0.75rem;
      text-align: center;
    }
    li .one-line {
      max-width: 100%;
    }
    b {
      position: absolute;
      top: 37px;
      padding: 0 7px;
      border-radius: 999px;
      background: var(--text);
      font-size: 0.6875rem;
      color: var(--room);
    }
    .empty {
      display: grid;
      place-items: center;
      width: 50px;
      height: 50px;
      border: 1.5px dashed var(--text-3);
      border-radius: 50%;
      font-size: 1.25rem;
      color: var(--text-2);
    }
    .free {
      position: absolute;
      top: -12px;
      right: -4px;
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
    }
    .free ion-icon {
      padding: 3px;
      border-radius: 50%;
      background: var(--wrong);
      font-size: 0.875rem;
      color: #1c0709;
    }
  `,
})
export class Seats {
  private readonly uid = inject(Guest).uid;

  /**
   * The order matters, since the first entry is never offered for removal.
   */
  readonly members = input.required<PartyRoomMember[]>();
  readonly capacity = input<number>();
  readonly host = input<string>();
  /**
   * Carries the whole member, because the removal needs the number of the membership and not just
   * the user's id.
   */
  readonly freed = output<PartyRoomMember>();
  readonly invited = output();
  /**
   * Worked out anew when the members or the capacity change. The template reads a falsy entry in a
   * slide as a free seat.
   */
  protected readonly slides = computed(() => slidesOf(this.members(), this.capacity()));

  constructor() {
    // Registers the icons under the names that the template uses; ion-icon finds them by name.
    addIcons({ add, close });
  }

  /**
   * Answers two questions: whose seat gets the host label, and whether the guest looking on is the
   * host. With no host known nobody is, even when the other id is missing too.
   */
  protected isHost(uid: string | undefined): boolean {
    return !!this.host() && sameId(uid, this.host());
  }

  protected canFree(member: PartyRoomMember): boolean {
    // The host may free others, anybody else just the seat under their own id.
    const mayFree = this.isHost(this.uid()) || sameId(member.userid, this.uid());
    // With members A, B and C, a host gets the button on B and C but not on A; B, when not the
    // host, gets it on B alone. The test compares objects, not ids, so the slides must hold the
    // very objects of the list.
    return mayFree && member !== this.members()[0];
  }
}

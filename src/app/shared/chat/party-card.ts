/*
 * Shows a party that a message tells of, with a button that leads to its room. Everything but the
 * title line, the number and the button appears only when its field is filled. Joining does no
 * more than open the room's page; no request is sent from here.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../../core/navigation/places';

/** A party as a message tells of it; sometimes only its number is known. */
export interface SharedParty {
  /** Who has made it. */
  name?: string;
  /**
   * Without a picture the text is the first child of its box, and the styles then let it span both
   * columns.
   */
  picture?: string;
  /**
   * May be missing: its line is then empty, and the number below still tells which party is meant.
   */
  party_title?: string;
  /**
   * Shown as the room ID and handed on as `room_id` by the button, so it is the one field that
   * joining depends on.
   */
  no?: number | string;
  /** The outlet's name. */
  location?: string;
}

/** A party that anybody who reads of it may join. */
@Component({
  selector: 'app-party-card',
  imports: [TranslatePipe],
  template: `
    @if (party().name; as name) {
      <p>{{ 'chat.{{name}} has created a party' | translate: { name } }}</p>
    }
    <div>
      @if (party().picture; as picture) {
        <img [src]="picture" alt="" />
      }
      <p class="what">
        <strong class="two-lines">{{ party().party_title }}</strong>
        <span class="second">{{ 'chat.Room ID' | translate }}: {{ party().no }}</span>
        @if (party().location; as location) {
          <span class="tag">{{ location }}</span>
        }
      </p>
      <button type="button" (click)="join()">{{ 'chat.Join Party' | translate }}</button>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: 6px;
      width: 100%;
      max-width: 300px;
      margin-inline: auto;
      text-align: center;
    }
    div {
      display: grid;
      grid-template-columns: 1fr 2fr;
      overflow: hidden;
      border-radius: var(--corner-s);
      background: var(--card);
      text-align: start;
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
    .what {
      display: grid;
      gap: 4px;
      grid-column: 2;
      padding: 12px;
    }
    .what:first-child {
      grid-column: 1 / -1;
    }
    button {
      grid-column: 1 / -1;
      min-height: var(--touch);
      background: var(--spotlight);
      font-weight: 700;
      color: var(--on-spot);
    }
    .tag {
      justify-self: start;
      padding: 2px 8px;
      border-radius: 999px;
      background: var(--line);
      font-size: 0.75rem;
    }
  `,
})
export class PartyCard {
  private readonly places = inject(Places);
  /**
   * Required, since the template reads its fields without asking whether there is a party.
   */
  readonly party = input.required<SharedParty>();

  protected join(): void {
    // Reads the number at the press, so a changed input leads to the new party's room.
    void this.places.open('roominfo', { room_id: this.party().no });
  }
}

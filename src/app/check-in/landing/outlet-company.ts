/*
 * Shows up to three pictures of the other people at one outlet and a count for the rest: with five
 * others, three pictures and "+2". The list that `loading` fetches is narrowed down here by outlet
 * and by the user's own uid. With nobody left, nothing is rendered.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { loading } from '../../core/http/loading';
import { DataService } from '../../core/session/data.service';
import { GuestsHere } from '../../shared/people/guests-here';
import { Picture } from '../../ui/picture';

/** Who else is at an outlet. */
@Component({
  selector: 'app-outlet-company',
  imports: [Picture, TranslatePipe],
  template: `
    @if (others().length) {
      <p>
        @for (person of others().slice(0, 3); track person.uid) {
          <ui-picture [src]="person.picture" [name]="person.name" />
        }
        @if (others().length > 3) {
          <span>+{{ others().length - 3 }}</span>
        }
        <span class="second">&nbsp;{{ 'landing.online' | translate }}&nbsp;</span>
        <span class="lit"></span>
      </p>
    }
  `,
  styles: `
    p {
      --size: 28px;
      display: flex;
      align-items: center;
      justify-content: center;
      margin-top: 4px;
      font-size: 0.875rem;
      font-weight: 600;
    }
    ui-picture {
      border: 2px solid var(--card);
    }
    ui-picture + ui-picture {
      margin-left: -10px;
    }
    .lit {
      width: 8px;
      height: 8px;
      border-radius: 50%;
      background: var(--done);
    }
  `,
})
export class OutletCompany {
  readonly outlet = input.required<string>();

  private readonly user = inject(DataService).userInfo.signal;
  private readonly guests = inject(GuestsHere);
  private readonly online = loading(() => this.guests.everywhere());
  /**
   * Until the list is there, `value()` counts as an empty list, so the line stays hidden. The
   * request names no outlet: when `outlet` changes, the same list is just filtered again.
   */
  protected readonly others = computed(() =>
    (this.online.value() ?? []).filter(
      ({ uid, location_id }) => location_id === this.outlet() && uid !== this.user().uid,
    ),
  );
}

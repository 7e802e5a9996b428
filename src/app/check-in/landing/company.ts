import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { from } from 'rxjs';
import { apiBaseUrl } from '../../../environments/environment';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { DataService } from '../../core/session/data.service';
import { Picture } from '../../ui/picture';

interface OnlineUser {
  uid: string;
  /** The id of the outlet. */
  location_id: string;
  picture?: string;
  name?: string;
}

/** Who else is at an outlet. */
@Component({
  selector: 'app-company',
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
export class Company {
  readonly outlet = input.required<string>();

  private readonly user = inject(DataService).userInfo.signal;
  private readonly backend = inject(Backend);
  private readonly online = loading(() =>
    from(this.backend.get<ApiReply<Record<string, OnlineUser>>>(`${apiBaseUrl}/api/getonlineuser`)),
  );
  protected readonly others = computed(() =>
    Object.values(this.online.value()?.data ?? {}).filter(
      ({ uid, location_id }) => location_id === this.outlet() && uid !== this.user().uid,
    ),
  );
}

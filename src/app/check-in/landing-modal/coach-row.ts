import { HttpClient } from '@angular/common/http';
import { Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, distinctUntilChanged, filter, map, of, switchMap } from 'rxjs';
import { apiBaseUrl } from '../../../environments/environment';
import { acceptedData } from '../../core/http/accepted-data';
import { ApiReply } from '../../core/http/api-reply';
import { routeUrl } from '../../core/navigation/route-url';
import { DataService } from '../../core/session/data.service';
import { Picture } from '../../ui/picture';

interface Coach {
  angel_uid: string;
  user_name: string;
  user_picture?: string;
}

/** The singing coaches of the country, where it has them. */
@Component({
  selector: 'app-coach-row',
  imports: [Picture, TranslatePipe],
  template: `
    @if (others().length) {
      <div class="head">
        <h2>{{ 'landing.Top Angels' | translate }}</h2>
        <button type="button" class="link" (click)="leave.emit(list())">
          {{ 'landing.More' | translate }}
        </button>
      </div>
      <div class="row">
        @for (coach of others(); track coach.angel_uid) {
          <button type="button" (click)="leave.emit(details(coach))">
            <ui-picture [src]="coach.user_picture" [name]="coach.user_name" />
            <span>{{ coach.user_name }}</span>
          </button>
        }
      </div>
    }
  `,
  styles: `
    .head {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding-inline: var(--side);
    }
    .row {
      display: flex;
      gap: 6px;
      overflow-x: auto;
      padding: 2px calc(var(--side) - 8px) 14px;
      scrollbar-width: none;
    }
    .row button {
      --size: 60px;
      display: grid;
      justify-items: center;
      gap: 6px;
      flex: none;
      width: 76px;
      font-size: var(--size-small);
      color: var(--text-2);
    }
    .row span {
      max-width: 100%;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
})
export class CoachRow {
  private readonly http = inject(HttpClient);

  readonly uid = input<string>();
  /** To a page about coaches, by its address. */
  readonly leave = output<string>();

  private readonly coaches = toSignal(
    inject(DataService).countrySettings.pipe(
      map(({ show_karvio_angel }) => !!show_karvio_angel),
      distinctUntilChanged(),
      switchMap((offered) => (offered ? this.search() : of([]))),
    ),
    { initialValue: [] },
  );
  protected readonly others = computed(() =>
    this.coaches().filter(({ angel_uid }) => angel_uid !== this.uid()),
  );

  protected list(): string {
    return routeUrl('angel-list', { uid: this.uid() });
  }

  protected details({ angel_uid }: Coach): string {
    return routeUrl('angel-detail', { uid: angel_uid });
  }

  private search(): Observable<Coach[]> {
    const country = localStorage.getItem('k_country');
    return this.http
      .post<ApiReply<Coach[]>>(`${apiBaseUrl}/searchAngels`, { country })
      .pipe(acceptedData(), filter(Array.isArray));
  }
}

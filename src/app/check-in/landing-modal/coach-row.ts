import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { routeUrl } from '../../core/navigation/route-url';
import { DataService } from '../../core/session/data.service';
import { AngelListEntry, Coaches } from '../../shared/coaches/coaches';
import { Picture } from '../../ui/picture';

/** The singing coaches of the country, where it has them. The row has its room before they are there. */
@Component({
  selector: 'app-coach-row',
  imports: [Picture, TranslatePipe],
  template: `
    @if (offered) {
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
            <span class="one-line">{{ coach.user_name }}</span>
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
      min-height: 102px;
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
    }
  `,
})
export class CoachRow {
  private readonly search = inject(Coaches);

  readonly uid = input<string>();
  /** To a page about coaches, by its address. */
  readonly leave = output<string>();

  /** Settled when the row is made: what came later would move the outlets under the thumb. */
  protected readonly offered = isOn(inject(DataService).countrySettings.value.show_karvio_angel);
  private readonly coaches = loading(
    () => this.search.search(this.uid()),
    computed(() => this.offered || undefined),
  );
  protected readonly others = computed(() => this.coaches.value() ?? []);

  protected list(): string {
    return routeUrl('angel-list', { uid: this.uid() });
  }

  protected details({ angel_uid }: AngelListEntry): string {
    return routeUrl('angel-detail', { uid: angel_uid });
  }
}

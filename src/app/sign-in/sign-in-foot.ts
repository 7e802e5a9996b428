/*
 * Shows up to two pickers and passes each choice on at once. The language picker is always there;
 * the region picker appears while `RegionChoice` says that it is open. The component keeps no
 * choice of its own: the current values come from the two services, and a choice of another region
 * ends in a reload of the app.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { regions } from '../core/region';
import { Languages } from '../core/texts/languages';
import { globeOutline, locationOutline } from '../ui/first-icons';
import { Pick } from '../ui/pick';
import { RegionChoice } from './region';

/** The foot of every sign-in page: which edition, which language. */
@Component({
  selector: 'app-sign-in-foot',
  imports: [Pick, TranslatePipe],
  template: `
    @if (region.isOpen()) {
      <ui-pick
        [icon]="pin"
        [label]="'setting.Region' | translate"
        [choices]="regions()"
        [value]="region.current"
        (valueChange)="region.changeglobal($event)"
      />
    }
    <ui-pick
      [icon]="globe"
      [label]="'setting.Language' | translate"
      [choices]="languages.offered"
      [value]="languages.current()"
      (valueChange)="languages.choose($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 4px 12px;
    }
  `,
})
export class SignInFoot {
  protected readonly languages = inject(Languages);
  protected readonly region = inject(RegionChoice);
  private readonly global = translate('setting.Global');
  private readonly china = translate('setting.China');
  /**
   * The values come from the same `regions` table as `region.current`, so the current one matches
   * an entry. The labels are signals, so the list is computed again when a translation arrives or
   * the language changes.
   */
  protected readonly regions = computed(() => [
    { value: regions.international, label: this.global() as string },
    { value: regions.china, label: this.china() as string },
  ]);
  protected readonly pin = locationOutline;
  protected readonly globe = globeOutline;
}

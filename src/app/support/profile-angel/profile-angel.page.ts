/*
 * Shows a form in which a coach could describe themselves: photos, a text, a rate, a preferred
 * outlet and a switch. The inputs are bound to no field of the class, so what is typed stays in
 * the page's elements and is gone when the page is. The class merely fills the two selects, and
 * submitting ends in a notice. The submit handler first cancels the browser's own form submission,
 * which would otherwise reload the app.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { image } from 'ionicons/icons';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { duration } from '../../shared/coaches/duration';
import { Field } from '../../ui/field';
import { PageHeader } from '../../ui/page-header';

/** What a coach offers. Nothing can store it yet. */
@Component({
  selector: 'app-profile-angel',
  imports: [Field, IonContent, IonIcon, PageHeader, TranslatePipe],
  template: `
    <ui-page-header [heading]="'profile-edit.Edit Profile' | translate" (back)="back()" />
    <ion-content>
      <form class="column" (submit)="$event.preventDefault(); updateProfile()">
        <h2>My Photos</h2>
        <div class="photos"><ion-icon name="image" aria-hidden="true" /></div>
        <h2>About Me</h2>
        <ui-field><input placeholder="Name" aria-label="Name" autocomplete="off" /></ui-field>
        <ui-field>
          <textarea rows="3" placeholder="A little bit about you..." aria-label="About Me"></textarea>
        </ui-field>
        <h2>My Rate</h2>
        <div class="rate">
          <ui-field><input type="number" min="0" placeholder="K Gem" aria-label="K Gem" /></ui-field>
          <ui-field>
            <select aria-label="Duration">
              <option value="">Duration</option>
              @for (minutes of lengths; track minutes) {
                <option>{{ lengthOf(minutes) }}</option>
              }
            </select>
          </ui-field>
        </div>
        <h2>Preferred Outlet</h2>
        <ui-field>
          <select aria-label="Preferred Outlet">
            @for (outlet of outlets(); track outlet.id) {
              <option>{{ outlet.name }}</option>
            }
          </select>
        </ui-field>
        <label class="active">Active <input type="checkbox" role="switch" checked /></label>
        <button class="spot foot">Update Profile</button>
      </form>
    </ion-content>
  `,
  styles: `
    .column {
      gap: 14px;
    }
    h2 {
      margin-top: 8px;
      font-size: var(--size-heading);
    }
    .photos {
      display: grid;
      place-items: center;
      height: 308px;
      border: 2px dashed var(--line);
      border-radius: var(--corner-m);
      background: var(--card);
      font-size: 44px;
      color: var(--text-3);
    }
    .rate {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 10px;
    }
    .active {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: var(--touch);
      font-weight: 600;
    }
    .active input {
      width: 24px;
      height: 24px;
      accent-color: var(--spot-from);
    }
  `,
})
export class ProfileAngelPage {
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  /**
   * The signal itself, not its present content, so the outlets below follow when the data service
   * gets new ones.
   */
  private readonly all = inject(DataService).franchisesInfo.signal;
  protected readonly back = injectClose('tabs/profile');

  /**
   * Passed one by one to lengthOf for the labels. The options have no value of their own, so a
   * select would report the label and not the number; code that reads the choice must allow for
   * that.
   */
  protected readonly lengths = [30, 60, 90, 120];
  /**
   * Templates reach members of the class and not imports, hence this alias for the imported
   * function.
   */
  protected readonly lengthOf = duration;
  /**
   * Keeps the outlets whose country equals the current one exactly, with no change of case:
   * 'malaysia' finds 'malaysia' but not 'Malaysia'. Without a match the select is simply empty.
   */
  protected readonly outlets = computed(() =>
    this.all().filter(({ country }) => country === this.here.country),
  );

  constructor() {
    addIcons({ image });
  }

  /**
   * Reads none of the fields and sends nothing; the notice is the whole effect. Its promise is
   * dropped on purpose with void, as nothing has to wait for it.
   */
  protected updateProfile(): void {
    void this.dialogs.message({ icon: 'info', title: 'swal.Coming Soon' });
  }
}

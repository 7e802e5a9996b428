/*
 * Shows the sessions agreed between the guest and one coach as a list of cards. The coach's id
 * comes in as an input and the guest's from the user service; together they form the request,
 * whose answer is narrowed down by agreed before it reaches the template. A card that reports
 * begun makes the list load again, and a scan request opens the scanner page.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import { Appointment, agreed } from '../../shared/coaches/appointment';
import { AppointmentCard } from '../../shared/coaches/appointment-card';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';

/** All coach sessions that the guest has agreed on with somebody. */
@Component({
  selector: 'app-angel-appointment',
  imports: [AppointmentCard, IonContent, PageHeader, Placeholder, TranslatePipe],
  template: `
    <ui-page-header [heading]="'angel.Appointments' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        @for (one of appointment.value(); track one.id) {
          <app-appointment-card
            [appointment]="one"
            [picture]="one.angel_picture"
            (scan)="scanQR()"
            (begun)="appointment.again()"
          />
        } @empty {
          <ui-placeholder
            nothing="angel.No sessions yet"
            [state]="appointment.state()"
            (again)="appointment.again()"
          />
        }
      </div>
    </ion-content>
  `,
})
export class AngelAppointmentPage {
  private readonly backend = inject(Backend);
  private readonly guest = inject(Guest);
  private readonly places = inject(Places);
  protected readonly back = injectClose('tabs/chat');

  readonly uid = input('');
  /**
   * Undefined until the guest's id is known, so no pair without a user_id ever reaches the
   * request. An empty coach id is not held back and goes out as ''.
   */
  private readonly both = computed(() => {
    const user_id = this.guest.uid();
    return user_id ? { angel_id: this.uid(), user_id } : undefined;
  });
  /**
   * A reply without a list counts as an empty one. The filter takes its ids from the same pair
   * that was sent, guest first and coach second, so request and filter can't disagree.
   */
  protected readonly appointment = loading(
    (both) =>
      this.backend
        .read<Appointment[] | undefined>('/getAngelAppointment', both)
        .pipe(map((all) => agreed(all ?? [], both.user_id, both.angel_id))),
    this.both,
    { staysCurrent: true },
  );

  protected scanQR(): void {
    void this.places.open('qrscan');
  }
}

/*
 * Lays out the sign-up page: header, profile fields, whatever the caller places inside the
 * element, and the confirm button. It neither checks nor sends anything; a tap emits `confirm`,
 * and the caller goes on from there. The browser's own submit is suppressed, as it would load the
 * page anew. The back button does not navigate by itself but asks `SignOut`.
 */
import { Component, inject, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { SignOut } from '../../core/session/sign-out';
import { CalmTap } from '../../ui/calm-tap';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { ProfileFields } from '../profile/profile-fields';

/** The sign-up page of both editions: the page's own `Profile`, and what else the caller asks for. */
@Component({
  selector: 'app-signup-form',
  imports: [IonContent, TranslatePipe, CalmTap, PageHeader, ProfileFields, StageLight],
  template: `
    <ui-page-header [backLabel]="'profile2.Logout' | translate" (back)="signOut.ask()" />
    <ion-content>
      <ui-stage-light slot="fixed" />
      <form class="column" (submit)="$event.preventDefault()">
        <app-profile-fields
          [heading]="'profile-edit.My photos' | translate"
          [intro]="'profile-edit.Pick some that show the true you' | translate"
        >
          <h2>{{ 'profile-edit.About me' | translate }}</h2>
        </app-profile-fields>
        <ng-content />
        <button type="submit" class="spot foot" (calmTap)="confirm.emit()">
          {{ 'clan.confirm' | translate }}
        </button>
      </form>
    </ion-content>
  `,
  styles: `
    /* Header and content belong to the page itself. */
    :host {
      display: contents;
    }
  `,
})
export class SignupForm {
  protected readonly signOut = inject(SignOut);
  /**
   * Has no payload: the caller reads the entries from the `Profile` that it shares with the
   * fields.
   */
  readonly confirm = output();
}

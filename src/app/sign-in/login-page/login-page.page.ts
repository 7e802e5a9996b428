import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { goBack } from '../../core/navigation/go-back';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { Entrance } from '../entrance';
import { localCallingCode } from '../local-language';
import { SignInFoot } from '../sign-in-foot';
import { SignInHead } from '../sign-in-head';
import { NewGuest } from './new-guest';
import { ReturningGuest } from './returning-guest';

/** The sign-in hub: `type` "new" makes a guest account, "old" brings somebody back. */
@Component({
  selector: 'app-login-page',
  imports: [
    IonContent,
    NewGuest,
    PageHeader,
    ReturningGuest,
    SignInFoot,
    SignInHead,
    StageLight,
    TranslatePipe,
  ],
  providers: [localCallingCode, Entrance],
  templateUrl: './login-page.page.html',
})
export class LoginPagePage {
  private readonly nav = inject(NavController);

  readonly type = input<string>();
  /** The new face gives way to the other when the device turns out to have a guest. */
  protected readonly face = linkedSignal(() => this.type());

  protected back(): void {
    void goBack(this.nav, 'login-new');
  }
}

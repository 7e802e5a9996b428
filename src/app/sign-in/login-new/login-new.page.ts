import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { routeUrl } from '../../core/navigation/route-url';
import { DataService } from '../../core/session/data.service';
import { FirstIcon } from '../../ui/first-icon';
import { chevronForward } from '../../ui/first-icons';
import { StageLight } from '../../ui/stage-light';
import { SignInFoot } from '../sign-in-foot';
import { SignInHead } from '../sign-in-head';
import { TermsLinks } from '../terms-links';

/** The first screen of a device on which nobody is signed in: new here, or back again. */
@Component({
  selector: 'app-login-new',
  imports: [FirstIcon, IonContent, SignInFoot, SignInHead, StageLight, TermsLinks, TranslatePipe],
  templateUrl: './login-new.page.html',
  styleUrl: './login-new.page.css',
})
export class LoginNewPage {
  private readonly nav = inject(NavController);

  /** Whether this device may still have a guest account of its own. */
  protected readonly option_guest = inject(DataService).guestOptInfo.signal;
  protected readonly forward = chevronForward;

  protected toLogin(type: 'new' | 'old'): void {
    void this.nav.navigateForward(routeUrl('login-page', { type }));
  }
}

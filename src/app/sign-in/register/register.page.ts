import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { jwtDecode } from 'jwt-decode';
import { storedTokens } from '../../core/account/stored-tokens';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { oneAtATime } from '../../core/one-at-a-time';
import { SignOut } from '../../core/session/sign-out';
import { CalmTap } from '../../ui/calm-tap';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { AppRegistration } from '../app-registration';
import { Profile } from '../profile/profile';
import { ProfileFields } from '../profile/profile-fields';

/** What the app's access token tells of its owner. */
interface Owner {
  uid?: string;
  name?: string;
  email?: string;
  photo?: string;
}

/** Registers by e-mail address on the application backend. Only its own address leads here. */
@Component({
  selector: 'app-register',
  imports: [IonContent, TranslatePipe, CalmTap, PageHeader, ProfileFields, StageLight],
  providers: [Profile],
  templateUrl: './register.page.html',
})
export class RegisterPage {
  private readonly edition = inject(Edition);
  private readonly registration = inject(AppRegistration);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly profile = inject(Profile);
  protected readonly signOut = inject(SignOut);

  private readonly owner = signedIn();
  protected readonly logoutEnable = !!this.owner;

  readonly userSignUp = oneAtATime(async () => {
    if (!this.profile.isComplete()) {
      return this.dialogs.message({ icon: 'error', text: 'swal.Please fill in all information' });
    }
    // The user stays here until the start-up road has completed the session.
    await this.registration.send('/user/createUserWithEmailAndPassword', async () => ({
      name: this.profile.name(),
      gender: this.profile.gender(),
      dob: this.profile.dob(),
      picture: await this.profile.storedPicture(this.owner?.uid),
      email: this.owner?.email?.trim() ?? '',
      password: '',
      uid: this.owner?.uid ?? '',
    }));
  });

  constructor() {
    this.profile.name.set(this.owner?.name ?? '');
    this.profile.picture.set(this.owner?.photo ?? '');
  }

  protected back(): void {
    void this.nav.navigateRoot(this.edition.path('login'), { animationDirection: 'back' });
  }
}

/** Undefined when nobody is signed in. */
function signedIn(): Owner | undefined {
  const [access, refresh] = [storedTokens.access.read(), storedTokens.refresh.read()];
  if (!access || !refresh) return undefined;
  try {
    return jwtDecode<Owner>(access);
  } catch {
    return {};
  }
}

/*
 * Registers the owner of a stored app token, whose name and photo fill the form in advance. The
 * token is read once, while the page is being made, and that one result decides the draft, the way
 * out and the identity that is sent. What the user edits lives in `draft`, which `fields` checks
 * against the shared rules. `userSignUp` joins the draft with the token's data and leaves the
 * posting to `AppRegistration`.
 */
import { Component, inject, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { jwtDecode } from 'jwt-decode';
import { storedTokens } from '../../core/account/stored-tokens';
import { Edition } from '../../core/edition';
import { Photos } from '../../core/photos/photos';
import { SignOut } from '../../core/session/sign-out';
import { Form, Submit } from '../../ui/form';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { AppRegistration } from '../app-registration';
import { newUserRules, nobody } from '../new-user/new-user';
import { NewUserFields } from '../new-user/new-user-fields';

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
  imports: [Form, IonContent, NewUserFields, PageHeader, StageLight, Submit, TranslatePipe],
  providers: [AppRegistration],
  templateUrl: './register.page.html',
})
export class RegisterPage {
  private readonly edition = inject(Edition);
  private readonly registration = inject(AppRegistration);
  private readonly nav = inject(NavController);
  private readonly photos = inject(Photos);
  protected readonly signOut = inject(SignOut);

  /**
   * Has to stand above `logoutEnable` and `draft`: fields are set in the order in which they are
   * written, and both read it.
   */
  private readonly owner = signedIn();
  protected readonly logoutEnable = !!this.owner;

  /**
   * The order counts: the owner's name and photo replace the blanks of `nobody`.
   */
  readonly draft = signal({
    ...nobody,
    name: this.owner?.name ?? '',
    picture: this.owner?.photo ?? '',
  });
  protected readonly fields = form(this.draft, newUserRules);

  /**
   * The e-mail address and the uid come from the token, not from the form. Without an owner both
   * go out empty.
   */
  readonly userSignUp = async () => {
    const uid = this.owner?.uid ?? '';
    // The user stays here until the start-up road has completed the session.
    const outcome = await this.registration.send('/user/createUserWithEmailAndPassword', async () => ({
      ...this.draft(),
      name: this.draft().name.trim(),
      picture: await this.photos.addressOf(this.draft().picture, uid),
      email: this.owner?.email?.trim() ?? '',
      password: '',
      uid,
    }));
    if (outcome === 'exists') this.back();
  };

  protected back(): void {
    void this.nav.navigateRoot(this.edition.path('login'), { animationDirection: 'back' });
  }
}

/** Undefined when nobody is signed in. */
function signedIn(): Owner | undefined {
  const access = storedTokens.access.read();
  const refresh = storedTokens.refresh.read();
  // One token alone does not count as signed in.
  if (!access || !refresh) return undefined;
  try {
    // This only decodes the token; it does not verify the signature.
    return jwtDecode<Owner>(access);
  } catch {
    // An unreadable token still means that somebody is signed in. The empty object is truthy, so
    // the way out is offered while name and picture start blank.
    return {};
  }
}

import { Component, OnDestroy, computed, effect, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SignOut } from '../../core/session/sign-out';
import { CalmTap } from '../../ui/calm-tap';
import { Launch } from '../launch/launch';

const wayOutAfter = 10_000;
/** An edition change comes by here as well, and reloads the app before. */
const ledOnAfter = 2_000;
/** The launch has done its part: whoever comes back here now has to be led on by this page. */
const over = ['signIn', 'form', 'verification', 'arrived'];

/** The page on which the app opens. It shows how the launch stands, over the picture that `index.html` brings. */
@Component({
  selector: 'app-login-landing',
  imports: [TranslatePipe, CalmTap],
  templateUrl: './login-landing.page.html',
  styleUrl: './login-landing.page.css',
  host: { '[class.speaks]': 'speaks()' },
})
export class LoginLandingPage implements OnDestroy {
  private readonly launch = inject(Launch);
  private readonly signOut = inject(SignOut);

  protected readonly failedLogin = signal(false);
  protected readonly trouble = computed(() => {
    const state = this.launch.state();
    return 'trouble' in state ? state.trouble : undefined;
  });
  protected readonly speaks = computed(() => !!this.trouble() || this.failedLogin());
  protected readonly isTrying = computed(() => this.launch.state().name === 'completing');

  private readonly timers = [setTimeout(() => this.failedLogin.set(true), wayOutAfter)];

  constructor() {
    const isBack = over.includes(this.launch.state().name);
    effect(() => {
      // A link that leads nowhere ends here, too, while the launch believes that the guest has a page to go on with.
      if (isBack || this.launch.state().name === 'arrived')
        this.timers.push(setTimeout(() => this.tryAgain(), ledOnAfter));
    });
  }

  ngOnDestroy(): void {
    this.timers.forEach(clearTimeout);
  }

  protected relogin(): void {
    this.signOut.now();
  }

  protected tryAgain(): void {
    if (!this.isTrying()) this.launch.tryAgain.next();
  }
}

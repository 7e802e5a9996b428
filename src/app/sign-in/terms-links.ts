import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Terms } from '../info/terms/terms';

/** The two texts that a guest agrees to by signing in. */
@Component({
  selector: 'app-terms-links',
  imports: [TranslatePipe],
  template: `
    <button type="button" (click)="terms.open('policy')">{{ 'login-new.Privacy Policy' | translate }}</button>
    &amp;
    <button type="button" (click)="terms.open('refund')">{{ 'login-new.Terms of Use' | translate }}</button>
  `,
  styles: `
    :host {
      display: block;
      font-size: var(--size-small);
      text-align: center;
      color: var(--text-3);
    }
    button {
      min-height: var(--touch);
      color: var(--text-2);
      text-decoration: underline;
      text-underline-offset: 3px;
    }
  `,
})
export class TermsLinks {
  protected readonly terms = inject(Terms);
}

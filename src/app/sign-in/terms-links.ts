/*
 * Renders two inline text buttons and hands the key of the pressed one, `policy` or `refund`, to
 * the shared terms service, which opens the text. It keeps no state of its own.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Terms, TermsType } from '../shared/terms/terms';

/** The two texts that a guest agrees to by signing in. */
@Component({
  selector: 'app-terms-links',
  imports: [TranslatePipe],
  template: `
    <button type="button" (click)="read('policy')">{{ 'login-new.Privacy Policy' | translate }}</button>
    &amp;
    <button type="button" (click)="read('refund')">{{ 'login-new.Terms of Use' | translate }}</button>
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
  private readonly terms = inject(Terms);

  protected read(type: TermsType): void {
    // The result is dropped on purpose: the click has nothing left to do once the text is opening.
    void this.terms.open(type);
  }
}

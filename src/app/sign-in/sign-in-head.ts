/*
 * Draws the emblem, heading and subtitle from its two inputs and holds no state. The width and
 * height attributes reserve 76 pixels for the emblem before it loads; on screens up to 620 pixels
 * high the style sheet overrides them with 56.
 */
import { Component, input } from '@angular/core';

/** The first words of a sign-in page, under the emblem in the stage light. */
@Component({
  selector: 'app-sign-in-head',
  template: `
    <img src="assets/icon/icon.svg" alt="" width="76" height="76" />
    <h1>{{ heading() }}</h1>
    <p class="second">{{ subtitle() }}</p>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      padding-block: 8px 12px;
      text-align: center;
    }
    img {
      margin-bottom: 22px;
      border-radius: 21px;
      box-shadow: 0 16px 48px -8px color-mix(in srgb, var(--spot-from) 62%, transparent);
    }
    h1 {
      overflow-wrap: anywhere;
    }
    p {
      margin-top: 8px;
      text-wrap: balance;
    }
    /* A small phone keeps its room for the fields. */
    @media (max-height: 620px) {
      img {
        width: 56px;
        height: 56px;
        margin-bottom: 14px;
        border-radius: 16px;
      }
    }
  `,
})
export class SignInHead {
  /**
   * Required, so a template that leaves it out does not compile. The subtitle may be left out; its
   * paragraph then stays in the page, empty.
   */
  readonly heading = input.required<string>();
  readonly subtitle = input('');
}

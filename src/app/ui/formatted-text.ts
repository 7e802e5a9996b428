import { Component, ViewEncapsulation, computed, input } from '@angular/core';
import { openUrl } from '../device/browser';

/**
 * A text that the operator wrote with headings, lists and links; what the caller adds looks the same. What could run
 * is taken out of it, and its own colours give way, since they were chosen for white paper.
 */
@Component({
  selector: 'ui-formatted-text',
  template: `
    <div [innerHTML]="plain()"></div>
    <ng-content />
  `,
  encapsulation: ViewEncapsulation.None,
  styles: `
    ui-formatted-text {
      display: block;
      line-height: 1.6;
      color: var(--text-2);
      overflow-wrap: anywhere;

      * {
        color: inherit;
        background: none;
        font-family: inherit;
      }
      h1,
      h2,
      h3,
      h4,
      strong,
      b,
      th {
        color: var(--text);
      }
      h1 {
        font: 700 1.5rem/1.25 var(--heading);
      }
      h2,
      h3,
      h4 {
        font: 700 1.125rem/1.35 var(--heading);
      }
      p,
      ul,
      ol,
      table,
      blockquote {
        margin: 0.7em 0 0;
      }
      :is(h1, h2, h3, h4) {
        margin-top: 1.7em;
      }
      > div > :first-child {
        margin-top: 0;
      }
      ul,
      ol {
        padding-left: 1.35em;
        list-style: revert;
      }
      li + li {
        margin-top: 0.45em;
      }
      li::marker {
        color: var(--accent);
        font-weight: 700;
      }
      a {
        color: var(--accent);
        text-underline-offset: 0.2em;
      }
      hr {
        margin: 2em 0;
        border: 0;
        border-top: 1px solid var(--line);
      }
      img,
      table {
        max-width: 100%;
        height: auto;
      }
      table {
        border-collapse: collapse;
      }
      :is(table, th, td) {
        border-color: var(--line);
      }
      :is(th, td) {
        padding: 8px 12px;
        text-align: left;
        vertical-align: top;
      }
    }
  `,
  // A page of nothing but text scrolls by keyboard as well.
  host: { tabindex: '0', '(click)': 'follow($event)' },
})
export class FormattedText {
  readonly html = input<string>('');

  /**
   * Without classes: with the app's own, a text could pass for one of its dialogs. And without drawings: guests write
   * such texts, too, and a few lines can draw for minutes.
   */
  protected readonly plain = computed(() => {
    const { body } = new DOMParser().parseFromString(this.html(), 'text/html');
    body.querySelectorAll('[class]').forEach((element) => element.removeAttribute('class'));
    body.querySelectorAll('[src], [srcset], [poster]').forEach((element) => {
      if ([...element.attributes].some(({ value }) => isDrawing(value))) element.remove();
    });
    return body.innerHTML;
  });

  /** Following a link in place would end the app, and one into the app would act for the guest. */
  protected follow(tap: Event): void {
    const address = (tap.target as Element).closest('[href]')?.getAttribute('href');
    if (address == null || /^(mailto|tel):/i.test(address)) return;
    tap.preventDefault();
    if (/^https?:\/\//i.test(address)) void openUrl(address);
  }
}

/** Browsers skip the blanks in an address. */
const isDrawing = (address: string) => /data:image\/svg/i.test(address.replace(/[\0- ]/g, ''));

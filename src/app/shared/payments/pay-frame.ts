import { Component, ElementRef, afterNextRender, computed, inject, input, viewChild } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { injectClose } from '../../core/overlays/sheets';
import { PageHeader } from '../../ui/page-header';

/**
 * A gateway's page that came as a document. It is shown from an address without an origin, and without its scripts:
 * what stands in it reaches nothing of the app's. The form with which it leads on to the gateway is sent for it.
 */
@Component({
  selector: 'app-pay-frame',
  imports: [PageHeader],
  template: `
    <ui-page-header [heading]="price()" (back)="close()" />
    <iframe #frame name="pay-frame" [src]="address()" [title]="price()"></iframe>
  `,
  styles: `
    iframe {
      flex: 1;
      width: 100%;
      border: 0;
      background: #fff;
    }
  `,
})
export class PayFrame {
  private readonly sanitizer = inject(DomSanitizer);

  readonly document = input.required<string>();
  readonly price = input.required<string>();
  readonly close = injectClose();
  protected readonly address = computed(() =>
    this.sanitizer.bypassSecurityTrustResourceUrl(
      `data:text/html;charset=utf-8,${encodeURIComponent(this.document())}`,
    ),
  );
  private readonly frame = viewChild.required<ElementRef<HTMLIFrameElement>>('frame');

  constructor() {
    afterNextRender(() => {
      const form = formOf(this.document(), 'pay-frame');
      const { nativeElement } = this.frame();
      if (form) nativeElement.addEventListener('load', () => send(form), { once: true });
    });
  }
}

/** The form of a document, made anew of its fields alone; undefined unless it leads to a web page. */
export function formOf(text: string, target: string): HTMLFormElement | undefined {
  const found = new DOMParser().parseFromString(text, 'text/html').querySelector('form');
  const action = found?.getAttribute('action') ?? '';
  if (!found || !/^https?:\/\//i.test(action)) return undefined;
  const form = Object.assign(document.createElement('form'), { action, target, method: found.method });
  for (const [name, value] of new FormData(found)) {
    form.append(Object.assign(document.createElement('input'), { type: 'hidden', name, value }));
  }
  return form;
}

function send(form: HTMLFormElement): void {
  document.body.append(form);
  form.submit();
  form.remove();
}

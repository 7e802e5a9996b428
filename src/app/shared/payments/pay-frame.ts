import { Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { injectClose } from '../../core/overlays/sheets';
import { PageHeader } from '../../ui/page-header';

/**
 * A gateway's page that came as a document. It is shown from an address without an origin: what runs in it reaches
 * nothing of the app's.
 */
@Component({
  selector: 'app-pay-frame',
  imports: [PageHeader],
  template: `
    <ui-page-header [heading]="price()" (back)="close()" />
    <iframe [src]="address()" [title]="price()"></iframe>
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
}

import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import { Picture } from '../../ui/picture';

/** The code by which a customer begins the coach's session. */
@Component({
  selector: 'app-session-code',
  imports: [Picture, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-picture [src]="guest.user().picture" [name]="guest.user().name" />
      <h2>{{ guest.user().name }}</h2>
      <p class="second">{{ guest.uid() }}</p>
      <img [src]="code()" [alt]="'angel.Show QR Code' | translate" />
      <button type="button" class="quiet" (click)="close()">{{ 'events.Close' | translate }}</button>
    </div>
  `,
  styles: `
    .sheet {
      --size: 64px;
      align-items: center;
      text-align: center;
    }
    img {
      width: 256px;
      border-radius: var(--corner-s);
    }
    button {
      align-self: stretch;
    }
  `,
})
export class SessionCode {
  protected readonly guest = inject(Guest);
  readonly code = input.required<string>();
  readonly close = injectClose();
}

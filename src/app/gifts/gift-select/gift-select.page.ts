/*
 * Lets the guest pick one performer on stage, or everybody, and then opens the gifts page with
 * that choice. The queue supplies the entry, from which the value for everybody and the
 * preselection are derived. `sendGift` passes on uid, key and type of the entry. Without an entry
 * the placeholder tells a queue not yet known from an empty stage.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { everybody } from '../../shared/gifts/recipients';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { PerformerChoice } from '../performer-choice';

/** Whom of those on stage a gift shall support; the gifts follow. */
@Component({
  selector: 'app-gift-select',
  imports: [IonContent, PageHeader, PerformerChoice, Placeholder, TranslatePipe],
  template: `
    <ui-page-header (back)="close()" />
    <ion-content>
      <div class="column">
        @if (entry(); as entry) {
          <app-performer-choice
            heading="gift-select.Who to Support"
            [singers]="entry.performers"
            [all]="all()"
            [(chosen)]="chosen"
          />
          <button type="button" class="spot" (click)="sendGift()">
            {{ 'gift-select.GO' | translate }}
          </button>
        } @else {
          <ui-placeholder
            [state]="entry() === null ? 'loading' : 'there'"
            nothing="singers.Nobody is on stage"
          />
        }
      </div>
    </ion-content>
  `,
})
export class GiftSelectPage {
  private readonly dialogs = inject(Dialogs);
  private readonly places = inject(Places);
  /** Null until the queue is known. */
  protected readonly entry = toSignal(inject(OutletQueue).onStage, { initialValue: null });
  protected readonly close = injectClose(inject(Edition).tab('home'));

  protected readonly all = computed(() => everybody(this.entry() ?? undefined));
  /**
   * Starts with everybody and can be overwritten by the guest. When the value for everybody
   * changes, the pick falls back to the new one; an update of the queue that leaves that value as
   * it was keeps the pick.
   */
  protected readonly chosen = linkedSignal(() => this.all());

  protected async sendGift(): Promise<void> {
    // The assertion holds because the button that calls this is rendered only while there is an
    // entry.
    const { key, card, type } = this.entry()!;
    const uid = this.chosen();
    // An empty uid means nobody is picked, and the gifts page is not opened.
    if (!uid) return this.dialogs.message({ icon: 'warning', text: 'swal.Please select a performer' });
    // A group card travels as `multi` whatever its own type says; other cards keep theirs.
    await this.places.open('gifts2', { uid, key, type: card === 'group' ? 'multi' : type });
  }
}
